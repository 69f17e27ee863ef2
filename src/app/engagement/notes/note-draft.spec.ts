/*
 * Expects a note's text to be replaced without asking only where the stored one is known to its
 * writer, and a draft to end once its latest text is saved.
 */
import { NoteDraft } from './note-draft';
import { Note } from './notes.models';

const note = (body: string) => ({ id: 1, title: 'Note', body, images: [] }) as Partial<Note> as Note;
const written = (body: string) => ({ title: 'Note', body });

describe('a text that is written in a note', () => {
  it.each([
    ['old', true],
    ['new', true],
    ['sent, but never answered', true],
    ['changed elsewhere', false],
  ])('may replace "%s": %s', (present, expected) => {
    const draft = new NoteDraft();
    draft.open(note('old'));
    // Sent without an answer, this text may still have been stored, so the third row expects to
    // find it without a conflict.
    draft.mayReplace(note('old'), written('sent, but never answered'));
    draft.keep(written('new'));
    expect(draft.mayReplace(note(present), written('new'))).toBe(expected);
    expect(draft.newer()?.body).toBe(expected ? undefined : present);
  });

  it('stays a draft only as far as it was written after it was sent', () => {
    const draft = new NoteDraft();
    draft.open(note('old'));
    draft.keep(written('newer'));
    draft.settle(written('new'), note('new'));
    // The answer concerns "new", while "newer" was written later and must survive it.
    expect(draft.value()?.body).toBe('newer');
    draft.settle(written('newer'), note('newer'));
    expect(draft.isUnsent()).toBe(false);
  });
});
