/*
 * Runs `TaggingService` on plain text, on HTML and on stored mentions, and compares whole strings,
 * so that escaping, blanks and attributes all count. The helpers build people and the exact
 * element expected for each; `tag` takes its name already escaped.
 */
import { TestBed } from '@angular/core/testing';
import { TaggedPerson } from './tagged-person';
import { TaggingService } from './tagging.service';

const person = (id: number, first_name: string, last_name: string) => ({ id, first_name, last_name });
const tag = (id: number, name: string) =>
  `<ov-tag data-tagged-ct="people" data-tagged-id="${id}">@${name}</ov-tag>`;
const ann = person(1, 'Ann', 'Lee');

describe('TaggingService', () => {
  let tagging: TaggingService;
  beforeEach(() => (tagging = TestBed.inject(TaggingService)));

  // The rows cover, in turn: escaping, repeated mentions, two people with one name, a name
  // followed directly by other letters, the longer of two names, a missing last name, and
  // characters special to HTML, patterns or replacements.
  it.each<[string, TaggedPerson[] | undefined, string]>([
    ['x<y & "z" &lt;', undefined, 'x&lt;y &amp; "z" &amp;lt;'],
    ['@Ann Lee, @Ann Lee!', [ann, ann], `${tag(1, 'Ann Lee')}, ${tag(1, 'Ann Lee')}!`],
    ['@Ann Lee', [ann, person(2, 'Ann', 'Lee')], tag(1, 'Ann Lee')],
    ['@Ann Leeさん', [ann], `${tag(1, 'Ann Lee')}さん`],
    ['@Ann Lee Wu', [ann, person(2, 'Ann', 'Lee Wu')], tag(2, 'Ann Lee&nbsp;Wu')],
    ['@Ann', [{ ...ann, last_name: null as never }], tag(1, 'Ann')],
    ['@<b> (R&D) $&', [person(3, '<b>', '(R&D) $&')], tag(3, '&lt;b&gt; (R&amp;D)&nbsp;$&amp;')],
  ])('writes the typed text %s', (text, people, html) => {
    expect(tagging.transformTextToHtml(text, people)).toBe(html);
  });

  it('leaves tags and written mentions alone', () => {
    const html = `<a title="@Ann Lee">${tag(1, 'Ann Lee')}</a>`;
    // The link's opening tag, title included, and the whole mention each match as markup, so both
    // are put back unchanged.
    expect(tagging.transformDataToHtml(html, [ann])).toBe(html);
  });

  it('writes again what it has read, as when a post is edited', () => {
    const stored = `<p>${tag(7, 'Mary&nbsp;Jo R&amp;D')} and ${tag(1, 'Ann Lee')}</p>`;
    const people = tagging.transformHtmlToData(stored);

    expect(people).toEqual([person(7, 'Mary&nbsp;Jo', 'R&amp;D'), ann]);
    // With the tags stripped, the names must still match, which they do only if their entities are
    // not escaped twice.
    expect(tagging.transformDataToHtml(stored.replaceAll(/<\/?ov-tag[^>]*>/g, ''), people)).toBe(stored);
  });
});
