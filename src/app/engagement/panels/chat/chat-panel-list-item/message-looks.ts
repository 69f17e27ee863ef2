import { SessionChatMessage } from '../chat-panel.models';

const PAUSE_BETWEEN_TURNS = 40_000;

/** Keycaps, and whatever else emoji and their sequences are made of. */
const EMOJI =
  /[#*\d]\ufe0f?\u20e3|\p{Extended_Pictographic}|\p{Emoji_Modifier}|\p{Regional_Indicator}|\u200d|\ufe0f|[\u{e0020}-\u{e007f}]/gu;

export function isEmojiOnly(text: string): boolean {
  return /^[ \r\n]*$/.test(text.replace(EMOJI, ''));
}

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
