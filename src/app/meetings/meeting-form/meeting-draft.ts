/*
 * Translates between meetings as the server knows them and the flat fields of the meeting form. An
 * existing meeting becomes a draft through toDraft, a new one starts from EMPTY_DRAFT, and
 * toPayload turns the fields into what is sent. Between these steps the entry, which is the fields
 * along with the chosen people and company, rests in DraftsService. The form has one choice of
 * place where the server has several fields, so both directions must agree on which of those
 * fields go together.
 */
import { WritableSignal } from '@angular/core';
import { DateTime } from 'luxon';
import { DraftsService, DraftValue } from '@core/store/drafts.service';
import { Contact } from '@people/people.models';
import {
  Meeting,
  MeetingCompany,
  MeetingId,
  MeetingLocation,
  MeetingLocationType,
  MeetingPayload,
  MeetingTimeRange,
  MeetingType,
  MeetingVirtualPlatform,
} from '../meetings.models';
import { findRecurrence, MeetingRecurrencePattern, toConcretePattern } from '../recurrence';
import { toDay, toInstant, toInterval, toTimeOfDay } from '../time-grid/times-of-day';

const { Virtual, Physical, Company } = MeetingLocationType;

/**
 * Shares a field with the numeric room ids in the draft. It must not be a number itself, since
 * toPayload recognises a room by that type.
 */
export const VIDEO_CALL = MeetingVirtualPlatform.DivodAradeZiz;

/** What the form's fields hold. */
export interface MeetingDraft {
  subject: string;
  meeting_type: MeetingLocationType | null;
  /** A video call, or the id of a networking room. */
  virtual_meeting_place: typeof VIDEO_CALL | number | null;
  location_id: number | null;
  suggested_meeting_place: string;
  /**
   * An empty string stands for no date chosen yet, as it does for last_spawn_date.
   */
  date: string;
  time: MeetingTimeRange | null;
  /**
   * An empty string means that the meeting doesn't repeat.
   */
  recurrence_pattern: MeetingRecurrencePattern | '';
  last_spawn_date: string;
  invite_message: string;
}

/** All that is entered for a new meeting, or to amend one. */
export interface MeetingEntry {
  isCompanyForm: boolean;
  company: MeetingCompany | undefined;
  people: Contact[];
  fields: MeetingDraft;
}

/** What the server doesn't have yet of an amended meeting, or of the new one. Reads a signal. */
export function getMeetingEntry(
  drafts: DraftsService,
  amendedId: MeetingId | undefined,
): WritableSignal<MeetingEntry | undefined> {
  // New meetings share the one key 'meeting-new', so there is a single unfinished one at a time;
  // each amended meeting has its own, such as 'meeting-42'.
  return drafts.get(`meeting-${amendedId ?? 'new'}`, () => new DraftValue<MeetingEntry>()).value;
}

/**
 * The time is null until one is chosen, and toPayload doesn't accept null, so the form has to make
 * sure of a time first.
 */
export const EMPTY_DRAFT: MeetingDraft = {
  subject: '',
  meeting_type: null,
  virtual_meeting_place: VIDEO_CALL,
  location_id: null,
  suggested_meeting_place: '',
  date: '',
  time: null,
  recurrence_pattern: '',
  last_spawn_date: '',
  invite_message: '',
};

/**
 * The locations must be loaded before this is called for a meeting that names its location: a name
 * that isn't among them gives null, and the choice is lost from the draft.
 */
export function toDraft(meeting: Meeting, locations: MeetingLocation[]): MeetingDraft {
  const { location_id: location, mingla_room: room } = meeting;
  // The order of the checks matters for the type: a room or the virtual flag goes before the
  // company's location, and whatever is neither counts as physical.
  return {
    subject: meeting.subject ?? '',
    meeting_type: meeting.virtual || room ? Virtual : meeting.use_company_location ? Company : Physical,
    virtual_meeting_place: room?.id ?? VIDEO_CALL,
    // A meeting from a list names its location; a series read by itself has the id.
    location_id:
      typeof location === 'string' ? (locations.find(({ name }) => name === location)?.id ?? null) : location,
    suggested_meeting_place: meeting.suggested_meeting_place ?? '',
    date: toDay(meeting.start),
    time: {
      start: toTimeOfDay(DateTime.fromISO(meeting.start)),
      end: toTimeOfDay(DateTime.fromISO(meeting.end)),
    },
    recurrence_pattern: findRecurrence(meeting.recurrence_pattern)?.pattern ?? '',
    last_spawn_date: toDay(meeting.last_spawn_date ?? ''),
    invite_message: meeting.invite_message ?? '',
  };
}

/** Fields that are disabled are missing from the draft, and stay out of the payload. */
export function toPayload(
  draft: Partial<MeetingDraft> & { date: string; time: MeetingTimeRange },
  companyId: number | undefined,
): MeetingPayload {
  // Day and time of day are joined first, as the start is needed twice: as an instant, and to make
  // the chosen pattern concrete for that very date.
  const { start, end } = toInterval(draft.date, draft.time);
  const isPhysical = draft.meeting_type === Physical;
  const virtual = draft.meeting_type === Virtual;
  // Stays null for a video call, and also for a room picked before the type was changed to one
  // that isn't virtual.
  const room =
    virtual && typeof draft.virtual_meeting_place === 'number' ? draft.virtual_meeting_place : null;
  // Places count only for the type they belong to. With location 7 chosen, a physical meeting
  // sends 7, but after a switch to virtual it sends null, although the draft still holds 7. A
  // suggested place of blanks only is trimmed to nothing and sent as null. An emptied
  // last_spawn_date goes out as null too, whereas a missing one stays undefined, which JSON leaves
  // out altogether.
  return {
    start: toInstant(start),
    end: toInstant(end),
    invite_message: draft.invite_message ?? '',
    location_id: (isPhysical && draft.location_id) || null,
    type: companyId ? MeetingType.DelegateToExhibitor : MeetingType.DelegateToDelegate,
    virtual,
    suggested_meeting_place: (isPhysical && draft.suggested_meeting_place?.trim()) || null,
    company_id: companyId,
    subject: draft.subject ?? '',
    mingla_room_id: room,
    virtual_platform: virtual ? (room ? MeetingVirtualPlatform.QuorraSessions : VIDEO_CALL) : null,
    recurrence_pattern: draft.recurrence_pattern
      ? toConcretePattern(draft.recurrence_pattern, start)
      : undefined,
    last_spawn_date: draft.last_spawn_date === '' ? null : draft.last_spawn_date,
    is_recurring: !!draft.recurrence_pattern,
    use_company_location: draft.meeting_type === Company,
  };
}
