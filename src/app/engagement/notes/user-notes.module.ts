/*
 * Shows the notes list page at the empty child path and brings the notes store module along with
 * it.
 */
import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { NotesListPageComponent } from './notes-list-page/notes-list-page.component';
import { NotesStoreModule } from './store/notes-store.module';

@NgModule({
  imports: [RouterModule.forChild([{ path: '', component: NotesListPageComponent }]), NotesStoreModule],
})
export class UserNotesModule {}
