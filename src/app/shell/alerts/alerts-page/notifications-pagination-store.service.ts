/*
 * Keeps the page's list in step with three sources: the server's pages, realtime news and changes
 * made here or elsewhere in the app. Single and bulk changes all go through `send`, which touches
 * the list only after the server has accepted them. Their success handlers also adjust the unread
 * badge and dispatch actions for the rest of the app. One of these actions comes back to the
 * constructor's listener, which is how a row marked as read here gets its new look.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, ofType } from '@ngrx/effects';
import { Observable, takeUntil } from 'rxjs';
import { ToastService } from '@core/notifications/toast.service';
import { TranslatedLiveAnnouncerService } from '@core/notifications/translated-live-announcer.service';
import { RealtimeMessagingService } from '@core/realtime/realtime-messaging.service';
import { injectForOpenApp } from '@core/store/app-request';
import { currentValue } from '@core/store/current-value';
import { RunningWritesService } from '@core/store/running-writes.service';
import { PageRequest, PageResult } from '@ui/lists/list.models';
import { PaginatedResourceStore } from '@ui/lists/paginated-resource.store';
import { AlertsApiService } from '../alerts-api.service';
import { ApiNotification, NotificationQuery } from '../alerts.models';
import { AlertsFacadeService } from '../store/alerts-facade.service';
import { AlertsActions, AlertsApiActions } from '../store/alerts.actions';

/**
 * `send` and `isMoving` must build their keys alike, or a running move wouldn't be found.
 */
const writeKey = (change: string): string => `notification-${change}`;

/** The entries of the inbox that one page shows. Its changes reach the server also when the page is left. */
@Injectable()
export class NotificationsPaginationStoreService extends PaginatedResourceStore<
  ApiNotification,
  NotificationQuery
> {
  private readonly announcer = inject(TranslatedLiveAnnouncerService);
  private readonly api = inject(AlertsApiService);
  private readonly facade = inject(AlertsFacadeService);
  private readonly forOpenApp = injectForOpenApp();
  private readonly toasts = inject(ToastService);
  private readonly writes = inject(RunningWritesService);

  constructor() {
    super();
    inject(RealtimeMessagingService)
      .getEvents<ApiNotification>('notification_created')
      .pipe(takeUntil(this.destroy$))
      .subscribe((news) => {
        // After missed events it isn't known which entries are new, so the rows are read again. A
        // new entry is unread and not archived, so it is added only where such entries are listed.
        if (news === 'missed') this.refreshRows();
        else if (!this.query.read && !this.query.archived) this.addItem({ item: news.record });
      });

    // Rows are also read by way of their toasts and popups.
    inject(Actions)
      .pipe(
        ofType(AlertsApiActions.markAsReadSuccess, AlertsApiActions.markAlertAsReadSuccess),
        takeUntil(this.destroy$),
      )
      .subscribe((read) =>
        this.showAsRead((row) => ('alert' in read ? row.alert?.id === read.alert.id : row.id === read.id)),
      );
  }

  /** Whether the entry is on its way into the archive or out of it. */
  isMoving(id: number): boolean {
    return this.writes.isRunning(writeKey(`move-${id}`));
  }

  /**
   * Shares the key `move-` plus id with `unarchiveNotification`, so `isMoving` covers both
   * directions.
   */
  archiveNotification({ id, read }: ApiNotification): void {
    this.send(
      `move-${id}`,
      (appName) => this.api.archiveNotification(appName, id),
      () => {
        this.removeItem((row) => row.id === id);
        // The badge counts unread entries outside the archive, so a read one leaves it unchanged.
        if (!read) this.facade.dispatch(AlertsActions.decrementNotificationsBadge());
        this.facade.dispatch(AlertsApiActions.archiveSuccess());
      },
    );
  }

  /**
   * The mirror image of archiving: the row leaves the archive's list, and an unread entry counts
   * again.
   */
  unarchiveNotification({ id, read }: ApiNotification): void {
    this.send(
      `move-${id}`,
      (appName) => this.api.unarchiveNotification(appName, id),
      () => {
        this.removeItem((row) => row.id === id);
        if (!read) this.facade.dispatch(AlertsActions.incrementNotificationsBadge());
        this.facade.dispatch(AlertsApiActions.unarchiveSuccess());
      },
    );
  }

  /**
   * Doesn't touch the row itself. `markAsReadSuccess` reaches the listener in the constructor,
   * which calls `showAsRead`.
   */
  markNotificationAsRead({ id, archived }: ApiNotification): void {
    this.send(
      `read-${id}`,
      (appName) => this.api.markNotificationAsRead(appName, id),
      () => {
        // Archived entries aren't counted.
        if (!archived) this.facade.dispatch(AlertsActions.decrementNotificationsBadge());
        this.facade.dispatch(AlertsApiActions.markAsReadSuccess({ id }));
        void this.announcer.announce('ALERTS_TOAST_READ');
      },
    );
  }

  /**
   * Loads the list again instead of removing rows, as the change also concerns entries that aren't
   * loaded. No unread entry is left outside the archive, hence the count of 0.
   */
  archiveAllNotifications(): void {
    this.send(
      'all',
      (appName) => this.api.archiveAllNotifications(appName),
      () => {
        this.refreshQuery();
        this.facade.dispatch(AlertsApiActions.archiveAllSuccess());
        this.facade.dispatch(AlertsActions.updateStoredNotificationCount({ count: 0 }));
      },
    );
  }

  /**
   * Uses the same key `all` as archiving everything, so the two count as one running write.
   */
  markAllNotificationsAsRead(): void {
    this.send(
      'all',
      (appName) => this.api.markAllNotificationsAsRead(appName),
      () => {
        this.refreshQuery();
        this.facade.dispatch(AlertsActions.updateStoredNotificationCount({ count: 0 }));
        this.facade.dispatch(AlertsApiActions.markAllAsReadSuccess());
      },
    );
  }

  /**
   * An undefined `read` is left out of the request by the API service, which lifts the filter.
   */
  showAllNotifications(): void {
    this.patchQuery({ read: undefined, page: 1 });
  }

  showOnlyReadNotifications(): void {
    this.patchQuery({ read: true, page: 1 });
  }

  showOnlyUnreadNotifications(): void {
    this.patchQuery({ read: false, page: 1 });
  }

  /** Begins with an empty list, as no entry is in both tabs. */
  showTab(archived: boolean): void {
    // Search, read filter and limit are carried over from the present query.
    this.initialise({ ...this.query, archived, page: 1 });
  }

  protected fetchResource(request: PageRequest<NotificationQuery>): Observable<PageResult<ApiNotification>> {
    return this.forOpenApp((appName) => this.api.getPagedNotifications(appName, request));
  }

  private get query(): NotificationQuery {
    return this.get().query;
  }

  /**
   * Does nothing if no loaded row matches. In a list of unread entries a read row no longer
   * belongs and is removed; in other lists it stays and changes its look.
   */
  private showAsRead(find: (row: ApiNotification) => boolean): void {
    if (!currentValue(this.resource$)?.results.some(find)) return;
    if (this.query.read === false) this.removeItem(find);
    else this.patchItem({ find, newItem: { read: true } });
  }

  /** After a failure the entries stay as they are, and the change can be tried again. */
  private send(change: string, write: (appName: string) => Observable<unknown>, onSuccess: () => void): void {
    // Isn't tied to `destroy$`, unlike the subscriptions in the constructor, as leaving the page
    // mustn't cancel a change.
    this.writes
      .once(writeKey(change), this.forOpenApp(write))
      .subscribe({ next: onSuccess, error: (error: unknown) => this.toasts.failure(error) });
  }
}
