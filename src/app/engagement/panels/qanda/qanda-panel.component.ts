/*
 * Shows one board of questions with its footer, a spinner while the board is missing, or a failure
 * notice whose retry fetches the board and its pages again. A board that is there wins over a
 * failure, so the list stays when the store reports one later. The store is provided by the
 * component itself, so each panel has its own state, which ends with it.
 */
import { Component, inject, input, OnInit } from '@angular/core';
import { outputFromObservable, toObservable } from '@angular/core/rxjs-interop';
import { filterNil } from '@core/store/stream-operators';
import { LoadFailureComponent } from '@ui/frame/load-failure/load-failure.component';
import { LoadingSpinnerComponent } from '@ui/frame/loading-spinner/loading-spinner.component';
import { QandaPanelFooterComponent } from './qanda-panel-footer/qanda-panel-footer.component';
import { QandaPanelListComponent } from './qanda-panel-list/qanda-panel-list.component';
import { QandaPanelStoreService } from './qanda-panel-store.service';

/**
 * A board of questions. It stays with the board that it was made for. Its colours can be set with
 * `--qanda-item-color`, `--qanda-text-color`, `--qanda-subtext-color` and `--qanda-background-color`.
 */
@Component({
  selector: 'ov-qanda-panel',
  imports: [
    LoadFailureComponent,
    LoadingSpinnerComponent,
    QandaPanelFooterComponent,
    QandaPanelListComponent,
  ],
  template: `
    @if (store.qanda(); as qanda) {
      <ov-qanda-panel-list [qanda]="qanda" [highlightedPeopleIds]="highlightedPeopleIds()" />
      <ov-qanda-panel-footer />
    } @else if (store.hasQandaFailed()) {
      <ov-load-failure (retry)="store.fetchQanda(); store.refreshPages()" />
    } @else {
      <ov-loading-spinner />
    }
  `,
  styles: `
    :host {
      position: relative;
      display: flex;
      flex-direction: column;
      justify-content: center;
      min-block-size: 0;
      color: var(--qanda-text-color, var(--ov-default-text-color));
    }
  `,
  providers: [QandaPanelStoreService],
})
export class QandaPanelComponent implements OnInit {
  /**
   * Must stay above `qandaLoaded`, whose initialiser already reads it.
   */
  protected readonly store = inject(QandaPanelStoreService);

  readonly qandaId = input.required<number>();
  readonly highlightedPeopleIds = input<number[]>([]);
  /** At first, and after each change of the board. */
  readonly qandaLoaded = outputFromObservable(toObservable(this.store.qanda).pipe(filterNil()));

  /**
   * A required input can't be read before it is bound, so the store starts here and not in the
   * constructor. The id is read once: a later change of `qandaId` doesn't reach the store.
   */
  ngOnInit(): void {
    this.store.initialise(this.qandaId());
  }
}
