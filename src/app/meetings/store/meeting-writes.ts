import { MeetingId } from '../meetings.models';

/** Under which names the running writes are known, so that their buttons can wait for them. */
export const MeetingWrites = {
  form: 'meeting-form',
  report: 'meeting-report',
  answer: (id: MeetingId) => `meeting-answer-${id}`,
  notes: (id: MeetingId) => `meeting-notes-${id}`,
};
