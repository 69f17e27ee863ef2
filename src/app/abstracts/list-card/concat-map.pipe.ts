import { Pipe, PipeTransform } from '@angular/core';

/** Some fields of one record, or of each in a list: `authors | concatMap: ['first_name', 'last_name']`. */
@Pipe({ name: 'concatMap' })
export class ConcatMapPipe implements PipeTransform {
  transform<T>(
    value: T | readonly T[],
    fields: (keyof T)[],
    innerSeparator = ' ',
    outerSeparator = ', ',
  ): string {
    const records = Array.isArray(value) ? (value as readonly T[]) : [value as T];
    return records
      .map((record) =>
        fields
          .map((field) => record[field])
          .filter(Boolean)
          .join(innerSeparator),
      )
      .join(outerSeparator);
  }
}
