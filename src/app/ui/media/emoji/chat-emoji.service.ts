import { Injectable } from '@angular/core';

// In this order: the angry face holds the signs of another one.
const EMOJIS: [typed: RegExp, emoji: string][] = [
  [/>:\(/g, '😠'],
  [/:-?\)/g, '🙂'],
  [/:-?\(/g, '🙁'],
  [/:-?D/gi, '😄'],
  [/;-?\)/g, '😉'],
  [/:P/gi, '😛'],
  [/:O/gi, '😮'],
  [/:'\)/g, '😂'],
  [/<3/g, '❤️'],
];

@Injectable({ providedIn: 'root' })
export class ChatEmojiService {
  /** Turns typed emoticons into emoji. */
  replaceTextWithEmojis(text: string): string {
    return EMOJIS.reduce((result, [typed, emoji]) => result.replace(typed, emoji), text);
  }
}
