import { cleanHtml, Markup } from './clean-html';

function clean(...text: Parameters<typeof cleanHtml>): string {
  return getHtml(cleanHtml(...text).content);
}

function getHtml(content: DocumentFragment): string {
  const shown = document.createElement('div');
  shown.append(content);
  return shown.innerHTML;
}

/** All that a reader sees who presses on. */
function cleanParts(written: string, markup?: Markup): string[] {
  const { content, rest } = cleanHtml(written, 'attendee', markup);
  return [getHtml(content), ...(rest ? cleanParts(rest, markup) : [])];
}

const MENTION = '<ov-tag data-tagged-ct="people" data-tagged-id="7">@J.de Wit</ov-tag>';
const PICTURE =
  '<ov-custom-html-element type="lightbox-image"><img src="https://a.org/1.png"></ov-custom-html-element>';

describe('the text of an attendee', () => {
  it.each([
    ['<b onclick="steal()">Hi</b><script>steal()</script><iframe src="/"></iframe>', '<b>Hi</b>'],
    ['<style>body { color: red }</style><svg><use href="#a"/></svg><form><input name="a">Hi</form>', 'Hi'],
    ['<p id="androidBridge" class="cover" ov-open-module="3" popover>Hi</p>', '<p>Hi</p>'],
    ['<ov-open-module id="3"><em>Hi</em></ov-open-module><ov-video videoid="1"></ov-video>', '<em>Hi</em>'],
    ['<a href="javascript:steal()">x</a>', '<a>x</a>'],
    [
      '<p style="position: fixed; color: red; font-size: 20px">x</p><p style="font-size: 9vw">y</p>',
      '<p style="color:red;font-size:min(20px,3rem)">x</p><p>y</p>',
    ],
    [`<div class="images">${PICTURE}</div>`, `<div class="images">${PICTURE}</div>`],
    [`${MENTION} x&lt;y &lt;img src=x&gt;`, `${MENTION} x&lt;y &lt;img src=x&gt;`],
    [
      '<p>See <b>https://a.org/?b=1&amp;c</b>, a@b.org</p>',
      '<p>See <b><a href="https://a.org/?b=1&amp;c">https://a.org/?b=1&amp;c</a></b>, <a href="mailto:a@b.org">a@b.org</a></p>',
    ],
    ['<a href="https://a.org"><b>b.org</b></a>', '<a href="https://a.org"><b>b.org</b></a>'],
    ['plain b.org', 'plain <a href="https://b.org">b.org</a>'],
    ['<i>Two</i> B&Bs…', '<i>Two</i> B&amp;Bs…'],
    ['<i>Sums</i> with a<b and i<n', '<i>Sums</i> with a&lt;b and i&lt;n'],
    [
      'i<n and x>y </3 Ann <a@b.org>',
      'i&lt;n and x&gt;y &lt;/3 Ann &lt;<a href="mailto:a@b.org">a@b.org</a>&gt;',
    ],
    [
      '<STRONG style="color: red">a <i\n>b</i></STRONG> <font>c</font>',
      '<strong style="color:red">a <i>b</i></strong> c',
    ],
    [
      '<table><tbody><tr><td colspan="1000" rowspan="2">x</td></tr></tbody></table>',
      '<div class="ov-wide"><table><tbody><tr><td rowspan="2">x</td></tr></tbody></table></div>',
    ],
  ])('%s', (written, shown) => expect(clean(written, 'attendee')).toBe(shown));

  it.each([
    [
      'words',
      `<i>Hi</i>${PICTURE}`,
      '<i>Hi</i><ov-custom-html-element type="lightbox-image"></ov-custom-html-element>',
    ],
    [
      'message',
      `<h1 style="color: red; font-size: 2em"><b>Hi</b> <i>all</i></h1>${MENTION}${PICTURE}`,
      `<b>Hi</b> all${MENTION}${PICTURE}`,
    ],
    ['message', '<p style="color: red; font-size: 2em">Hi</p>', '<p style="font-size:min(2em,3rem)">Hi</p>'],
    ['typed', '<b>&amp;\r\n"b.org"', '&lt;b&gt;&amp;amp;\n"<a href="https://b.org">b.org</a>"'],
    ['typed', 'javascript:steal() file:///a', 'javascript:steal() file:///a'],
    ['plain', '<b>b.org', '&lt;b&gt;b.org'],
  ] as const)('as %s: %s', (markup, written, shown) =>
    expect(clean(written, 'attendee', markup)).toBe(shown),
  );

  it.each([
    ['letters', 'ab '.repeat(9000), 4500],
    ['letters of a paragraph', `<p>${'ab '.repeat(9000)}</p><p>c</p>`, 4500],
    ['lines', 'a\n'.repeat(900), 400],
    ['paragraphs', '<p>a</p>'.repeat(900), 1300],
    ['cells', `<table><tbody><tr>${'<td>a</td>'.repeat(900)}</tr></tbody></table>`, 3300],
    [
      'signs',
      `<p>${Array.from({ length: 1100 }, (_, i) => String.fromCharCode(0xa000 + i)).join('')}</p>`,
      600,
    ],
    ['styles', `<p style="font-family: ${'Calibri,'.repeat(50)}serif">a</p>`.repeat(100), 900],
  ])('shows in parts that no browser stops at, however many %s it has', (_, written, length) => {
    const parts = cleanParts(written);

    expect(Math.max(...parts.map((part) => part.length))).toBeLessThanOrEqual(length);
    const getText = (html: string) => html.replace(/<[^>]*>/g, '');
    expect(getText(parts.join(''))).toBe(getText(written));
  });

  it('goes on as it was where a part ends', () => {
    const row = '<tr><td>Monday</td><td><b>10:00</b></td></tr>';
    const parts = cleanParts(`<div><table><tbody>${row.repeat(400)}</tbody></table></div>`);

    expect(parts.length).toBeGreaterThan(1);
    for (const part of parts)
      expect(part).toMatch(/^<div><div class="ov-wide"><table><tbody>(<tr>.*?<\/tr>)+/);
    const [start, rest] = cleanParts(`<ol>${'<li><p>a</p></li>'.repeat(99)}</ol>`);
    expect(start).toMatch(/<li><p>a<\/p><\/li><\/ol>$/);
    expect(rest).toMatch(/^<ol start="76"><li><p>a/);
  });

  it('promises no more where only blanks or tags are left', () => {
    expect(cleanParts(`<ul>${'<li>a</li>'.repeat(150)}\n</ul><p></p>`)).toHaveLength(1);
    expect(cleanParts(`${'ab '.repeat(1333)}\n\n`, 'typed')).toHaveLength(1);
    expect(cleanParts(`${'ab '.repeat(1333)} <a@b.org>`, 'typed').at(-1)).toContain('a@b.org');
  });

  it('takes no typed sign for a tag', () => {
    const written = `if i<n ${'会议'.repeat(1985)}https://b.org/programme，${'ab '.repeat(9)}`;
    const parts = cleanParts(written, 'typed').map((part) => part.replace(/<.*?>/g, ''));

    expect(parts).toEqual([expect.stringMatching(/^if i&lt;n .*议$/), expect.stringMatching(/^https:.*b $/)]);
  });

  it.each([
    ['a' + '\n \r\n'.repeat(300) + '  b', 'a\n\n  b'],
    ['a' + '<br> '.repeat(300) + 'b', 'a<br> <br> b'],
    ['<p>a</p>' + '<p></p>'.repeat(300), '<p>a</p><p></p><p></p>'],
  ])('has no long runs of empty lines', (written, shown) => expect(clean(written, 'attendee')).toBe(shown));

  it('is drawn in pieces where it is long, or each of its lines would cost as much as all', () => {
    const shown = cleanHtml('ab '.repeat(1000), 'attendee', 'plain').content;

    expect([...shown.children].every(({ textContent }) => /^.{1,499}b ?$/.test(textContent))).toBe(true);
    expect(shown.textContent).toBe('ab '.repeat(1000));
  });

  it.each([
    [`a<img src="data:image/png;base64,${'A'.repeat(900_000)}">b`, ['ab']],
    [`${'ab '.repeat(1333)}&nbsp;c`, [expect.stringMatching(/ab <\/span>$/), '&nbsp;c']],
    [
      `Ann <a@b.org>, i<n ${'ab '.repeat(2000)}c`,
      [expect.stringMatching(/^Ann &lt;/), expect.stringMatching(/^<span>ab .*c<\/span>$/)],
    ],
    ['<p>'.repeat(3000) + 'a', expect.arrayContaining([expect.stringContaining('a')])],
    ['a' + '\u0301'.repeat(3000), ['a' + '\u0301'.repeat(9)]],
  ])('is read to its end, and neither tags nor signs break: %#', (written, parts) => {
    expect(cleanParts(written)).toEqual(parts);
  });

  it('may have pictures with long addresses', () => {
    const picture = `<img src="https://a.org/1.png?signature=${'x'.repeat(1500)}">`;

    expect(clean(`${picture.repeat(5)}Hi`, 'attendee')).toBe(`${picture.repeat(5)}Hi`);
  });

  it('holds few pictures at once, and none that asks the platform', () => {
    const pictures = [
      'data:image/svg+xml,<svg/>',
      '/api/users/',
      '/media/../api/x',
      ...Array.from({ length: 50 }, (_, i) => `/media/${i}.png`),
    ];
    const parts = cleanParts(pictures.map((address) => `<img src="${address}">`).join(''));

    expect(Math.max(...parts.map((part) => part.split('<img').length - 1))).toBe(5);
    expect(parts.join('').match(/<img/g)).toHaveLength(50);
    expect(parts.join('')).not.toMatch(/api|data/);
  });
});

