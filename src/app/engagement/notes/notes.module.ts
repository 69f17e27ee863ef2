/*
 * Wires up the route of a single note, whose id is the path parameter, together with the store
 * that its page needs.
 */
import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { registerTitleSelector } from '@core/routing/title-selectors';
import { NotePageComponent } from './note-page/note-page.component';
import { NotesRouteParam } from './notes.models';
import { NotesStoreModule } from './store/notes-store.module';
import { NotesSelectors } from './store/notes.selectors';

// Runs once, when this module's code is first loaded, not per visit.
registerTitleSelector('noteDetail', NotesSelectors.selectTitle);

@NgModule({
  imports: [
    RouterModule.forChild([{ path: `:${NotesRouteParam.noteId}`, component: NotePageComponent }]),
    NotesStoreModule,
  ],
})
export class NotesModule {}
