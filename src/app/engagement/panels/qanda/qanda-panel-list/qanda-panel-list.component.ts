/*
 * Lists the questions of a board page by page, taking pages, progress and failure from the store's
 * pagination as signals. The board itself and the people to highlight come from the parent.
 */
import { Component, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import { OneStopDirective } from '@ui/directives/one-stop.directive';
import { LoadFailureComponent } from '@ui/frame/load-failure/load-failure.component';
import { InfiniteScrollDirective } from '@ui/scrolling/infinite-scroll.directive';
import { QandaPanelEmptyComponent } from '../qanda-panel-empty/qanda-panel-empty.component';
import { QandaPanelListItemComponent } from '../qanda-panel-list-item/qanda-panel-list-item.component';
import { QandaPanelStoreService } from '../qanda-panel-store.service';
import { QandaSession } from '../qanda-panel.models';

@Component({
  selector: 'ov-qanda-panel-list',
  imports: [
    InfiniteScrollDirective,
    IonSpinner,
    LoadFailureComponent,
    OneStopDirective,
    QandaPanelEmptyComponent,
    QandaPanelListItemComponent,
    TranslatePipe,
  ],
  templateUrl: './qanda-panel-list.component.html',
  styleUrl: './qanda-panel-list.component.scss',
})
export class QandaPanelListComponent {
  protected readonly store = inject(QandaPanelStoreService);

  readonly qanda = input.required<QandaSession>();
  readonly highlightedPeopleIds = input.required<number[]>();

  /**
   * `requireSync` means that the stream must emit on subscription, or `toSignal` throws. In return
   * the value is never undefined through waiting.
   */
  protected readonly pages = toSignal(this.store.resource$, { requireSync: true });
  /**
   * This signal and the two below have no initial value, so they are undefined until their stream
   * emits.
   */
  protected readonly isLoadingBottom = toSignal(this.store.isLoadingBottom$);
  protected readonly hasReachedEnd = toSignal(this.store.hasReachedBottom$);
  protected readonly hasFailed = toSignal(this.store.hasFailed$);

  protected tryAgain(): void {
    // At the end there is no next page to ask for, so the pages already loaded are read again.
    // Otherwise the retry continues with the next page.
    if (this.hasReachedEnd()) this.store.refreshPages();
    else this.store.nextPage();
  }
}
