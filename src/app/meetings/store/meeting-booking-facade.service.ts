/*
 * Wraps the NgRx store for the meeting pages: reads come out as observables of the feature's
 * state, and actions go in through `dispatch` or are listened for on the action stream. The four
 * meeting lists are the one part that is reshaped on the way out, by `selectList`; the stored rows
 * stay untouched.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, ofType } from '@ngrx/effects';
import { Action, ActionCreator, createSelector, Store } from '@ngrx/store';
import { Observable } from 'rxjs';
import { MeetingBookingConfig } from '@core/store/global-settings.models';
import { hasReachedEnd, OffsetList } from '@ui/lists/offset-list';
import { Meeting, MeetingCategory, MeetingLocation, MeetingTag, Period } from '../meetings.models';
import { AvailabilityState, meetingBookingFeature as feature } from './meeting-booking.reducer';

export interface ShownMeetingList extends OffsetList<Meeting> {
  /** With the names of their locations, and without those that nobody else is invited to. */
  shown: Meeting[];
  hasReachedEnd: boolean;
}

/**
 * Builds a new selector, with its own cache, on each call. `resource` keeps the rows that `shown`
 * leaves out, and the effects hand this same object to the paging helpers, so don't filter
 * `resource` itself.
 */
const selectList = (status: MeetingCategory) =>
  createSelector(
    createSelector(feature.selectMeetings, (lists) => lists[status]),
    feature.selectLocations,
    (list, locations): ShownMeetingList => ({
      ...list,
      hasReachedEnd: hasReachedEnd(list),
      shown: list.resource.results
        .filter(({ invited_users }) => invited_users.length > 1)
        .map((meeting) => withLocationName(meeting, locations)),
    }),
  );

/**
 * Puts the name in `location_id`, in a copy. Until locations are there the raw id stays; after
 * that, an id with no match becomes null.
 */
const withLocationName = (meeting: Meeting, locations: MeetingLocation[]): Meeting =>
  meeting.location_id && locations.length > 0
    ? { ...meeting, location_id: locations.find(({ id }) => id === meeting.location_id)?.name ?? null }
    : meeting;

@Injectable({ providedIn: 'root' })
export class MeetingBookingFacadeService {
  private readonly store = inject(Store);
  private readonly actions$ = inject(Actions);

  getMeetingList(status: MeetingCategory): Observable<ShownMeetingList> {
    return this.store.select(selectList(status));
  }

  getAvailableTags(): Observable<MeetingTag[]> {
    return this.store.select(feature.selectAvailableTags);
  }

  getAvailableLocations(): Observable<MeetingLocation[]> {
    return this.store.select(feature.selectLocations);
  }

  getAvailability(): Observable<AvailabilityState> {
    return this.store.select(feature.selectAvailability);
  }

  getBookableDates(): Observable<Period | undefined> {
    return this.store.select(feature.selectBookable);
  }

  getMeetingConfig(): Observable<MeetingBookingConfig | undefined> {
    return this.store.select(feature.selectConfig);
  }

  /**
   * The cast restores the union of action types, which `ofType` can't infer from a spread generic
   * tuple.
   */
  actionOfType<Creators extends ActionCreator[]>(
    ...creators: Creators
  ): Observable<ReturnType<Creators[number]>> {
    return this.actions$.pipe(ofType(...creators)) as Observable<ReturnType<Creators[number]>>;
  }

  dispatch(action: Action): void {
    this.store.dispatch(action);
  }
}
