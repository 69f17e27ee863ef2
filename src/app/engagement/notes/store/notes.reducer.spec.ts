/*
 * Checks that the reducer drops the loaded notes on logout and when an app is initialised, so that
 * they do not pass to the next user or app.
 */
import { AuthenticationActions } from '@auth/store/authentication.actions';
import { AppCoreActions } from '@core/store/app-core.actions';
import { Note } from '../notes.models';
import { NotesApiActions } from './notes.actions';
import { notesFeature } from './notes.reducer';

describe('the notes in the store', () => {
  it.each([AuthenticationActions.logoutSuccess(), AppCoreActions.initialiseApp({ appName: 'other' })])(
    'go with $type',
    (action) => {
      const notes = [{ id: 1, title: 'Private' } as Note];
      const loaded = notesFeature.reducer(undefined, NotesApiActions.loadNotePageDataSuccess({ notes }));

      // Makes sure there was something to drop, or the next check would prove nothing.
      expect(loaded.notes).toEqual(notes);
      expect(notesFeature.reducer(loaded, action).notes).toBeUndefined();
    },
  );
});
