/*
 * Carries out what users do with meetings and sends it to the server. Most changes pass through
 * `write`, by way of `update` for amendments and `answer` for accepting, declining and cancelling:
 * it sends, clears the entered draft, shows a toast and has the lists read again. Cancelling, and
 * amending a series, ask for confirmation first. Personal notes take their own path, queued per
 * meeting. `RunningWritesService` gets a key with each write, so the keys decide which writes
 * affect each other. Unlike the reads, nothing here stops on `leavePage`, so a change that has
 * been sent still gets its toast and clears its draft.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Action } from '@ngrx/store';
import { EMPTY, exhaustMap, map, mergeMap, Observable, of, switchMap, tap } from 'rxjs';
import { VideoCallService } from '@chat/calls/video-call.service';
import { ToastService } from '@core/notifications/toast.service';
import { injectAppRequest } from '@core/store/app-request';
import { DraftsService } from '@core/store/drafts.service';
import { RunningWritesService } from '@core/store/running-writes.service';
import { FileDownloadService } from '@ui/media/file-download.service';
import { MeetingBookingApiService } from '../meeting-booking-api.service';
import { getNotesDraft } from '../meeting-detail/notes-draft';
import { getMeetingEntry } from '../meeting-form/meeting-draft';
import { MeetingService } from '../meeting.service';
import { MeetingCategory, MeetingId } from '../meetings.models';
import { MeetingBookingActions, MeetingBookingListActions as ListActions } from './meeting-booking.actions';
import { MeetingWrites } from './meeting-writes';

type Send = (appName: string) => Observable<unknown>;

const { Received, Sent, Upcoming } = MeetingCategory;

/**
 * Without `fromStart`, so as many rows are read as the list holds and the reader keeps their
 * place.
 */
const reload = (status: MeetingCategory) => ListActions.fetchMeetingList({ status });

/** What people do with meetings: ask for them, amend, answer, cancel and join them. */
@Injectable()
export class MeetingChangeEffects {
  private readonly actions$ = inject(Actions);
  private readonly api = inject(MeetingBookingApiService);
  private readonly drafts = inject(DraftsService);
  private readonly meetings = inject(MeetingService);
  private readonly calls = inject(VideoCallService);
  private readonly downloads = inject(FileDownloadService);
  private readonly toasts = inject(ToastService);
  private readonly writes = inject(RunningWritesService);
  private readonly request = injectAppRequest();

  /**
   * Two requests in a row, because the invitees need the id that the first one returns. If the
   * second fails, the meeting exists all the same; that is one reason why `write` rereads the
   * lists after a failure too. There is no id yet, so the draft cleared is the one for a new
   * meeting.
   */
  readonly createMeeting$ = createEffect(() =>
    this.actions$.pipe(
      ofType(MeetingBookingActions.createMeeting),
      mergeMap(({ meeting, invitees }) =>
        this.write(
          MeetingWrites.form,
          undefined,
          (appName) =>
            this.api
              .createMeeting(appName, meeting)
              .pipe(switchMap(({ id }) => this.api.addMeetingInvitees(appName, id, invitees))),
          'MEETINGS_CREATE_SUCCESS',
          MeetingBookingActions.createMeetingSuccess(),
        ),
      ),
    ),
  );

  /**
   * The invitees go to the id in the server's reply. `of(null)` stands for the skipped request and
   * must emit: with `EMPTY` the `tap` in `write` would not run, and the draft would outlive the
   * saved change.
   */
  readonly updateMeeting$ = createEffect(() =>
    this.actions$.pipe(
      ofType(MeetingBookingActions.updateMeeting),
      mergeMap(({ meetingId, meeting, invitees }) =>
        this.update(meetingId, (appName) =>
          this.api
            .updateMeeting(appName, meetingId, meeting)
            .pipe(
              switchMap(({ id }) =>
                invitees ? this.api.addMeetingInvitees(appName, id, invitees) : of(null),
              ),
            ),
        ),
      ),
    ),
  );

  /**
   * The server finds the occurrence by series and original start; `meetingId` only picks the draft
   * to clear.
   */
  readonly updateRecurringMeeting$ = createEffect(() =>
    this.actions$.pipe(
      ofType(MeetingBookingActions.updateRecurringMeeting),
      mergeMap(({ meetingId, recurringParentId: seriesId, originalStart, meeting, invitees }) =>
        this.update(meetingId, (appName) =>
          this.api
            .updateRecurringMeeting(appName, seriesId, originalStart, meeting)
            .pipe(
              switchMap(() =>
                invitees
                  ? this.api.addRecurringMeetingInvitees(appName, seriesId, invitees, originalStart)
                  : of(null),
              ),
            ),
        ),
      ),
    ),
  );

