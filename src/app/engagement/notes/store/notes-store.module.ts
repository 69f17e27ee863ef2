/*
 * Registers the notes reducer and the effects of both pages together, so whoever imports this gets
 * the state along with its requests.
 */
import { NgModule } from '@angular/core';
import { EffectsModule } from '@ngrx/effects';
import { StoreModule } from '@ngrx/store';
import { NotePageEffects } from './note-page.effects';
import { NotesListPageEffects } from './notes-list-page.effects';
import { notesFeature } from './notes.reducer';

@NgModule({
  imports: [
    StoreModule.forFeature(notesFeature),
    EffectsModule.forFeature([NotesListPageEffects, NotePageEffects]),
  ],
})
export class NotesStoreModule {}
