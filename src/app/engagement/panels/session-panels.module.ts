import { Type } from '@angular/core';
import { SessionPanelTab } from './session-panel-tab';

/** What each panel's component takes as its inputs. */
export interface SessionPanelInputs {
  [SessionPanelTab.Chat]: {
    /** Where the chat lies in the API. */
    baseUrl: string;
    /** Whose messages stand out: those who speak. */
    highlightedPeopleIds: number[];
    allowImages: boolean;
  };
  [SessionPanelTab.Qanda]: { qandaId: number; highlightedPeopleIds: number[] };
  /** The content type is the API's name for what `sessionId` refers to. */
  [SessionPanelTab.Polls]: { sessionId: number; livePollGroupId: number; contentType: string };
  [SessionPanelTab.Feedback]: { pollGroupId: number };
  /** The note type is the API's name for what `filterBy` refers to. */
  [SessionPanelTab.Notes]: { filterBy: number; noteType: string };
}

export type SessionPanelName = keyof SessionPanelInputs;

/** The panels that can stand beside a session or a poster. Each is fetched when its tab is first opened. */
export const SessionPanelsModule: Record<SessionPanelName, () => Promise<Type<unknown>>> = {
  [SessionPanelTab.Polls]: async () =>
    (await import('./live-poll/live-poll-panel.component')).LivePollPanelComponent,
  [SessionPanelTab.Feedback]: async () =>
    (await import('./survey/survey-panel.component')).SurveyPanelComponent,
  [SessionPanelTab.Chat]: async () => (await import('./chat/chat-panel.component')).ChatPanelComponent,
  [SessionPanelTab.Qanda]: async () => (await import('./qanda/qanda-panel.component')).QandaPanelComponent,
  [SessionPanelTab.Notes]: async () => (await import('./notes/notes-panel.component')).NotesPanelComponent,
};

/** What the organiser has switched on for a session or poster. */
export interface PanelSwitches {
  chat_enabled?: boolean;
  qanda?: number | null;
  livepoll?: number | null;
  survey?: number | null;
  notes_enabled?: boolean;
}

/** The panels to show, in the order of their tabs. */
export function getPanels(switches: PanelSwitches): SessionPanelName[] {
  const panels: [SessionPanelName, unknown][] = [
    [SessionPanelTab.Chat, switches.chat_enabled],
    [SessionPanelTab.Qanda, switches.qanda],
    [SessionPanelTab.Polls, switches.livepoll],
    [SessionPanelTab.Feedback, switches.survey],
    [SessionPanelTab.Notes, switches.notes_enabled],
  ];
  return panels.filter(([, isOn]) => isOn).map(([name]) => name);
}