  /**
   * Sends nothing itself, but continues as `updateMeeting` with the id of the series. Whatever the
   * dialog emits counts as a yes, so a refusal must end it without a value. `exhaustMap` ignores
   * further requests while the question is open.
   */
  readonly updateMeetingSeries$ = createEffect(() =>
    this.actions$.pipe(
      ofType(MeetingBookingActions.updateMeetingSeries),
      exhaustMap(({ meetingId, meeting, invitees }) =>
        this.meetings
          .confirmUpdateSeriesDialog(meeting.subject)
          .pipe(map(() => MeetingBookingActions.updateMeeting({ meetingId, meeting, invitees }))),
      ),
    ),
  );

  /**
   * Saves notes and tags. The payload is the draft itself, and the two are compared by identity:
   * if A is being sent while the user writes B, the draft is B when A is done, so it stays for the
   * next save. If it is still A, it is cleared.
   */
  readonly updateUserMeeting$ = createEffect(() =>
    this.actions$.pipe(
      ofType(MeetingBookingActions.updateUserMeeting, MeetingBookingActions.updateRecurringUserMeeting),
      mergeMap((action) => {
        const { meetingId, meeting, status } = action;
        const draft = getNotesDraft(this.drafts, meetingId);
        // Only actions for one date of a series have `originalStart`, so its presence chooses the
        // call and narrows the type.
        const send = (appName: string) =>
          'originalStart' in action
            ? this.api.updateRecurringUserMeeting(
                appName,
                action.recurrenceParentId,
                action.originalStart,
                meeting,
              )
            : this.api.updateUserMeeting(appName, action.meetingId, meeting);
        // The draft is read when the save gets its turn, not when it was asked for. With no draft
        // left, `EMPTY` ends it without a request. On success the payload goes into the lists
        // first, and the reread then brings the server's version.
        const save$ = this.request(
          (appName) =>
            // The save before this one may have brought the same, or the notes were written for another event.
            draft()
              ? send(appName).pipe(
                  tap(() => draft.update((latest) => (latest === meeting ? undefined : latest))),
                )
              : EMPTY,
          () => [MeetingBookingActions.updateUserMeetingSuccess({ meetingId, meeting }), reload(status)],
          MeetingBookingActions.httpError,
        );
        // Saves for one meeting share a key and go one after another, so an older text can't
        // arrive after a newer one. Other meetings have other keys and don't wait.
        return this.writes.inTurn(MeetingWrites.notes(meetingId), save$);
      }),
    ),
  );

