/*
 * Puts the percentages of each position on a wrapper element and has the item's own component
 * drawn inside it through `NgComponentOutlet`. Wrappers are tracked by item id, so a card keeps
 * its element while its id stays in the list, even if its place changes. The positions come in
 * finished; the one thing worked out here is whether an item has ended.
 */
import { NgComponentOutlet } from '@angular/common';
import { Component, inject, input } from '@angular/core';
import { injectTicks } from '../../when-it-is';
import { CalendarItem, CalendarItemPosition } from '../calendar.models';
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
        [attr.data-row]="item.id"
        [style.inset-block-start.%]="position.top"
        [style.inset-inline-start.%]="position.left"
        [style.inline-size.%]="position.width"
        [style.--height]="position.height"
      >
        <ng-container
          *ngComponentOutlet="
            item.component;
            inputs: { inputs: item.componentInputs, outputs: item.componentOutputs, isInPast: isInPast(item) }
          "
        />
      </div>
    }
  `,
  styleUrl: './calendar-day-column.component.scss',
  host: { role: 'list' },
})
export class CalendarDayColumnComponent {
  private readonly calendarService = inject(CalendarService);

  /** In the order of time. */
  readonly positions = input.required<CalendarItemPosition[]>();

  private readonly ticks = injectTicks(() => this.positions().map(({ calendarItem }) => calendarItem.end));

  protected isInPast(item: CalendarItem): boolean {
    // Read only for the dependency: `isInPast` compares the end with `Date.now()`, which no signal
    // tracks, so without this the template would not ask again as time goes by.
    this.ticks();
    return this.calendarService.isInPast(item);
  }
}
