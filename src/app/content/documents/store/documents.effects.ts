/*
 * Does the work behind the documents page's actions: loads the data on entering and refreshing,
 * and opens the document that was selected.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { forkJoin, switchMap, tap } from 'rxjs';
import { injectPageLoad } from '@ui/lists/list-page/list-page';
import { DocumentsApiService } from '../documents-api.service';
import { DocumentsService } from '../documents.service';
import { DocumentsApiActions, DocumentsPageActions } from './documents.actions';

@Injectable()
export class DocumentsEffects {
  private readonly actions$ = inject(Actions);
  private readonly api = inject(DocumentsApiService);
  private readonly documents = inject(DocumentsService);
  private readonly load = injectPageLoad(DocumentsPageActions.leavePage);

  /**
   * Both requests have to succeed: forkJoin emits once, when both have completed, and fails as
   * soon as one does. Its keys match the props of the success action, so the data is passed on as
   * it is. A newer enter or refresh makes switchMap drop the load still under way.
   */
  readonly pageData$ = createEffect(() =>
    this.actions$.pipe(
      ofType(DocumentsPageActions.enterPage, DocumentsPageActions.refreshPageData),
      switchMap((action) =>
        this.load(
          action,
          (appName) =>
            forkJoin({
              documents: this.api.getModuleDocuments(appName, action.moduleId),
              documentModule: this.api.getDocumentModule(appName, action.moduleId),
            }),
          (data) => DocumentsApiActions.getDocumentsPageDataSuccess(data),
          DocumentsApiActions.getDocumentsPageDataFailure,
        ),
      ),
    ),
  );

  /**
   * Without dispatch: false the selectDocument action that tap lets through would be dispatched
   * again, and the effect would run in an endless loop.
   */
  readonly openDocument$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(DocumentsPageActions.selectDocument),
        tap(({ documentId, documentLink }) => this.documents.openDocument(documentId, documentLink)),
      ),
    { dispatch: false },
  );
}
