/*
 * Shows DocumentsComponent at the empty child path and registers the documents state and effects,
 * which have to be in place before the page dispatches its first action.
 */
import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { EffectsModule } from '@ngrx/effects';
import { StoreModule } from '@ngrx/store';
import { DocumentsComponent } from './documents-page/documents.component';
import { DocumentsEffects } from './store/documents.effects';
import { documentsFeature } from './store/documents.reducer';

@NgModule({
  imports: [
    RouterModule.forChild([{ path: '', component: DocumentsComponent }]),
    StoreModule.forFeature(documentsFeature),
    EffectsModule.forFeature([DocumentsEffects]),
  ],
})
export class DocumentsModuleModule {}
