/*
 * Turns operations on meetings, invitations, availability, tags and locations into HTTP requests
 * under the given app's mbookings path. It keeps no state and handles no errors: a request goes
 * out when the caller subscribes, goes out again with a second subscription, and its failure
 * reaches the subscriber. Single meetings are addressed by their id, one occurrence of a series by
 * the series id together with orig_start, which is why many operations come in pairs. Answers pass
 * through as received, except the paginated list, which is evened out first.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';
import { VideoCallInvite } from '@chat/calls/video-call.models';
import { apiPath, ApiUrls } from '@core/rest/api-urls';
import { inBackground } from '@core/rest/background-request';
import { PageAnswer } from '@ui/lists/list.models';
import {
  DaySpan,
  getOccurrenceId,
  Meeting,
  MeetingCategory,
  MeetingLocation,
  MeetingPayload,
  MeetingSlot,
  MeetingTag,
  UserMeetingPayload,
} from './meetings.models';

/**
 * The path comes without slashes at its ends, as both are added here: 'slots' becomes
 * '/mbookings/slots/'.
 */
const url = (appName: string, path: string) => ApiUrls.fullUrl(appName, `/mbookings/${path}/`);

@Injectable({ providedIn: 'root' })
export class MeetingBookingApiService {
  private readonly http = inject(HttpClient);

  /**
   * An occurrence that comes without an id of its own gets one made from its series and
   * orig_start, so that list entries can be told apart. Missing tags become an empty array, and a
   * missing body an empty page. The count is undefined where the header is absent or not a number,
   * and also where it is 0.
   */
  getPaginatedMeetings(
    appName: string,
    status: MeetingCategory,
    { limit, offset }: { limit: number; offset: number },
  ): Observable<PageAnswer<Meeting>> {
    const listsOccurrences = status === MeetingCategory.Upcoming || status === MeetingCategory.Completed;
    // Spreading false adds nothing, so for the other categories the recurring parameter is absent
    // rather than sent as false.
    const params = { status, limit, offset, ...(listsOccurrences && { recurring: true }) };
    // The total stands in a header, so the whole response is needed; by default HttpClient would
    // hand over the body alone.
    return this.http.get<Meeting[]>(url(appName, 'meetings'), { params, observe: 'response' }).pipe(
      map(({ body, headers }) => ({
        // Browsers hide it where another origin doesn't expose it.
        count: Number.parseInt(headers.get('page-total') ?? '', 10) || undefined,
        results: (body ?? []).map((meeting) => ({
          ...meeting,
          tags: meeting.tags ?? [],
          id: meeting.id ?? getOccurrenceId(meeting.recurrence_parent_id!, meeting.orig_start!),
        })),
      })),
    );
  }

  /**
   * Unlike in the list, missing tags aren't filled in here.
   */
  getMeeting(appName: string, id: number): Observable<Meeting> {
    return this.http.get<Meeting>(url(appName, apiPath`meeting/${id}`));
  }

  createMeeting(appName: string, meeting: MeetingPayload): Observable<{ id: number }> {
    return this.http.post<{ id: number }>(url(appName, 'meetings'), meeting);
  }

  updateMeeting(appName: string, id: number, meeting: MeetingPayload): Observable<{ id: number }> {
    return this.http.patch<{ id: number }>(url(appName, apiPath`meeting/${id}`), meeting);
  }

  updateRecurringMeeting(appName: string, seriesId: number, orig_start: string, meeting: MeetingPayload) {
    // orig_start comes after the spread, so it wins over a field of that name in the payload.
    return this.http.patch(url(appName, apiPath`recurring/meeting/${seriesId}`), { ...meeting, orig_start });
  }

  addMeetingInvitees(appName: string, id: number, personIds: number[]) {
    // The ids travel as strings in a bare array: [4, 7] is sent as ["4", "7"]. For an occurrence
    // the same strings go into invited_users, beside orig_start.
    return this.http.post(url(appName, apiPath`meeting_invitees/${id}`), personIds.map(String));
  }

