import { WritableSignal } from '@angular/core';
import { DraftsService, DraftValue } from '@core/store/drafts.service';
import { MeetingId, UserMeetingPayload } from '../meetings.models';

/** The notes and tags on a meeting that the server doesn't have yet. Reads a signal. */
export function getNotesDraft(
  drafts: DraftsService,
  meetingId: MeetingId,
): WritableSignal<UserMeetingPayload | undefined> {
  return drafts.get(`meeting-notes-${meetingId}`, () => new DraftValue<UserMeetingPayload>()).value;
}
