/*
 * Decides when a message gets its time and whether a text is nothing but emojis.
 */
import { ChatMessage } from '@chat/chat.models';

const TIME_BREAK_MS = 5 * 60_000;

const PICTURE = String.raw`\p{Extended_Pictographic}[\p{Emoji_Modifier}\uFE0F]?[\u{E0020}-\u{E007F}]*`;
const EMOJI = new RegExp(
  String.raw`\p{Regional_Indicator}{2}|[\d#*]\uFE0F?\u20E3|${PICTURE}(?:\u200D${PICTURE})*`,
  'gu',
);

/** Whether its time stands over a message. */
export function isAfterTimeBreak(message: ChatMessage, previous: ChatMessage | undefined): boolean {
  return !previous || Math.abs(Date.parse(message.created) - Date.parse(previous.created)) > TIME_BREAK_MS;
}

/**
 * Strips the emojis and accepts only spaces and line breaks as the rest: "👍 👍" leaves one space
 * and passes, "ok 👍" does not. An empty text passes.
 */
export function isEmojiOnly(text: string): boolean {
  return /^[\r\n ]*$/.test(text.replace(EMOJI, ''));
}
