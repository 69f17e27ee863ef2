import { NgComponentOutlet } from '@angular/common';
import { Component, computed, inject, input } from '@angular/core';
import { CalendarItem } from '../calendar.models';
import { CalendarService } from '../calendar.service';

/** The cards of some items, each at its time and side by side where they overlap. */
@Component({
  selector: 'ov-calendar-day-column',
  imports: [NgComponentOutlet],
  template: `
    @for (position of positions(); track position.calendarItem.id) {
      @let item = position.calendarItem;
      <div
        role="listitem"
        [id]="item.id"
        [style.inset-block-start.%]="position.top"
        [style.block-size.%]="position.height"
        [style.inset-inline-start.%]="position.left"
        [style.inline-size.%]="position.width"
      >
        @if (drawnItems().has(item)) {
          <ng-container *ngComponentOutlet="item.component; inputs: { item }" />
        }
      </div>
    }
  `,
  styleUrl: './calendar-day-column.component.scss',
  host: { role: 'list' },
})
export class CalendarDayColumnComponent {
  private readonly calendarService = inject(CalendarService);

  readonly start = input.required<string>();
  readonly end = input.required<string>();
  readonly calendarItems = input.required<CalendarItem[]>();

  /** Those whose cards are there already. */
  readonly drawnItems = input.required<ReadonlySet<CalendarItem>>();

  protected readonly positions = computed(() =>
    this.calendarService.getItemPositions(this.calendarItems(), this.start(), this.end()),
  );
}
