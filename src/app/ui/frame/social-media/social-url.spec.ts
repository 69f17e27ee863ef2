/*
 * Checks how `getSocialUrl` turns what people type into a full address.
 */
import { getSocialUrl } from './social-url';

describe('getSocialUrl', () => {
  it.each([
    ['twitter', '@ann', 'https://twitter.example/ann'],
    ['twitter', 'https://twitter.example/ann', 'https://twitter.example/ann'],
    ['twitter', 'twitter.example/ann', 'https://twitter.example/ann'],
    ['linkedin', 'https://linkedin.example/in/ann', 'https://linkedin.example/in/ann'],
    ['website', 'ann.example', 'https://ann.example'],
    ['website', '', ''],
  ])('%s: "%s" leads to "%s"', (site, info, url) => {
    expect(getSocialUrl({ site, info }, { twitter: 'https://twitter.example/' })).toBe(url);
  });
});
