import { Component, effect, ElementRef, inject, input, viewChild, ViewContainerRef } from '@angular/core';
import { CalendarCardQueue } from '../calendar-card-queue.service';
import { CalendarItemPosition } from '../calendar.models';

/** The cards of some items, each at its time and side by side where they overlap. */
@Component({
  selector: 'ov-calendar-day-column',
  template: '<ng-container #cards />',
  styles: `
    :host {
      position: relative;
      display: block;
      /* Columns beside the screen are neither laid out nor painted. For each card it would cost more than it saves. */
      content-visibility: auto;
    }
  `,
  host: { role: 'list' },
})
export class CalendarDayColumnComponent {
  /** In the order of time. */
  readonly positions = input.required<CalendarItemPosition[]>();

  private readonly cards = viewChild.required('cards', { read: ViewContainerRef });

  constructor() {
    const column = inject<ElementRef<Element>>(ElementRef).nativeElement;
    const queue = inject(CalendarCardQueue);
    effect((onCleanup) => {
      const drawn: number[] = [];
      this.cards().clear();
      queue.add(
        this.positions().map((position, order) => ({
          column,
          position,
          draw: () => {
            // Whichever comes first, they are read out and reached by keyboard in the order of time.
            this.drawCard(position, drawn.filter((other) => other < order).length);
            drawn.push(order);
          },
        })),
      );
      onCleanup(() => queue.remove(column));
    });
  }

  private drawCard({ calendarItem, top, height, left, width }: CalendarItemPosition, index: number): void {
    const card = this.cards().createComponent(calendarItem.component, { index });
    card.setInput('item', calendarItem);
    const element: HTMLElement = card.location.nativeElement;
    element.id = calendarItem.id;
    element.role = 'listitem';
    element.style.insetBlockStart = `${top}%`;
    element.style.insetInlineStart = `${left}%`;
    element.style.inlineSize = `${width}%`;
    element.style.setProperty('--height', `${height}`);
    card.changeDetectorRef.detectChanges();
  }
}
