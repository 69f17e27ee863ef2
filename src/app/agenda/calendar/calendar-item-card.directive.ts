import { computed, Directive, input } from '@angular/core';
import { CalendarCardInputs } from './calendar.models';

/** What the cards of all calendars have in common. How much of itself a card shows, its styles tell by its size. */
@Directive()
export abstract class CalendarItemCardDirective<Inputs extends CalendarCardInputs, Outputs> {
  readonly inputs = input.required<Inputs>();
  readonly outputs = input.required<Outputs>();
  readonly isInPast = input.required<boolean>();

  protected readonly getCardStyle = computed(() => {
    const { pastColor, activeColor, textColor } = this.inputs();
    return {
      '--ov-calendar-card-bg': this.isInPast() ? pastColor : activeColor,
      '--ov-calendar-card-text': textColor,
    };
  });
}
