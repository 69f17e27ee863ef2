import { Injectable } from '@angular/core';
import { find } from 'linkifyjs';

// In this order: the angry face holds the signs of another one.
const EMOJIS = [
  [/>:\(/, '😠'],
  [/:-?\)/, '🙂'],
  [/:-?\(/, '🙁'],
  [/:-?D/, '😄'],
  [/;-?\)/, '😉'],
  [/:P/, '😛'],
  [/:O/, '😮'],
  [/:'\)/, '😂'],
  [/<3/, '❤️'],
] as const;

/** "Topic:Plan" and "<30" hold no emoticon. */
const RULES = EMOJIS.map(([{ source }, emoji]) => ({
  typed: new RegExp(/[()]$/.test(source) ? source : `${source}(?![\\p{L}\\p{N}])`, 'giu'),
  emoji,
}));

@Injectable({ providedIn: 'root' })
export class ChatEmojiService {
  /** Turns typed emoticons into emoji, except in addresses. */
  replaceTextWithEmojis(text: string): string {
    let result = '';
    let position = 0;
    for (const { start, end } of find(text)) {
      result += replaceEmoticons(text.slice(position, start)) + text.slice(start, end);
      position = end;
    }
    return result + replaceEmoticons(text.slice(position));
  }
}

function replaceEmoticons(text: string): string {
  return RULES.reduce((result, { typed, emoji }) => result.replace(typed, emoji), text);
}
