/*
 * Joins a list into one string; anything else comes back as it was.
 */
import { Pipe, PipeTransform } from '@angular/core';

@Pipe({ name: 'concat' })
export class ConcatPipe implements PipeTransform {
  transform<T>(value: T, separator = ' '): T | string {
    return Array.isArray(value) ? value.join(separator) : value;
  }
}
