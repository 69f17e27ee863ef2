/** Keycaps, and whatever else emoji and their sequences are made of. */
const EMOJI =
  /[#*\d]\ufe0f?\u20e3|\p{Extended_Pictographic}|\p{Emoji_Modifier}|\p{Regional_Indicator}|\u200d|\ufe0f|[\u{e0020}-\u{e007f}]/gu;

export function isEmojiOnly(text: string): boolean {
  return /^[ \r\n]*$/.test(text.replace(EMOJI, ''));
}
