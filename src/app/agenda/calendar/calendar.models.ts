import { Type } from '@angular/core';
import { Subject } from 'rxjs';

export const CalendarMode = { DayView: 0, GroupedDayView: 1 } as const;
export type CalendarMode = (typeof CalendarMode)[keyof typeof CalendarMode];

/** What the base of all cards needs to know; the rest is the card's own. */
export interface CalendarCardInputs {
  end: string;
  activeColor: string;
  /** For what has ended. */
  pastColor: string;
  textColor: string;
}

/**
 * Something that takes place in a calendar. Its card ends the streams of `componentOutputs` when it goes, so an
 * item can't be shown a second time.
 */
export interface CalendarItem<
  Inputs extends CalendarCardInputs = CalendarCardInputs,
  Outputs extends Record<string, Pick<Subject<unknown>, 'complete'>> = Record<
    string,
    Pick<Subject<unknown>, 'complete'>
  >,
> {
  /** Unique on the page, where it is the id of the card's element. */
  id: string;
  start: string;
  end: string;
  /** The heading of the column that holds it where items are grouped: a text or a translation key. */
  group: string;
  /** Draws the item; a `CalendarItemCardDirective`. */
  component: Type<unknown>;
  /** May be changed in place; `inputsUpdated` has to tell so. */
  componentInputs: Inputs;
  componentOutputs: Outputs;
  inputsUpdated: Subject<void>;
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
