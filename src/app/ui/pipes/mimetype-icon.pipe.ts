import { Pipe, PipeTransform } from '@angular/core';

// The first match counts. Newer office formats all hold "document" in their names, spreadsheets too.
const ICONS: [words: RegExp, icon: string][] = [
  [/document|word|text/, 'description'],
  [/excel/, 'grid_on'],
  [/image/, 'image'],
  [/pdf/, 'insert_drive_file'],
  [/powerpoint/, 'slideshow'],
];

/** The glyph for a document's kind. */
@Pipe({ name: 'mimetypeIcon' })
export class MimetypeIconPipe implements PipeTransform {
  transform(mimetype: string | null | undefined): string {
    return ICONS.find(([words]) => words.test(mimetype ?? ''))?.[1] ?? 'insert_drive_file';
  }
}
