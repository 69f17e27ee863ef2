import { Pipe, PipeTransform } from '@angular/core';
import { find } from 'linkifyjs';

const LINKED_SCHEMES = /^(https?|mailto):/i;

const escape = (text: string): string => text.replace(/[&<>"']/g, (sign) => `&#${sign.charCodeAt(0)};`);

/** Web and e-mail addresses, and where they lead. */
export const findAddresses = (text: string) =>
  find(text, { defaultProtocol: 'https' }).filter(({ href }) => LINKED_SCHEMES.test(href));

/** What somebody typed, as HTML: markup stays text, lines stay lines, web and e-mail addresses become links. */
export function typedTextToHtml(typed: string | null | undefined): string {
  const text = typed ?? '';
  let html = '';
  let position = 0;
  for (const { start, end, href, value } of findAddresses(text)) {
    html += escape(text.slice(position, start));
    html += `<a href="${escape(href)}" target="_blank" rel="noopener noreferrer">${escape(value)}</a>`;
    position = end;
  }
  return (html + escape(text.slice(position))).replace(/\r\n?|\n/g, '<br>');
}

/** `<p dir="auto" [innerHTML]="message.text | typedText"></p>` */
@Pipe({ name: 'typedText' })
export class TypedTextPipe implements PipeTransform {
  readonly transform = typedTextToHtml;
}
