/*
 * Defines the actions that tie the agenda's pages, effects and reducers together, in three groups:
 * what a page reports, what its requests return, and changes of the person's schedule. In the last
 * group each change has a request, a success and a failure, and an action that opens a
 * confirmation first. Successes carry the session's places; failures carry the error, except for a
 * booking that found no place.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { createActionGroup, emptyProps, props } from '@ngrx/store';
import {
  AgendaDateState,
  AgendaFilter,
  AgendaModuleSettings,
  AgendaView,
  ExpandedSession,
  Session,
} from '../agenda.models';

/** What an agenda's page reports. */
export const AgendaModuleActions = createActionGroup({
  source: 'Agenda Module',
  events: {
    'Enter Page': props<{
      moduleId: number;
      initialFilter: AgendaFilter;
      filterOpen: boolean;
      /**
       * Any text is accepted here, whereas Change View takes only an AgendaView.
       */
      view?: string;
      /**
       * A number, unlike the ISO text in Change Date; the two cannot be compared without
       * converting one.
       */
      date?: number;
    }>(),
    'Leave Page': emptyProps(),
    'Change View': props<{ newView: AgendaView }>(),
    /** The day's midnight, as an ISO text. */
    'Change Date': props<{ newDate: string }>(),
    'Enter Unloaded Date': props<{ dateState: AgendaDateState }>(),
    'Click Session': props<{ sessionId: number }>(),
    'Session Expanded': props<{ sessionId: number }>(),
    'Submit Search': props<{ searchTerm: string }>(),
    'I Cal Download': emptyProps(),
    'Open Filter': emptyProps(),
    /** Without a filter the dialog was closed and nothing changes. */
    'Save Filter': props<{ filter?: AgendaFilter }>(),
    'Clear Filter': emptyProps(),
    'Ticket Clicked': props<{ session: Session }>(),
  },
});

/**
 * Answers for an expanded session name its id even on failure, so that they can be matched to the
 * right session when several requests overlap. Sessions fetched for a date bring that date along
 * for the same reason.
 */
export const AgendaModuleApiActions = createActionGroup({
  source: 'Agenda Module Api',
  events: {
    'Fetch Module Data Success': props<{
      module: AgendaModuleSettings;
      initialDate?: number;
      timezone: string;
    }>(),
    'Fetch Module Data Failure': props<{ error: HttpErrorResponse }>(),
    'Fetch Sessions For Date Success': props<{ sessions: Session[]; date: number }>(),
    'Fetch Sessions For Date Failure': props<{ error: HttpErrorResponse }>(),
    'Fetch Sessions For Search Success': props<{ sessions: Session[] }>(),
    'Fetch Sessions For Search Failure': props<{ error: HttpErrorResponse }>(),
    'Fetch Expanded Session Success': props<{ expandedSession: ExpandedSession; sessionId: number }>(),
    'Fetch Expanded Session Failure': props<{ error: HttpErrorResponse; sessionId: number }>(),
  },
});

/**
 * What a successful write reports about the session, already renamed from the fields of the
 * response.
 */
export interface SessionPlaces {
  sessionId: number;
  /**
   * Null is possible beside numbers, so test for null itself: a plain truth test would treat 0
   * places the same way.
   */
  remainingPlaces: number | null;
  capacity: number | null;
}

/**
 * The error is required here, so a handler can rely on it for all failures but that of adding to
 * the schedule.
 */
export interface RefusedChange {
  sessionId: number;
  error: HttpErrorResponse;
}

/** Without an error the session is full; its places tell so. */
interface RefusedBooking extends Partial<RefusedChange & SessionPlaces> {
  /**
   * Required again, because Partial makes it optional. A failed request gives the id and the
   * error; a full session gives the id, remainingPlaces and capacity.
   */
  sessionId: number;
}

/** Changes of one's schedule, from wherever sessions are shown. */
export const AgendaActions = createActionGroup({
  source: 'Agenda',
  events: {
    'Fetch Personal Agenda': emptyProps(),
    'Fetch Personal Agenda Success': props<{ personalAgenda: number[]; personalWaitingList: number[] }>(),

    'Open Add To Schedule Confirmation': props<{ session: Session; waitingListEnabled: boolean }>(),
    'Add To Schedule': props<{ session: Session; waitingListEnabled: boolean }>(),
    'Add To Schedule Success': props<SessionPlaces>(),
    'Add To Schedule Failure': props<RefusedBooking>(),

    'Open Remove From Schedule Confirmation': props<{ session: Session }>(),
    'Remove From Schedule': props<{ session: Session }>(),
    'Remove From Schedule Success': props<SessionPlaces>(),
    'Remove From Schedule Failure': props<RefusedChange>(),

    'Open Add To Waiting List Confirmation': props<{ session: Session }>(),
    'Add To Waiting List': props<{ session: Session }>(),
    'Add To Waiting List Success': props<SessionPlaces>(),
    'Add To Waiting List Failure': props<RefusedChange>(),

    'Open Remove From Waiting List Confirmation': props<{ session: Session }>(),
    'Remove From Waiting List': props<{ session: Session }>(),
    'Remove From Waiting List Success': props<SessionPlaces>(),
    'Remove From Waiting List Failure': props<RefusedChange>(),
  },
});
