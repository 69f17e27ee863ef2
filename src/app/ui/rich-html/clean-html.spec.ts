/*
 * Compares the HTML that a browser writes out of cleanHtml's result with what each author may
 * keep. Attendees lose more and get their addresses linked; organisers keep drawings, frames and
 * module links, with style sheets confined to the text.
 */
import { cleanHtml } from './clean-html';

function clean(...text: Parameters<typeof cleanHtml>): string {
  const shown = document.createElement('div');
  shown.append(cleanHtml(...text));
  return shown.innerHTML;
}

/**
 * The name contains "J.de", which reads like a web address; it stays unlinked because
 * linkAddresses doesn't go into an ov-tag.
 */
const MENTION = '<ov-tag data-tagged-ct="people" data-tagged-id="7">@J.de Wit</ov-tag>';
const PICTURE =
  '<div><ov-custom-html-element type="lightbox-image"><img src="https://a.org/1.png"></ov-custom-html-element></div>';

// In the sums, no equals sign follows "b and", so PLAIN_BRACKET escapes that bracket before the
// parser can begin a tag there.
it.each([
  ['<b onclick="steal()">Hi</b><script>steal()</script><iframe src="/"></iframe>', '<b>Hi</b>'],
  ['<style>body { color: red }</style><svg><use href="#a"/></svg><form>Hi</form>', 'Hi'],
  ['<p id="cover" style="color: red">Hi</p>', '<p style="color: red">Hi</p>'],
  [
    '<img src="data:image/svg+xml,<svg/>"><b style="background: url(\'data:image/svg+xml,x\')">x</b>',
    '<img><b>x</b>',
  ],
  ['<a href="javascript:steal()">x</a>', '<a>x</a>'],
  [PICTURE, PICTURE],
  [`${MENTION} x&lt;y &lt;img src=x&gt;`, `${MENTION} x&lt;y &lt;img src=x&gt;`],
  [
    '<p>See <b>https://a.org/?b=1&amp;c</b>, a@b.org</p>',
    '<p>See <b><a href="https://a.org/?b=1&amp;c">https://a.org/?b=1&amp;c</a></b>, <a href="mailto:a@b.org">a@b.org</a></p>',
  ],
  ['<a href="https://a.org"><b>b.org</b></a>', '<a href="https://a.org"><b>b.org</b></a>'],
  ['<i>Sums</i> with a<b and i<n', '<i>Sums</i> with a&lt;b and i&lt;n'],
  ['Ann <a@b.org>', 'Ann &lt;<a href="mailto:a@b.org">a@b.org</a>&gt;'],
])('an attendee writes %s', (written, shown) => expect(clean(written, 'attendee')).toBe(shown));

// The parser nests all 400 unclosed elements; the 370 below the thirtieth level are replaced by
// their children, so the words survive.
it('an attendee’s text is no deeper than a browser can draw', () => {
  const shown = clean('<ov-tag>'.repeat(400) + 'Hi', 'attendee');

  expect(shown).toBe('<ov-tag>'.repeat(30) + 'Hi' + '</ov-tag>'.repeat(30));
});

it.each([
  ['webcal://a.org/days.ics', true],
  ['sms:+4930', true],
  [' java\tscript:steal()', false],
  ['data:text/html,x', false],
])('an organiser can link to %s: %s', (address, kept) => {
  expect(clean(`<a href="${address}">x</a>`, 'organiser').includes('href')).toBe(kept);
});

it.each([
  '<svg><defs><rect id="a"></rect></defs><use href="#a"></use></svg>',
  '<iframe src="https://a.org/" allow="fullscreen"></iframe>',
  '<div ov-open-module="7" class="a" style="color: red">x</div>',
])('an organiser keeps %s', (html) => expect(clean(html, 'organiser')).toBe(html));

// In the last case "html > body" becomes one scope, while "tbody", ".body" and the font name
// aren't page selectors and stay.
it.each([
  [
    'p { background: url("data:image/svg+xml,<svg></svg>") }',
    'p { background: url("data:image/svg+xml,<svg></svg>") }',
  ],
  ['<!-- :root { --a: 1px } -->', ' :where(:scope) { --a: 1px } '],
  ['html > body p, tbody, .body { font: 1em body }', ':where(:scope) p, tbody, .body { font: 1em body }'],
])('a style sheet counts for its text: %s', (rules, confined) => {
  // The sheet stands last here but first in the result, as confineStyles moves sheets ahead of the
  // content.
  const shown = clean(`<p>x</p><style>${rules}</style>`, 'organiser');

  expect(shown).toBe(`<ov-styled-text><style>@scope { ${confined} }</style><p>x</p></ov-styled-text>`);
});
