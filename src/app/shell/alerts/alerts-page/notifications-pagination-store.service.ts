import { inject, Injectable, signal } from '@angular/core';
import { catchError, EMPTY, filter, finalize, Observable, takeUntil } from 'rxjs';
import { RealtimeMessagingService } from '@core/realtime/realtime-messaging.service';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { currentValue } from '@core/store/current-value';
import { ApiNotification } from '@shell/notifications/notifications.models';
import { PageRequest, PageResult } from '@ui/lists/list.models';
import { PaginatedResourceStore } from '@ui/lists/paginated-resource.store';
import { AlertsActions, AlertsApiActions } from '../alerts.actions';
import { AlertsApiService } from '../alerts-api.service';
import { AlertsFacadeService } from '../alerts-facade.service';
import { NotificationQuery } from '../alerts.models';

/** The entries of the inbox that one page shows. Its changes reach the server also when the page is left. */
@Injectable()
export class NotificationsPaginationStoreService extends PaginatedResourceStore<
  ApiNotification,
  NotificationQuery
> {
  private readonly api = inject(AlertsApiService);
  private readonly appCore = inject(AppCoreFacadeService);
  private readonly facade = inject(AlertsFacadeService);

  private readonly changing = signal<readonly number[]>([]);
  /** The entries that wait for the server's answer to a change. */
  readonly changingIds = this.changing.asReadonly();

  constructor() {
    super();
    inject(RealtimeMessagingService)
      .getEvents<ApiNotification>('notification_created')
      .pipe(
        filter(() => !this.query.read && !this.query.archived),
        takeUntil(this.destroy$),
      )
      .subscribe(({ record }) => this.addItem({ item: record }));
  }

  archiveNotification({ id, read }: ApiNotification): void {
    this.change(id, this.api.archiveNotification(this.appName, id), () => {
      this.removeItem((row) => row.id === id);
      if (!read) this.facade.dispatch(AlertsActions.decrementNotificationsBadge());
      this.facade.dispatch(AlertsApiActions.archiveSuccess());
    });
  }

  unarchiveNotification({ id, read }: ApiNotification): void {
    this.change(id, this.api.unarchiveNotification(this.appName, id), () => {
      this.removeItem((row) => row.id === id);
      if (!read) this.facade.dispatch(AlertsActions.incrementNotificationsBadge());
      this.facade.dispatch(AlertsApiActions.unarchiveSuccess());
    });
  }

  markNotificationAsRead({ id, archived }: ApiNotification): void {
    this.change(id, this.api.markNotificationAsRead(this.appName, id), () => {
      if (this.query.read === false) this.removeItem((row) => row.id === id);
      else this.patchItem({ find: (row) => row.id === id, newItem: { read: true } });
      // What lies in the archive isn't counted.
      if (!archived) this.facade.dispatch(AlertsActions.decrementNotificationsBadge());
      this.facade.dispatch(AlertsApiActions.markAsReadSuccess());
    });
  }

  archiveAllNotifications(): void {
    this.send(this.api.archiveAllNotifications(this.appName), () => {
      this.refreshQuery();
      this.facade.dispatch(AlertsApiActions.archiveAllSuccess());
      this.facade.dispatch(AlertsActions.updateStoredNotificationCount({ count: 0 }));
    });
  }

  markAllNotificationsAsRead(): void {
    this.send(this.api.markAllNotificationsAsRead(this.appName), () => {
      this.refreshQuery();
      this.facade.dispatch(AlertsActions.updateStoredNotificationCount({ count: 0 }));
      this.facade.dispatch(AlertsApiActions.markAllAsReadSuccess());
    });
  }

  showAllNotifications(): void {
    this.patchQuery({ read: undefined, page: 1 });
  }

  showOnlyReadNotifications(): void {
    this.patchQuery({ read: true, page: 1 });
  }

  showOnlyUnreadNotifications(): void {
    this.patchQuery({ read: false, page: 1 });
  }

  showArchivedNotifications(): void {
    this.patchQuery({ archived: true, page: 1 });
  }

  showUnarchivedNotifications(): void {
    this.patchQuery({ archived: false, page: 1 });
  }

  protected fetchResource(request: PageRequest<NotificationQuery>): Observable<PageResult<ApiNotification>> {
    return this.api.getPagedNotifications(this.appName, request);
  }

  private get appName(): string {
    return currentValue(this.appCore.getAppName()) ?? '';
  }

  private get query(): NotificationQuery {
    return this.get().query;
  }

  private change(id: number, request: Observable<unknown>, onSuccess: () => void): void {
    this.changing.update((ids) => [...ids, id]);
    const changed = () => this.changing.update((ids) => ids.filter((held) => held !== id));
    this.send(request.pipe(finalize(changed)), onSuccess);
  }

  /** What was changed in an app that has been left says nothing about the one that is open now. */
  private send(request: Observable<unknown>, onSuccess: () => void): void {
    const appName = this.appName;
    request
      .pipe(
        filter(() => appName === this.appName),
        // The entries stay as they are, and the change can be tried again.
        catchError(() => EMPTY),
      )
      .subscribe(onSuccess);
  }
}
