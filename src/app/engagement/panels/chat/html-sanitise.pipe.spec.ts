/*
 * Gives the pipe one message at a time and compares the HTML that comes back as an exact string,
 * so the order of attributes counts as well. The rows cover what is removed, what is kept and what
 * the pipe adds.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { HtmlSanitisePipe } from './html-sanitise.pipe';

/**
 * How a bare address comes out. One that is already inside a link stays as it was written.
 */
const link = (href: string, text = href) =>
  `<a href="${href}" target="_blank" rel="noopener noreferrer">${text}</a>`;
const MENTION = '<ov-tag data-tagged-ct="people" data-tagged-id="7">@Ann Lee</ov-tag>';

describe('htmlSanitise', () => {
  // Of a style only a font size in px, em or % is left, capped at 3rem: 20px becomes
  // min(20px,3rem), while 9vw doesn't match and loses the whole attribute.
  it.each([
    ['<b onclick="steal()">Hi</b><script>steal()</script><iframe src="/"></iframe>', '<b>Hi</b>'],
    ['<a href="javascript:steal()" popover>x</a>', '<a>x</a>'],
    [
      '<div class="cover" data-tagged-id="1"><span class="images">x</span></div>',
      '<div><span>x</span></div>',
    ],
    [
      '<p style="position: fixed; font-size: 20px">x</p><p style="font-size: 9vw">y</p>',
      '<p style="font-size:min(20px,3rem)">x</p><p>y</p>',
    ],
    [
      '<ov-custom-html-element type="other" options="{}"></ov-custom-html-element>',
      '<ov-custom-html-element></ov-custom-html-element>',
    ],
    [`${MENTION} x&lt;y &lt;img src=x&gt;`, `${MENTION} x&lt;y &lt;img src=x&gt;`],
    ['See https://example.org/?a=1&amp;b=2', `See ${link('https://example.org/?a=1&amp;b=2')}`],
    ['<a href="https://a.org">https://b.org</a>', '<a href="https://a.org">https://b.org</a>'],
    [
      '<div class="images"><img src="https://a.org/1.png"/></div>',
      '<div class="images"><img src="https://a.org/1.png" alt="PANELS_PICTURE"></div>',
    ],
  ])('shows %s', (message, shown) => {
    // No translations are loaded, so the key itself is expected as the picture's alt text.
    TestBed.configureTestingModule({ providers: [provideTranslateService(), HtmlSanitisePipe] });
    expect(TestBed.inject(HtmlSanitisePipe).transform(message)).toBe(shown);
  });
});