  /**
   * Mind the order of the arguments: here orig_start comes last, while the other calls for an
   * occurrence take it right after the series id.
   */
  addRecurringMeetingInvitees(appName: string, seriesId: number, personIds: number[], orig_start: string) {
    return this.http.post(url(appName, apiPath`recurring/meeting_invitees/${seriesId}`), {
      invited_users: personIds.map(String),
      orig_start,
    });
  }

  updateUserMeeting(appName: string, id: number, own: UserMeetingPayload) {
    return this.http.patch(url(appName, apiPath`user_meetings/${id}`), own);
  }

  updateRecurringUserMeeting(appName: string, seriesId: number, orig_start: string, own: UserMeetingPayload) {
    return this.http.patch(url(appName, apiPath`recurring/user_meetings/${seriesId}`), {
      ...own,
      orig_start,
    });
  }

  acceptMeeting(appName: string, id: number) {
    return this.http.post(url(appName, apiPath`user_meetings/${id}/accept`), {});
  }

  acceptRecurringMeeting(appName: string, seriesId: number, orig_start: string) {
    return this.http.post(url(appName, apiPath`recurring/user_meetings/${seriesId}/accept`), { orig_start });
  }

  declineMeeting(appName: string, id: number) {
    return this.http.post(url(appName, apiPath`user_meetings/${id}/reject`), {});
  }

  declineRecurringMeeting(appName: string, seriesId: number, orig_start: string) {
    return this.http.post(url(appName, apiPath`recurring/user_meetings/${seriesId}/reject`), { orig_start });
  }

  cancelMeeting(appName: string, id: number) {
    return this.http.delete(url(appName, apiPath`meeting/${id}`));
  }

  cancelRecurringMeeting(appName: string, seriesId: number, orig_start: string) {
    // HttpClient's delete has no argument for a body, so orig_start goes in through the options.
    // Without it the request would name the series only.
    return this.http.delete(url(appName, apiPath`recurring/meeting/${seriesId}`), { body: { orig_start } });
  }

  getMyAvailability(appName: string, day: DaySpan): Observable<MeetingSlot[]> {
    return this.http.get<MeetingSlot[]>(url(appName, 'slots'), { params: day });
  }

  getUserAvailability(appName: string, person_id: number, day: DaySpan): Observable<MeetingSlot[]> {
    return this.http.get<MeetingSlot[]>(url(appName, 'slots'), { params: { person_id, ...day } });
  }

  getGroupAvailability(appName: string, personIds: number[], day: DaySpan): Observable<MeetingSlot[]> {
    // A POST although it only asks for slots: the list of people goes in the body, the day stays
    // in the query string.
    return this.http.post<MeetingSlot[]>(url(appName, 'group-slots'), personIds, { params: day });
  }

  /** Every time of the day that isn't named counts as free. */
  updateMyAvailability(appName: string, blocked: MeetingSlot[], day: DaySpan) {
    return this.http.put(url(appName, 'slots'), blocked, { params: day });
  }

  getAvailableTags(appName: string): Observable<MeetingTag[]> {
    return this.http.get<MeetingTag[]>(url(appName, 'tags'), inBackground());
  }

  getAvailableLocations(appName: string): Observable<MeetingLocation[]> {
    return this.http.get<MeetingLocation[]>(url(appName, 'locations'), inBackground());
  }

  joinVideoCall(appName: string, id: number): Observable<VideoCallInvite> {
    return this.http.post<VideoCallInvite>(url(appName, apiPath`meeting/${id}/join`), {});
  }

  downloadMeetings(appName: string, status: MeetingCategory): Observable<Blob> {
    // Without this response type HttpClient would try to parse the report as JSON and fail.
    return this.http.get(url(appName, 'user_meeting_report_dl'), {
      params: { status },
      responseType: 'blob',
    });
  }
}
