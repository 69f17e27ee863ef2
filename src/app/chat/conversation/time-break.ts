import { ChatMessage } from '@chat/chat.models';

const TIME_BREAK_MS = 5 * 60_000;

/** Whether its time stands over a message. */
export function isAfterTimeBreak(message: ChatMessage, previous: ChatMessage | undefined): boolean {
  return !previous || Math.abs(Date.parse(message.created) - Date.parse(previous.created)) > TIME_BREAK_MS;
}
