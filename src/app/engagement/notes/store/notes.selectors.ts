/*
 * Derives what the pages show from the notes feature and the route. Lists and titles are undefined
 * while no notes are loaded. The sorting works on the array that filter has just made, so the
 * stored one keeps its order.
 */
import { createSelector } from '@ngrx/store';
import { readRouteId } from '@core/routing/route-id';
import { RouterSelectors } from '@core/routing/store/router.selectors';
import { Note, NotesRouteParam, NoteType } from '../notes.models';
import { notesFeature } from './notes.reducer';

const { selectNotes, selectNotePageState, selectNotesListPageState } = notesFeature;

/** Notes on posters stand among those on sessions. */
export function isOfType(note: Note, type: NoteType): boolean {
  // A note without content_object gives true on the right, so it matches general and no other type
  // but all.
  return type === NoteType.all || (type === NoteType.general) === !note.content_object;
}

export const NotesSelectors = {
  selectAllNotes: selectNotes,
  selectNotePageState,
  selectNotesListPageState,
  /** Those of the chosen tab, the newest first. */
  selectNotesListPageNotes: createSelector(
    selectNotes,
    createSelector(selectNotesListPageState, (page) => page?.visibleNoteType),
    (notes, type) =>
      type &&
      notes
        ?.filter((note) => isOfType(note, type))
        .sort((a, b) => Date.parse(b.created) - Date.parse(a.created)),
  ),
  // Each call builds a selector with a memory of its own, so keep the result for repeated reads.
  selectNote: (noteId: number) =>
    createSelector(selectNotes, (notes) => notes?.find(({ id }) => id === noteId)),
  selectTitle: createSelector(
    selectNotes,
    RouterSelectors.selectRouteParams,
    (notes, params = {}) =>
      notes?.find(({ id }) => id === readRouteId(params, NotesRouteParam.noteId))?.title,
  ),
};
