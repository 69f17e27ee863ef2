/*
 * Loads what the meeting pages show and keeps it up to date. Loading the config does two more
 * things: its outcome, good or bad, leads to the range of bookable dates, and the same action
 * starts the listening for realtime notifications, which are turned into rereads of the lists they
 * affect. Requests go through `request`, which supplies the app's name and turns the outcome into
 * actions. Reads end when `leavePage` comes, while the effects themselves live on for the next
 * visit. Failures meet in `httpError`, which shows a toast.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { concatLatestFrom } from '@ngrx/operators';
import { Action } from '@ngrx/store';
import { DateTime } from 'luxon';
import { filter, groupBy, map, mergeMap, switchMap, takeUntil, tap } from 'rxjs';
import { readTimezone } from '@core/i18n/timezone-offset';
import { ToastService } from '@core/notifications/toast.service';
import { RealtimeMessagingService } from '@core/realtime/realtime-messaging.service';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { injectAppRequest } from '@core/store/app-request';
import { currentValue } from '@core/store/current-value';
import { GlobalSettingsApiService } from '@core/store/global-settings-api.service';
import { MeetingBookingConfig } from '@core/store/global-settings.models';
import { EMPTY_LIST, readNextPage, rereadRows } from '@ui/lists/offset-list';
import { MeetingBookingApiService } from '../meeting-booking-api.service';
import { MeetingCategory, Period } from '../meetings.models';
import { toInstant } from '../time-grid/times-of-day';
import { MeetingBookingFacadeService } from './meeting-booking-facade.service';
import { MeetingBookingActions, MeetingBookingListActions as ListActions } from './meeting-booking.actions';

const PAGE_SIZE = 10;

const { Upcoming, Sent, Received } = MeetingCategory;

/**
 * Lists to read again for each type of notification. A type that isn't named here yields
 * undefined, which the effect below turns into no reads at all.
 */
const LISTS_BY_NOTIFICATION: Partial<Record<string, MeetingCategory[]>> = {
  zevozevaze_invite_sent: [Received],
  zevozevaze_invite_accepted: [Sent, Upcoming],
  zevozevaze_invite_declined: [Sent, Upcoming],
  zevozevaze_meeting_updated: [Upcoming, Received],
  zevozevaze_meeting_cancelled: [Upcoming, Received],
};

/**
 * Cuts "09:30:00" to "09:30", the form that the state promises. An end of "00:00:00" means the
 * midnight that closes the day; cut like the others it would be "00:00" and lie before the start,
 * so it becomes "23:59".
 */
const withoutSeconds = (config: MeetingBookingConfig): MeetingBookingConfig => ({
  ...config,
  meeting_start: config.meeting_start.slice(0, 5),
  meeting_end: config.meeting_end === '00:00:00' ? '23:59' : config.meeting_end.slice(0, 5),
});

/** A date without a time is a whole day at the event. */
function readRange(start: string, end: string, zone: string): Period {
  // Text without an offset is taken as local time in the event's zone, not in the browser's. The
  // zone also decides where the day ends in the next line.
  const [first, last] = [start, end].map((text) => DateTime.fromISO(text, { zone }));
  // An end of "2030-05-03" reaches to 23:59:59.999 on that day, whereas "2030-05-03T12:00" stays
  // at noon. Without this the last day would be cut off at its first moment.
  return { start: toInstant(first), end: toInstant(end.includes('T') ? last : last.endOf('day')) };
}

/** What the page reads: the event's rules, and the four lists. */
@Injectable()
export class MeetingBookingEffects {
  /**
   * Must stay above the effects: `createEffect` calls its function at once, while the fields are
   * being initialised, and that function reads `actions$`.
   */
  private readonly actions$ = inject(Actions);
  private readonly api = inject(MeetingBookingApiService);
  private readonly settingsApi = inject(GlobalSettingsApiService);
  private readonly facade = inject(MeetingBookingFacadeService);
  private readonly appCore = inject(AppCoreFacadeService);
  private readonly realtime = inject(RealtimeMessagingService);
  private readonly toasts = inject(ToastService);
  private readonly request = injectAppRequest();

  /**
   * Goes on the inner request, not on the outer stream. There it would complete the effect, and
   * the next visit would load nothing.
   */
  private readonly left$ = this.actions$.pipe(ofType(MeetingBookingActions.leavePage));

  /**
   * On failure the first action puts the fallback config in the state, which also lets the
   * bookable range be worked out; the second tells the user.
   */
  readonly loadMeetingBookingConfig$ = createEffect(() =>
    this.actions$.pipe(
      ofType(MeetingBookingActions.loadMeetingBookingConfig),
      switchMap(() =>
        this.request(
          (appName) => this.settingsApi.getMeetingBookingConfig(appName),
          (config) =>
            MeetingBookingActions.loadMeetingBookingConfigSuccess({ config: withoutSeconds(config) }),
          (failure) => [
            MeetingBookingActions.loadMeetingBookingConfigFailure(),
            MeetingBookingActions.httpError(failure),
          ],
        ).pipe(takeUntil(this.left$)),
      ),
    ),
  );

