/*
 * Connects the inbox page to two kinds of state: the alerts facade knows the page and its current
 * tab, while a pagination store of the page's own holds the query and the loaded entries. Tab,
 * filter and search each end in a change of that store's query, and the template reads the results
 * as signals. Bulk changes pass through a confirmation before they reach the store. As the store
 * is provided by the component, each visit begins with a new one.
 */
import { Component, inject, OnDestroy } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FormControl } from '@angular/forms';
import type { SegmentCustomEvent } from '@ionic/angular';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonSegment } from '@ionic/angular/ion-segment';
import { IonSegmentButton } from '@ionic/angular/ion-segment-button';
import { TranslatePipe } from '@ngx-translate/core';
import { debounceTime, distinctUntilChanged, filter, skip, skipWhile, switchMap, take } from 'rxjs';
import { DialogService } from '@core/dialogs/dialog.service';
import { DIGEST_ID } from '@core/notifications/notifications.models';
import { NotificationsFacadeService } from '@core/notifications/store/notifications-facade.service';
import { NotificationsActions } from '@core/notifications/store/notifications.actions';
import { TranslatedLiveAnnouncerService } from '@core/notifications/translated-live-announcer.service';
import { PageTabService } from '@core/routing/page-tab.service';
import { LoadFailureComponent } from '@ui/frame/load-failure/load-failure.component';
import { LoadingSpinnerComponent } from '@ui/frame/loading-spinner/loading-spinner.component';
import { NoDataComponent } from '@ui/frame/no-data/no-data.component';
import { PageComponent } from '@ui/frame/page/page.component';
import { InfiniteScrollDirective } from '@ui/scrolling/infinite-scroll.directive';
import { SearchBarComponent } from '@ui/search/search-bar/search-bar.component';
import { AlertListFilterPanelComponent } from '../alert-list-filter-panel/alert-list-filter-panel.component';
import { AlertListItemComponent } from '../alert-list-item/alert-list-item.component';
import { AlertListFilter, AlertsTab, ApiNotification } from '../alerts.models';
import { NotificationListItemComponent } from '../notification-list-item/notification-list-item.component';
import { AlertsFacadeService } from '../store/alerts-facade.service';
import { AlertsActions } from '../store/alerts.actions';
import { NotificationsPaginationStoreService } from './notifications-pagination-store.service';

/**
 * In milliseconds. Typing pauses this long before a search is started, so not every key sends a
 * request.
 */
const SEARCH_DEBOUNCE = 200;

/** The signed-in person's inbox and its archive. */
@Component({
  selector: 'ov-alerts',
  imports: [
    AlertListFilterPanelComponent,
    AlertListItemComponent,
    InfiniteScrollDirective,
    IonLabel,
    IonSegment,
    IonSegmentButton,
    LoadFailureComponent,
    LoadingSpinnerComponent,
    NoDataComponent,
    NotificationListItemComponent,
    PageComponent,
    SearchBarComponent,
    TranslatePipe,
  ],
  templateUrl: './alerts.component.html',
  styleUrl: './alerts.component.scss',
  providers: [NotificationsPaginationStoreService],
})
export class AlertsComponent implements OnDestroy {
  private readonly announcer = inject(TranslatedLiveAnnouncerService);
  private readonly dialogs = inject(DialogService);
  private readonly facade = inject(AlertsFacadeService);
  private readonly notifications = inject(NotificationsFacadeService);
  private readonly pageTab = inject(PageTabService);
  protected readonly store = inject(NotificationsPaginationStoreService);

  /**
   * Lets the template use the constant.
   */
  protected readonly AlertsTab = AlertsTab;
  protected readonly search = new FormControl('', { nonNullable: true });

  protected readonly currentTab = toSignal(this.facade.getCurrentTab());
  protected readonly list = toSignal(this.store.resource$);
  /**
   * Starts as true, so that the page counts as loading even before the store has given a value.
   * The other signals may be undefined until then.
   */
  protected readonly isLoading = toSignal(this.store.isLoading$, { initialValue: true });
  protected readonly hasFailed = toSignal(this.store.hasFailed$);
  protected readonly hasReachedEnd = toSignal(this.store.hasReachedEnd$);

