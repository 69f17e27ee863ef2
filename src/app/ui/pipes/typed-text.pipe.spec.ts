/*
 * Checks the HTML made from typed text, mostly by letting the DOM parse it and reading back text
 * and links.
 */
import { typedTextToHtml } from './typed-text.pipe';

describe('typedText', () => {
  it.each([
    ['<img src=x onerror=alert(1)> &amp; "so"', []],
    ['See www.example.org/a?b=1&c=2.', ['https://www.example.org/a?b=1&c=2']],
    ['ann@example.org or http://example.org', ['mailto:ann@example.org', 'http://example.org']],
    ['javascript:alert(1) file:///etc/passwd', []],
  ])('shows %s as it was typed', (typed, links) => {
    const shown = document.createElement('p');
    shown.innerHTML = typedTextToHtml(typed);

    expect(shown.textContent).toBe(typed);
    expect([...shown.children].map((link) => link.getAttribute('href'))).toEqual(links);
  });

  it('lets no address leave its attribute', () => {
    const shown = document.createElement('p');
    shown.innerHTML = typedTextToHtml('https://example.org/"onclick="alert(1)"x');

    // A quote that ended `href` early would add `onclick` to these names.
    expect(shown.querySelector('a')?.getAttributeNames()).toEqual(['href', 'target', 'rel']);
  });

  it('keeps the lines', () => {
    // `\r\n` counts as one line break, so it gives one `<br>`.
    expect(typedTextToHtml('one\r\ntwo\n\nthree')).toBe('one<br>two<br><br>three');
  });
});
