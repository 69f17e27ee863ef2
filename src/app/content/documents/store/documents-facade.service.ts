/*
 * Stands between the documents page and the store: selectors go out as observables, actions come
 * in through dispatch.
 */
import { inject, Injectable } from '@angular/core';
import { Action, Store } from '@ngrx/store';
import { Observable } from 'rxjs';
import { ListPageState } from '@ui/lists/list-page/list-page';
import { Document } from '@ui/media/documents-list/documents.models';
import { documentsFeature } from './documents.reducer';

@Injectable({ providedIn: 'root' })
export class DocumentsFacadeService {
  private readonly store = inject(Store);

  /**
   * Gives undefined, not an empty array, as long as no documents have been read, so callers can
   * tell the two apart.
   */
  getFilteredDocuments(): Observable<Document[] | undefined> {
    return this.store.select(documentsFeature.selectFilteredDocuments);
  }

  getDocumentsPageState(): Observable<ListPageState> {
    return this.store.select(documentsFeature.selectDocumentsPageState);
  }

  dispatch(action: Action): void {
    this.store.dispatch(action);
  }
}
