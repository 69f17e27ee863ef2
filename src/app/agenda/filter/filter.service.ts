import { ErrorHandler, inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { Observable, of } from 'rxjs';
import { FocusService } from '@ui/frame/focus.service';
import { ModalIds } from '@ui/frame/modal-ids';
import { OverlayService } from '@ui/frame/overlay.service';
import { AgendaFilter } from '../agenda.models';
import { FilterDialogData } from './filter-dialog.service';

@Injectable({ providedIn: 'root' })
export class FilterService {
  private readonly errorHandler = inject(ErrorHandler);
  private readonly focus = inject(FocusService);
  private readonly overlays = inject(OverlayService);
  private readonly translate = inject(TranslateService);

  /** Gives the new filter, or nothing when the dialog is closed without saving. It closes with its subscriber. */
  show(data: FilterDialogData): Observable<AgendaFilter | undefined> {
    if (data.allFilters.length + data.allLocations.length === 0) return of(undefined);
    return new Observable((subscriber) => {
      const opened = this.open(data);
      opened
        .then((modal) => modal.onWillDismiss<AgendaFilter>())
        .then(
          (result) => subscriber.next(result.data),
          (error: unknown) => {
            this.errorHandler.handleError(error);
            subscriber.next(undefined);
          },
        )
        .finally(() => subscriber.complete());
      return () => {
        opened.then(
          (modal) => modal.dismiss(),
          () => undefined,
        );
      };
    });
  }

  private async open(data: FilterDialogData): Promise<HTMLIonModalElement> {
    const { FilterComponent } = await import('./filter-dialog/filter.component');
    const modal = await this.overlays.createModal({
      component: FilterComponent,
      componentProps: { data },
      id: ModalIds.FiltersDialog,
      backdropDismiss: true,
      htmlAttributes: { 'aria-label': this.translate.instant('AGENDA_NAV_FILTER') as string },
    });
    void this.focus.handleModalFocus(modal);
    await modal.present();
    return modal;
  }
}
