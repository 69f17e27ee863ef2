import { SessionChatMessage } from '../chat-panel.models';

const PAUSE_BETWEEN_TURNS = 40_000;

/** Whether a message goes on where its author has just stopped. */
export function isSubsequent(message: SessionChatMessage, previous?: SessionChatMessage): boolean {
  return (
    !!previous &&
    previous.author?.id === message.author?.id &&
    Date.parse(message.time) - Date.parse(previous.time) < PAUSE_BETWEEN_TURNS
  );
}

/** By the device's calendar. */
export function beginsDay(message: SessionChatMessage, previous?: SessionChatMessage): boolean {
  return !previous || new Date(previous.time).toDateString() !== new Date(message.time).toDateString();
}
