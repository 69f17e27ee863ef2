/*
 * Holds the notes together with the state of the list page and of the single note page. Entering a
 * page builds its state afresh, the actions in between raise and lower its flags, and leaving
 * drops it. The notes belong to neither page: both replace the same list, it outlives them, and
 * only a change of person clears it. Answers that carry notes bring the whole list, while a
 * deleted note is filtered out by its id.
 */
import { createFeature, createReducer, on } from '@ngrx/store';
import { AppCoreActions } from '@core/store/app-core.actions';
import { Note, NoteType } from '../notes.models';
import { NotePageActions, NotesApiActions, NotesListPageActions } from './notes.actions';

/**
 * Entering starts with initialising true and hasFailed false. A success lowers the first; a
 * failure lowers it too and raises the second.
 */
interface Loading {
  initialising: boolean;
  hasFailed: boolean;
}

export interface NotePageState extends Loading {
  /**
   * Covers the upload and the saving of the note's images after it, so it falls on
   * updateNoteImagesSuccess or when either step fails.
   */
  uploadingImage: boolean;
  submittingNote: boolean;
}

export interface NotesListPageState extends Loading {
  creatingNote: boolean;
  submittingEmailNotes: boolean;
  /**
   * Back to NoteType.all with each enterPage, so a chosen tab doesn't outlast the visit.
   */
  visibleNoteType: NoteType;
}

export interface NotesState {
  /**
   * Undefined until a load has succeeded and again after personChanged; an empty array means there
   * are none.
   */
  notes: Note[] | undefined;
  /** Each only while its page is open. */
  notePageState: NotePageState | undefined;
  notesListPageState: NotesListPageState | undefined;
}

/**
 * Without a third argument, or with undefined, the present notes stay. The && keeps an undefined
 * page undefined: an answer that arrives after leavePage still updates the notes but doesn't bring
 * the page's state back.
 */
const changeList = (
  state: NotesState,
  changes: Partial<NotesListPageState>,
  notes = state.notes,
): NotesState => ({
  ...state,
  notes,
  notesListPageState: state.notesListPageState && { ...state.notesListPageState, ...changes },
});

/**
 * The same for the note page. Only the given flags change, so the end of an upload leaves a
 * running submission marked.
 */
const changePage = (state: NotesState, changes: Partial<NotePageState>, notes = state.notes): NotesState => ({
  ...state,
  notes,
  notePageState: state.notePageState && { ...state.notePageState, ...changes },
});

/**
 * createFeature derives a selector from each key of the state, such as selectNotes from notes, so
 * renaming a key renames what notes.selectors.ts takes from here.
 */
export const notesFeature = createFeature({
  name: 'notes',
  reducer: createReducer<NotesState>(
    { notes: undefined, notePageState: undefined, notesListPageState: undefined },
    on(AppCoreActions.personChanged, (state) => ({ ...state, notes: undefined })),

    on(NotesListPageActions.enterPage, (state) => ({
      ...state,
      notesListPageState: {
        initialising: true,
        hasFailed: false,
        creatingNote: false,
        submittingEmailNotes: false,
        visibleNoteType: NoteType.all,
      },
    })),
    on(NotesApiActions.loadNotesListPageDataSuccess, (state, { notes }) =>
      changeList(state, { initialising: false }, notes),
    ),
    on(NotesApiActions.loadNotesListPageDataFailure, (state) =>
      changeList(state, { initialising: false, hasFailed: true }),
    ),
    on(NotesListPageActions.selectNoteType, (state, { noteType }) =>
      changeList(state, { visibleNoteType: noteType }),
    ),
    on(NotesApiActions.deleteNoteSuccess, (state, { id }) => ({
      ...state,
      notes: state.notes?.filter((note) => note.id !== id),
    })),
    on(NotesListPageActions.createNote, (state) => changeList(state, { creatingNote: true })),
    on(NotesApiActions.createNoteSuccess, (state, { notes }) =>
      changeList(state, { creatingNote: false }, notes),
    ),
    on(NotesApiActions.createNoteFailure, (state) => changeList(state, { creatingNote: false })),
    on(NotesListPageActions.emailNotes, (state) => changeList(state, { submittingEmailNotes: true })),
    on(NotesApiActions.emailNotesSuccess, NotesApiActions.emailNotesFailure, (state) =>
      changeList(state, { submittingEmailNotes: false }),
    ),
    on(NotesListPageActions.leavePage, (state) => ({ ...state, notesListPageState: undefined })),

    on(NotePageActions.enterPage, (state) => ({
      ...state,
      notePageState: { initialising: true, hasFailed: false, uploadingImage: false, submittingNote: false },
    })),
    on(NotesApiActions.loadNotePageDataSuccess, (state, { notes }) =>
      changePage(state, { initialising: false }, notes),
    ),
    on(NotesApiActions.loadNotePageDataFailure, (state) =>
      changePage(state, { initialising: false, hasFailed: true }),
    ),
    on(NotePageActions.imageUploadStart, (state) => changePage(state, { uploadingImage: true })),
    on(NotesApiActions.updateNoteImagesSuccess, (state, { notes }) =>
      changePage(state, { uploadingImage: false }, notes),
    ),
    on(NotePageActions.imageUploadFailure, NotesApiActions.updateNoteImagesFailure, (state) =>
      changePage(state, { uploadingImage: false }),
    ),
    on(NotesApiActions.deleteNoteImageSuccess, (state, { notes }) => ({ ...state, notes })),
    on(NotePageActions.submitNote, (state) => changePage(state, { submittingNote: true })),
    on(NotesApiActions.submitNoteSuccess, (state, { notes }) =>
      changePage(state, { submittingNote: false }, notes),
    ),
    on(NotesApiActions.submitNoteFailure, (state) => changePage(state, { submittingNote: false })),
    on(NotePageActions.leavePage, (state) => ({ ...state, notePageState: undefined })),
  ),
});
