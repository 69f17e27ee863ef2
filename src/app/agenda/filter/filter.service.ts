/*
 * Opens the filter dialog and hands its result to the subscriber. The dialog's code is loaded on
 * demand, then the data is passed to the component as its input.
 */
import { ErrorHandler, inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { catchError, defer, Observable, of, switchMap } from 'rxjs';
import { DialogService } from '@core/dialogs/dialog.service';
import { ModalIds } from '@core/dialogs/modal-ids';
import { AgendaFilter } from '../agenda.models';
import { FilterDialogData } from './filter-dialog.service';

@Injectable({ providedIn: 'root' })
export class FilterService {
  private readonly dialogs = inject(DialogService);
  private readonly errorHandler = inject(ErrorHandler);
  private readonly translate = inject(TranslateService);

  /** Gives the new filter, or nothing when the dialog is closed without saving. It closes with its subscriber. */
  show(data: FilterDialogData): Observable<AgendaFilter | undefined> {
    // With neither tracks nor locations there is nothing to choose, so the answer comes at once
    // and no code is loaded.
    if (data.allFilters.length + data.allLocations.length === 0) return of(undefined);
    // Deferred, so that loading starts on subscription and not when `show` is called.
    return defer(() => import('./filter-dialog/filter.component')).pipe(
      switchMap(({ FilterComponent }) =>
        this.dialogs.openDialog<AgendaFilter>({
          component: FilterComponent,
          componentProps: { data },
          id: ModalIds.FiltersDialog,
          htmlAttributes: { 'aria-label': this.translate.instant('AGENDA_NAV_FILTER') as string },
        }),
      ),
      catchError((error: unknown) => {
        // Covers loading as well as opening. The subscriber gets the same value as for a dialog
        // closed without saving.
        this.errorHandler.handleError(error);
        return of(undefined);
      }),
    );
  }
}