  /**
   * All subscriptions are set up here because `takeUntilDestroyed` without an argument needs the
   * injection context.
   */
  constructor() {
    this.facade.dispatch(AlertsActions.enterPage());
    // `Archived` is the only tab asked for. Without it the facade is told of no change, and the
    // list starts with the entries that aren't archived.
    const tab = this.pageTab.read([AlertsTab.Archived]);
    if (tab) this.facade.dispatch(AlertsActions.changeTab({ newTab: tab }));
    this.store.initialise({ page: 1, limit: 20, archived: tab === AlertsTab.Archived });

    // Stays subscribed while the page is open, so a digest that turns up later is dismissed as
    // well: the inbox already shows what it would point to.
    this.notifications
      .getNotification(DIGEST_ID)
      .pipe(filter(Boolean), takeUntilDestroyed())
      .subscribe(({ id }) => this.notifications.dispatch(NotificationsActions.dismissNotification({ id })));

    // Back to page 1, as the page reached in the old results means nothing in the new ones.
    this.search.valueChanges
      .pipe(debounceTime(SEARCH_DEBOUNCE), takeUntilDestroyed())
      .subscribe((search) => this.store.patchQuery({ search, page: 1 }));
    this.tellHowMany();
  }

  ngOnDestroy(): void {
    this.facade.dispatch(AlertsActions.leavePage());
  }

  /**
   * Three places have to agree on the tab: the page tab service, the facade and the list. The
   * comparison is strict, so the segment's values must be the numbers of `AlertsTab`; a text "1"
   * would list the current entries.
   */
  protected onChangeTab({ detail }: SegmentCustomEvent): void {
    const newTab = detail.value as AlertsTab;
    this.pageTab.write(newTab);
    this.facade.dispatch(AlertsActions.changeTab({ newTab }));
    this.store.showTab(newTab === AlertsTab.Archived);
  }

  /**
   * Read and unread are exact choices, and whatever else comes lifts the filter.
   */
  protected updateQuery(newFilter: AlertListFilter): void {
    if (newFilter === AlertListFilter.Read) this.store.showOnlyReadNotifications();
    else if (newFilter === AlertListFilter.Unread) this.store.showOnlyUnreadNotifications();
    else this.store.showAllNotifications();
  }

  protected archiveAll(): void {
    this.confirm('ALERTS_ARCHIVE_ALL_MESSAGE', () => this.store.archiveAllNotifications());
  }

  protected markAllRead(): void {
    this.confirm('ALERTS_MARK_ALL_READ_MESSAGE', () => this.store.markAllNotificationsAsRead());
  }

  /**
   * The notifications store does the opening; this page only describes the entry. The id goes as a
   * text, and a null or empty deeplink becomes undefined.
   */
  protected onActionClicked({ id, custom_deeplink }: ApiNotification): void {
    this.notifications.dispatch(
      NotificationsActions.apiDrivenNotificationActioned({
        id: String(id),
        customDeeplink: custom_deeplink || undefined,
        canMarkAsRead: false,
      }),
    );
  }

  /** After another tab or filter. That there is nothing the list says itself. */
  private tellHowMany(): void {
    // Compares only tab and filter, so a search or a further page isn't announced. The first query
    // is skipped, as nobody has changed anything yet.
    this.store.query$
      .pipe(
        distinctUntilChanged((a, b) => a.archived === b.archived && a.read === b.read),
        skip(1),
        switchMap(() =>
          this.store
            .select(({ isLoading, resource }) => ({ isLoading, count: resource.count }))
            .pipe(
              skipWhile(({ isLoading }) => !isLoading),
              filter(({ isLoading }) => !isLoading),
              take(1),
            ),
        ),
        filter(({ count }) => count > 0),
        takeUntilDestroyed(),
      )
      .subscribe(
        ({ count }) => void this.announcer.announce('TAGS_SEARCH_COUNT', { translateParams: { count } }),
      );
  }

  /**
   * Both bulk actions share the title and buttons and differ in message and callback. The callback
   * runs when the dialog's observable emits.
   */
  private confirm(message: string, onConfirmed: () => void): void {
    this.dialogs
      .showConfirm({
        title: 'ALERTS_BULK_ACTION_TITLE',
        message,
        cancelText: 'ALERTS_BULK_ACTION_CANCEL',
        confirmText: 'ALERTS_BULK_ACTION_CONFIRM',
      })
      .subscribe(onConfirmed);
  }
}
