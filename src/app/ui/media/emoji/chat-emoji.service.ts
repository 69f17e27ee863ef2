import { Injectable } from '@angular/core';
import { find } from 'linkifyjs';

const EMOJIS = [
  // Before the sad face, whose signs it holds.
  [/>:\(/g, '😠'],
  [/:-?\(/g, '🙁'],
  [/:-?\)/g, '🙂'],
  [/;-?\)/g, '😉'],
  [/:'\)/g, '😂'],
  // Not in "Topic:Plan" and "<30".
  [/:-?D(?![\p{L}\p{N}])/giu, '😄'],
  [/:P(?![\p{L}\p{N}])/giu, '😛'],
  [/:O(?![\p{L}\p{N}])/giu, '😮'],
  [/<3(?![\p{L}\p{N}])/gu, '❤️'],
] as const;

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
  return EMOJIS.reduce((result, [typed, emoji]) => result.replace(typed, emoji), text);
}
