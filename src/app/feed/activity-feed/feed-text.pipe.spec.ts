/*
 * Checks what FeedTextPipe makes of stored HTML: bare addresses become links, mentions and simple
 * formatting stay, and styles, frames, images and unwanted attributes go.
 */
import { FeedTextPipe } from './feed-text.pipe';

/**
 * Drops target and rel from the result, so the expected texts need not repeat them for each link.
 */
const show = (html: string) => new FeedTextPipe().transform(html).replaceAll(/ (target|rel)="[^"]*"/g, '');

describe('the text of a post', () => {
  // Each pair holds the stored HTML and the HTML to be shown. The stored one also names the test.
  it.each([
    [
      '<p>See https://a.example/?b=1&amp;c</p>',
      '<p>See <a href="https://a.example/?b=1&amp;c">https://a.example/?b=1&amp;c</a></p>',
    ],
    ['<a href="https://a.example"><b>b.example</b></a>', '<a href="https://a.example"><b>b.example</b></a>'],
    [
      '<ov-tag data-tagged-id="7" popover>@J.de Wit</ov-tag>',
      '<ov-tag data-tagged-id="7">@J.de Wit</ov-tag>',
    ],
    ['a&lt;b', 'a&lt;b'],
    ['<p style="position: fixed" ov-open-module="3">Hi</p>', '<p>Hi</p>'],
    ['<iframe src="https://a.example"></iframe><style>p {}</style><img src="x">Hi', 'Hi'],
    ['<ov-open-module id="3"><em>Hi</em></ov-open-module><ov-video videoid="1"></ov-video>', '<em>Hi</em>'],
  ])('%s', (stored, shown) => expect(show(stored)).toBe(shown));
});
