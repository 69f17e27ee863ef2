import { EnumValue } from '@core/api-model/enum';
import { apiPath } from '@core/rest/api-urls';

/** What can stand beside a session or a poster. The values are names for the store, not texts. */
export const SessionPanelTab = {
  Content: 'Content',
  Qanda: 'Q&A',
  Polls: 'Polls',
  Notes: 'Notes',
  Feedback: 'Feedback',
  Chat: 'Chat',
} as const;
export type SessionPanelTab = EnumValue<typeof SessionPanelTab>;

/** Where the API keeps what belongs to a panel's session or poster. */
export const SessionPanelBasePaths = {
  agendaSession: (moduleId: number, sessionId: number): string =>
    apiPath`/modules/${moduleId}/agenda/sessions/${sessionId}/`,
  abstractSubmission: (moduleId: number, submissionId: number): string =>
    apiPath`/modules/${moduleId}/abstracts/submissions/${submissionId}/`,
};
