import { Type } from '@angular/core';
import { EnumValue } from '@core/api-model/enum';

export const CalendarMode = { DayView: 0, GroupedDayView: 1 } as const;
export type CalendarMode = (typeof CalendarMode)[keyof typeof CalendarMode];

/** What the columns of a day stand for. */
export const CalendarGroupBy = { location: 'location', filters: 'filters' } as const;
export type CalendarGroupBy = EnumValue<typeof CalendarGroupBy>;

/** What the base of all cards needs to know; the rest is the card's own. */
export interface CalendarCardInputs {
  activeColor: string;
  /** For what has ended. */
  pastColor: string;
  textColor: string;
}

/** Something that takes place in a calendar. */
export interface CalendarItem<Inputs extends CalendarCardInputs = CalendarCardInputs, Outputs = unknown> {
  /** Unique on the page, where it is the id of the element that holds the card. Whoever keeps it keeps the card. */
  id: string;
  start: string;
  end: string;
  /** The heading of the column that holds it where items are grouped: a text or a translation key. */
  group: string;
  /** Draws the item; a `CalendarItemCardDirective`. */
  component: Type<unknown>;
  componentInputs: Inputs;
  /** The streams in which the card tells what was pressed; all items may have the same. */
  componentOutputs: Outputs;
}

export interface CalendarItemGroup {
  title: string;
  calendarItems: CalendarItem[];
}

/** Where an item lies, in percent of the day's column. */
export interface CalendarItemPosition {
  left: number;
  width: number;
  top: number;
  height: number;
  calendarItem: CalendarItem;
}

export interface CalendarTheme {
  timeBarColor: string;
  clashIconColor: string;
}
