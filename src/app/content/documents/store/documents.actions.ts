/*
 * Actions of the documents page and the answers to its requests. The page dispatches the first
 * group, the effects turn loads into the second, and the reducer takes in both.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { createActionGroup, emptyProps, props } from '@ngrx/store';
import { Refresh } from '@ui/lists/list-page/refresh';
import { Document, DocumentModuleData } from '@ui/media/documents-list/documents.models';

/**
 * NgRx derives the creators from the event names: 'Enter page' becomes enterPage, with the type
 * '[Documents Page] Enter page'.
 */
export const DocumentsPageActions = createActionGroup({
  source: 'Documents Page',
  events: {
    'Enter page': props<{ moduleId: number }>(),
    'Leave page': emptyProps(),
    'Refresh Page Data': props<{ moduleId: number } & Refresh>(),
    'Submit Search': props<{ searchTerm: string }>(),
    'Select Document': props<{ documentId: number; documentLink: string }>(),
  },
});

export const DocumentsApiActions = createActionGroup({
  source: 'Documents Api',
  events: {
    'Get Documents Page Data Success': props<{ documents: Document[]; documentModule: DocumentModuleData }>(),
    'Get Documents Page Data Failure': props<{ error: HttpErrorResponse }>(),
  },
});
