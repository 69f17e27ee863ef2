/*
 * Defines the actions that link the notes pages, their effects and the reducer. Pages dispatch
 * their own group, effects answer with the API group, and the reducer and further effects take it
 * from there. `createActionGroup` derives the names: `Enter Page` becomes `enterPage` with the
 * type `[Note Page] Enter Page`.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { createActionGroup, emptyProps, props } from '@ngrx/store';
import { Note, NoteType } from '../notes.models';

interface Failure {
  error: HttpErrorResponse;
}

/**
 * Image and text events carry `noteId`, because a save may wait its turn and must still reach the
 * note it was meant for.
 */
export const NotePageActions = createActionGroup({
  source: 'Note Page',
  events: {
    'Enter Page': emptyProps(),
    'Image Upload Start': emptyProps(),
    'Image Upload Failure': emptyProps(),
    'Image Upload Success': props<{ imageUrl: string; noteId: number }>(),
    'Delete Note Image': props<{ imageUrl: string; noteId: number }>(),
    'Submit Note': props<{ noteId: number; title: string; text: string }>(),
    'Select Session': props<{ sessionId: number }>(),
    'Leave Page': emptyProps(),
  },
});

/**
 * `Delete Notes` is what the page sends; an effect turns it into one `Delete Note` per id.
 */
export const NotesListPageActions = createActionGroup({
  source: 'Notes List Page',
  events: {
    'Enter Page': emptyProps(),
    'Select Note Type': props<{ noteType: NoteType }>(),
    'Select Note': props<{ noteId: number }>(),
    'Delete Notes': props<{ noteIds: number[] }>(),
    'Delete Note': props<{ id: number }>(),
    'Email Notes': emptyProps(),
    'Create Note': emptyProps(),
    'Leave Page': emptyProps(),
  },
});

/**
 * Successful saves bring the whole list, as it is read anew after each. A deletion reads nothing,
 * so it brings the id to take out.
 */
export const NotesApiActions = createActionGroup({
  source: 'Notes Api',
  events: {
    'Load Notes List Page Data Success': props<{ notes: Note[] }>(),
    'Load Notes List Page Data Failure': props<Failure>(),
    'Load Note Page Data Success': props<{ notes: Note[] }>(),
    'Load Note Page Data Failure': props<Failure>(),
    'Update Note Images Success': props<{ notes: Note[] }>(),
    'Update Note Images Failure': props<Failure>(),
    'Submit Note Success': props<{ notes: Note[]; noteId: number }>(),
    'Submit Note Failure': props<Failure>(),
    'Delete Note Success': props<{ id: number }>(),
    'Delete Note Failure': props<Failure>(),
    'Email Notes Success': emptyProps(),
    'Email Notes Failure': props<Failure>(),
    'Create Note Success': props<{ notes: Note[]; noteId: number }>(),
    'Create Note Failure': props<Failure>(),
    'Delete Note Image Success': props<{ notes: Note[] }>(),
    'Delete Note Image Failure': props<Failure>(),
  },
});
