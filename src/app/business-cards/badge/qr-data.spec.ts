import { getQrData } from './qr-data';

describe('getQrData', () => {
  it.each([
    ['B-7', 'own.example', 'B-7'],
    ['', null, 'https://site.example/demo/people/7'],
    [null, '', 'https://site.example/demo/people/7'],
    [null, [], 'https://site.example/demo/people/7'],
    [null, 'own.example', 'https://own.example/demo/people/7'],
    [null, ['http://own.example/', 'other.example'], 'http://own.example/demo/people/7'],
  ])('badge code %j and domains %j give %s', (badge_code, custom_domains, text) => {
    expect(
      getQrData({ id: 7, badge_code }, { url_name: 'demo', custom_domains }, 'https://site.example/'),
    ).toBe(text);
  });
});
