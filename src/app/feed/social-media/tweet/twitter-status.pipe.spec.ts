/*
 * Checks the HTML that the pipe makes of a tweet's text, by a table of text, entities and expected
 * result.
 */
import { TestBed } from '@angular/core/testing';
import { Tweet } from '../social-media.models';
import { TwitterStatusPipe } from './twitter-status.pipe';

/**
 * The expected links hold as long as the environment names this same site for Twitter.
 */
const SITE = 'https://twitter.com';

describe('the text of a tweet', () => {
  it.each<[string, Tweet['entities'], string]>([
    ['#aid #ai', { hashtags: [{ text: 'ai' }] }, `<a href="${SITE}/hashtag/ai">#ai</a>d #ai`],
    ['Hi @ann', { user_mentions: [{ screen_name: 'ann' }] }, `Hi <a href="${SITE}/ann">@ann</a>`],
    ['Buy $&', { symbols: [{ text: '&' }] }, `Buy <a href="${SITE}/search?q=%26">$&</a>`],
    [
      'https://t.example/"',
      { urls: [{ url: 'https://t.example/"', display_url: '<b>' }] },
      '<a href="https://t.example/%22">&lt;b></a>',
    ],
    ['Look https://t.example/photo', {}, 'Look '],
  ])('%s', (full_text, entities, html) => {
    // The pipe calls inject() in a field, which throws outside an injection context.
    const pipe = TestBed.runInInjectionContext(() => new TwitterStatusPipe());
    // Given to all cases, but just the last text contains this address, so the picture's link is
    // cut out there and the other texts are left alone.
    const extended_entities = { media: [{ type: 'photo', url: 'https://t.example/photo' }] };

    expect(pipe.transform({ full_text, entities, extended_entities } as Tweet)).toBe(html);
  });
});
