/*
 * Shows a subject's title, isolated so that its writing direction does not disturb its
 * surroundings, and its times below.
 */
import { Component, computed, input } from '@angular/core';
import { formatByPattern } from '@ui/pipes/date-pattern';
import { NoteSubject } from './notes.models';

const START: Intl.DateTimeFormatOptions = {
  month: 'short',
  day: 'numeric',
  hour: 'numeric',
  minute: 'numeric',
};

/** The session or poster that a note belongs to. */
@Component({
  selector: 'ov-note-subject',
  template: `
    <bdi>{{ subject().title }}</bdi>
    @if (times(); as times) {
      <time dir="auto">{{ times }}</time>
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

  /**
   * Needs both ends: if either is missing the result is falsy and no time is rendered. The day
   * stands only at the start, and the end gives just its time.
   */
  protected readonly times = computed(() => {
    const { start, end } = this.subject();
    return (
      start &&
      end &&
      `${formatByPattern(start, 'MMM dd / hh:mma', START)} - ${formatByPattern(end, 'hh:mma', 'time')}`
    );
  });
}
