import { Component, computed, input } from '@angular/core';
import { DateTime } from 'luxon';
import { NoteSubject } from './notes.models';

const format = (time: string, pattern: string) =>
  DateTime.fromISO(time, { locale: 'en-US', zone: 'system' }).toFormat(pattern);

/** The session or poster that a note belongs to. */
@Component({
  selector: 'ov-note-subject',
  template: `
    <bdi>{{ subject().title }}</bdi>
    @if (times(); as times) {
      <time dir="ltr">{{ times }}</time>
    }
  `,
  styles: `
    :host {
      display: grid;
      justify-items: start;
      color: var(--ov-muted-text-color);
      font-size: 0.875rem;
    }
  `,
})
export class NoteSubjectComponent {
  readonly subject = input.required<NoteSubject>();

  protected readonly times = computed(() => {
    const { start, end } = this.subject();
    return start && end && `${format(start, 'MMM dd / hh:mma')} - ${format(end, 'hh:mma')}`;
  });
}