it.each([
  ['webcal://a.org/days.ics', true],
  ['sms:+4930', true],
  [' java\tscript:steal()', false],
  ['data:text/html,x', false],
])('an organiser can link to %s: %s', (address, kept) => {
  expect(clean(`<a href="${address}">x</a>`, 'organiser').includes('href')).toBe(kept);
});

it.each(['organiser', 'attendee'] as const)('what an %s has nested without end shows as text', (author) => {
  const html = clean('<ov-tag data-tagged-id="1">'.repeat(120) + 'Hi', author);

  expect(html.match(/<ov-tag/g)).toHaveLength(100);
  expect(html).toContain('>Hi<');
});

it('formatting that an attendee leaves open does not grow with each paragraph', () => {
  const open = Array.from({ length: 90 }, (_, index) => `<b lang="${index}">`).join('');

  expect(clean(`<p>${open}` + '<p>x'.repeat(90), 'attendee').match(/<b/g)).toHaveLength(90);
});

it.each([
  ['/demo', true],
  ['/media/plan.PDF?page=2', false],
  ['https://a.org/plan', false],
])('an organiser frames %s in a sandbox: %s', (address, isSandboxed) => {
  expect(clean(`<iframe src="${address}"></iframe>`, 'organiser').includes('sandbox')).toBe(isSandboxed);
});

it.each([
  [2, true],
  [7, false],
])('a drawing that repeats ten parts on %i levels keeps them: %s', (levels, kept) => {
  const parts = Array.from(
    { length: levels },
    (_, level) => `<g id="part-${level + 1}">${`<use href="#part-${level}"></use>`.repeat(10)}</g>`,
  );
  const drawing = `<svg><defs><rect id="part-0"></rect>${parts.join('')}</defs><use href="#part-${levels}"></use></svg>`;

  expect(clean(drawing, 'organiser').includes('<use')).toBe(kept);
});
