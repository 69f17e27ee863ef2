import { SessionChatMessage } from './chat-panel.models';

const AUTHOR_TEXTS = ['title', 'first_name', 'last_name', 'pronouns', 'app_picture'] as const;

/** Everybody in a room can announce anything there, and one record that can't be drawn would stop all others. */
export function isChatMessage({ uuid, time, message, author }: SessionChatMessage): boolean {
  return (
    typeof uuid === 'string' &&
    /^[\w-]+$/.test(uuid) &&
    typeof time === 'string' &&
    !Number.isNaN(Date.parse(time)) &&
    typeof message === 'string' &&
    (!author || AUTHOR_TEXTS.every((name) => typeof (author[name] ?? '') === 'string'))
  );
}