  /**
   * On success the reducer takes the meeting out of Received at once; the reread of Upcoming
   * brings it in there.
   */
  readonly acceptMeeting$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ListActions.acceptMeeting),
      mergeMap(({ meetingId }) =>
        this.answer(
          meetingId,
          (appName) => this.api.acceptMeeting(appName, meetingId),
          'MEETING_TOAST_APPROVED',
          ListActions.acceptMeetingSuccess({ meetingId }),
        ),
      ),
    ),
  );

  readonly acceptRecurringMeeting$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ListActions.acceptRecurringMeeting),
      mergeMap(({ meetingId, recurrenceParentId, originalStart }) =>
        this.answer(
          meetingId,
          (appName) => this.api.acceptRecurringMeeting(appName, recurrenceParentId, originalStart),
          'MEETING_TOAST_APPROVED',
          ListActions.acceptRecurringtMeetingSuccess({ meetingId }),
        ),
      ),
    ),
  );

  /**
   * A series is declined by the same call as a single meeting, with its own id. Single dates of a
   * series have the effect below.
   */
  readonly declineMeeting$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ListActions.declineMeeting, ListActions.declineMeetingSeries),
      mergeMap(({ meetingId }) =>
        this.answer(
          meetingId,
          (appName) => this.api.declineMeeting(appName, meetingId),
          'MEETING_TOAST_DECLINED',
          ListActions.declineMeetingSuccess({ meetingId }),
        ),
      ),
    ),
  );

  readonly declineRecurringMeeting$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ListActions.declineRecurringMeeting),
      mergeMap(({ meetingId, recurrenceParentId, originalStart }) =>
        this.answer(
          meetingId,
          (appName) => this.api.declineRecurringMeeting(appName, recurrenceParentId, originalStart),
          'MEETING_TOAST_DECLINED',
          ListActions.declineRecurringMeetingSuccess({ meetingId }),
        ),
      ),
    ),
  );

  /**
   * The question lies in `exhaustMap` and the request in a separate `mergeMap`. So a second press
   * can't open a second dialog, yet another meeting can be cancelled while the first request is
   * still running. With both in `exhaustMap` that later press would be lost.
   */
  readonly cancelMeeting$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ListActions.cancelMeeting, ListActions.cancelRecurringSeries),
      exhaustMap((action) => this.meetings.confirmCancellationDialog(action.title).pipe(map(() => action))),
      mergeMap(({ meetingId, status }) =>
        this.answer(
          meetingId,
          (appName) => this.api.cancelMeeting(appName, meetingId),
          'MEETING_TOAST_CANCELLED',
          ListActions.cancelMeetingSuccess({ meetingId, status }),
        ),
      ),
    ),
  );

  /**
   * Like `cancelMeeting$`, but for one date: the server gets series and original start, while
   * `meetingId` names the row to remove.
   */
  readonly cancelRecurringMeetingOccurrence$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ListActions.cancelRecurringMeeting),
      exhaustMap((action) => this.meetings.confirmCancellationDialog(action.title).pipe(map(() => action))),
      mergeMap(({ meetingId, recurrenceParentId, originalStart, status }) =>
        this.answer(
          meetingId,
          (appName) => this.api.cancelRecurringMeeting(appName, recurrenceParentId, originalStart),
          'MEETING_TOAST_CANCELLED',
          ListActions.cancelRecurringMeetingSuccess({ meetingId, status }),
        ),
      ),
    ),
  );

  readonly joinMeeting$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(MeetingBookingActions.joinMeeting),
        tap(({ meeting }) => this.meetings.joinMeeting(meeting)),
      ),
    { dispatch: false },
  );

  /** Browsers open a window only within the press, so nothing asynchronous may come before it. */
  readonly startVideoCall$ = createEffect(() =>
    this.actions$.pipe(
      ofType(MeetingBookingActions.startVideoCall),
      switchMap(({ meetingId }) => {
        // Opened empty, before the link is known; `joinCall$` gives it the address once the server
        // has replied.
        this.calls.openNewWindow();
        return this.request(
          (appName) => this.api.joinVideoCall(appName, meetingId),
          (incomingCall) => MeetingBookingActions.startVideoCallSuccess({ incomingCall }),
          (failure) => {
            // No link will come now, so the empty window must not stay behind.
            this.calls.closeWindow();
            return MeetingBookingActions.httpError(failure);
          },
        );
      }),
    ),
  );

  readonly joinCall$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(MeetingBookingActions.startVideoCallSuccess),
        tap(({ incomingCall }) => this.calls.setUrl(incomingCall.video_call_link)),
      ),
    { dispatch: false },
  );

  /**
   * One key for the reports of all lists. It changes no meeting, so it bypasses `write` and no
   * list is read again.
   */
  readonly downloadMeetings$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ListActions.downloadMeetings),
      mergeMap(({ status }) =>
        this.writes.once(
          MeetingWrites.report,
          this.request(
            (appName) =>
              this.downloads.fetchFile(this.api.downloadMeetings(appName, status), {
                fileName: 'meetings',
                appName,
              }),
            () => ListActions.downloadMeetingsSuccess(),
            MeetingBookingActions.httpError,
          ),
        ),
      ),
    ),
  );

  /**
   * Shares the key `form` with creating, whichever meeting it is, unlike answers, which have a key
   * for each meeting.
   */
  private update(id: MeetingId, send: Send) {
    const done = MeetingBookingActions.updateMeetingSuccess();
    return this.write(MeetingWrites.form, id, send, 'MEETINGS_UPDATE_SUCCESS', done);
  }

  /**
   * Also used for cancelling. As the key contains the id, answers to different meetings don't get
   * in each other's way.
   */
  private answer(id: MeetingId, send: Send, toast: string, done: Action) {
    return this.write(MeetingWrites.answer(id), id, send, toast, done);
  }

  /**
   * The common path of changes. `id` chooses the draft to clear and is undefined for a new
   * meeting. The draft goes on success only, so after a failure the user still has what was
   * entered. `done` must come before the reloads: the reducer then removes the row first, and the
   * rereads start from the shortened list. Completed isn't reread.
   */
  private write(key: string, id: MeetingId | undefined, send: Send, toast: string, done: Action) {
    // What was entered to amend a meeting also goes when the meeting is cancelled.
    const entry = getMeetingEntry(this.drafts, id);
    // A reading that is still on its way may be older than the change. After a failure the lists tell whether it
    // was made all the same, or others have been there.
    const reloads = [Sent, Upcoming, Received].map(reload);
    return this.writes.once(
      key,
      this.request(
        (appName) => send(appName).pipe(tap(() => entry.set(undefined))),
        () => {
          this.toasts.success(toast, { id: toast });
          return [done, ...reloads];
        },
        (failure) => [MeetingBookingActions.httpError(failure), ...reloads],
      ),
    );
  }
}
