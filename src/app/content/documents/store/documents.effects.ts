import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { finalize, forkJoin, switchMap, takeUntil, tap } from 'rxjs';
import { injectAppRequest } from '@core/store/app-request';
import { ToastService } from '@ui/frame/toast.service';
import { DocumentsApiService } from '../documents-api.service';
import { DocumentsService } from '../documents.service';
import { DocumentsApiActions, DocumentsPageActions } from './documents.actions';

@Injectable()
export class DocumentsEffects {
  private readonly actions$ = inject(Actions);
  private readonly api = inject(DocumentsApiService);
  private readonly documents = inject(DocumentsService);
  private readonly request = injectAppRequest();
  private readonly toasts = inject(ToastService);

  readonly pageData$ = createEffect(() =>
    this.actions$.pipe(
      ofType(DocumentsPageActions.enterPage, DocumentsPageActions.refreshPageData),
      switchMap((action) => {
        const refresher = 'getRefresher' in action ? action.getRefresher() : undefined;
        return this.request(
          (appName) =>
            forkJoin({
              documents: this.api.getModuleDocuments(appName, action.moduleId),
              documentModule: this.api.getDocumentModule(appName, action.moduleId),
            }),
          (data) => DocumentsApiActions.getDocumentsPageDataSuccess(data),
          ({ error }) => {
            if (refresher) this.toasts.failure(error);
            return DocumentsApiActions.getDocumentsPageDataFailure({ error });
          },
        ).pipe(
          takeUntil(this.actions$.pipe(ofType(DocumentsPageActions.leavePage))),
          finalize(() => refresher?.complete()),
        );
      }),
    ),
  );

  readonly openDocument$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(DocumentsPageActions.selectDocument),
        tap(({ documentId, documentLink }) => this.documents.openDocument(documentId, documentLink)),
      ),
    { dispatch: false },
  );
}