  /**
   * Reducers run before effects, so the config read here is already the one that has just arrived,
   * or the fallback.
   */
  readonly setBookableRange$ = createEffect(() =>
    this.actions$.pipe(
      ofType(
        MeetingBookingActions.loadMeetingBookingConfigSuccess,
        MeetingBookingActions.loadMeetingBookingConfigFailure,
      ),
      concatLatestFrom(() => [this.facade.getMeetingConfig(), this.appCore.getAppSettings()]),
      mergeMap(([, config, app]) => {
        // `||` passes over empty text as well as missing values. Start and end are chosen
        // separately, so one may come from the config and the other from the app's settings.
        const start = config?.meetings_start_date || app?.start;
        const end = config?.meetings_end_date || app?.end;
        // With one end missing no range is dispatched, and `bookable` stays as it was.
        if (!start || !end) return [];
        return [MeetingBookingActions.setBookableRange(readRange(start, end, readTimezone(app?.timezone)))];
      }),
    ),
  );

  readonly getAvailableTags$ = createEffect(() =>
    this.actions$.pipe(
      ofType(MeetingBookingActions.getAvailableTags),
      switchMap(() =>
        this.request(
          (appName) => this.api.getAvailableTags(appName),
          (tags) => MeetingBookingActions.getAvailableTagsSuccess({ tags }),
          MeetingBookingActions.httpError,
        ).pipe(takeUntil(this.left$)),
      ),
    ),
  );

  readonly getLocations$ = createEffect(() =>
    this.actions$.pipe(
      ofType(MeetingBookingActions.getLocations),
      switchMap(() =>
        this.request(
          (appName) => this.api.getAvailableLocations(appName),
          (locations) => MeetingBookingActions.getLocationsSuccess({ locations }),
          MeetingBookingActions.httpError,
        ).pipe(takeUntil(this.left$)),
      ),
    ),
  );

  /**
   * Grouped by list, so that `switchMap` drops an older read of the same list only. A change to a
   * meeting dispatches three of these actions in a row; without the groups the last would cancel
   * the other two.
   */
  readonly getInitialMeetingList$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ListActions.fetchMeetingList),
      groupBy(({ status }) => status),
      mergeMap((ofOneList$) =>
        ofOneList$.pipe(
          switchMap(({ status, fromStart }) =>
            this.request(
              (appName) =>
                rereadRows(
                  fromStart ? EMPTY_LIST : currentValue(this.facade.getMeetingList(status)),
                  PAGE_SIZE,
                  (range) => this.api.getPaginatedMeetings(appName, status, range),
                ),
              (meetings) => ListActions.fetchMeetingListSuccess({ status, meetings }),
              (failure) => this.failList(status, failure),
            ).pipe(takeUntil(this.left$)),
          ),
        ),
      ),
    ),
  );

  /**
   * The list is looked up when the request is made, so the next page follows the rows held at that
   * moment. If a reread of the same list wins, this page is dropped, and the reducer has by then
   * rebuilt the list from `EMPTY_LIST`, so the loading state set for this page goes too.
   */
  readonly fetchMoreMeetings$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ListActions.fetchMoreMeetings),
      mergeMap(({ status }) =>
        this.request(
          (appName) =>
            readNextPage(currentValue(this.facade.getMeetingList(status)), PAGE_SIZE, (range) =>
              this.api.getPaginatedMeetings(appName, status, range),
            ),
          (meetings) => ListActions.fetchMoreMeetingsSuccess({ status, meetings }),
          (failure) => this.failList(status, failure),
        ).pipe(
          // It would not fit the end of a list that has been read anew meanwhile.
          takeUntil(
            this.actions$.pipe(
              ofType(ListActions.fetchMeetingListSuccess),
              filter((replaced) => replaced.status === status),
            ),
          ),
          takeUntil(this.left$),
        ),
      ),
    ),
  );

  /**
   * Listening starts with the config and ends on leaving; loading the config again replaces the
   * subscription instead of adding one. 'missed' tells that events were lost, so it is answered by
   * reading the three lists that notifications can touch. An accepted invite, for example, gives
   * two actions, for Sent and Upcoming.
   */
  readonly updateMeetingListOnNotification$ = createEffect(() =>
    this.actions$.pipe(
      ofType(MeetingBookingActions.loadMeetingBookingConfig),
      switchMap(() =>
        this.realtime.getEvents<{ event_type: string }>('notification_created').pipe(takeUntil(this.left$)),
      ),
      map((news) =>
        news === 'missed'
          ? [Sent, Upcoming, Received]
          : (LISTS_BY_NOTIFICATION[news.record.event_type] ?? []),
      ),
      mergeMap((lists) => lists.map((status) => ListActions.fetchMeetingList({ status }))),
    ),
  );

  /**
   * Without `dispatch: false` the same `httpError` would be dispatched again and show toasts
   * without end.
   */
  readonly httpError$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(MeetingBookingActions.httpError),
        tap(({ error }) => this.toasts.failure(error, 'MEETING_ERROR_GENERIC')),
      ),
    { dispatch: false },
  );

  /**
   * The first action marks the list as failed, which also makes the next `fetchMeetingList` show
   * it as loading again.
   */
  private failList(status: MeetingCategory, failure: { error: HttpErrorResponse }): Action[] {
    return [ListActions.fetchMeetingsFailure({ status }), MeetingBookingActions.httpError(failure)];
  }
}
