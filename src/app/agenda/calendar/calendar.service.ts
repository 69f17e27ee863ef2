import { Injectable } from '@angular/core';
import { CalendarItem, CalendarItemPosition } from './calendar.models';

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;
/** Shorter items are drawn as long as this, so that they can be read and hit. */
const MIN_CALENDAR_ITEM_LENGTH = 15 * MINUTE;

type Time = string | number;

/** An item with the times that it is drawn at. */
interface LaidOutItem {
  calendarItem: CalendarItem;
  start: number;
  end: number;
}

/** Items that overlap, directly or through others. They share the width of the day. */
type OverlapGroup = LaidOutItem[];

interface PlacedItem extends LaidOutItem {
  startColumn: number;
  endColumn: number;
  columnCount: number;
}

const overlap = (a: LaidOutItem, b: LaidOutItem): boolean => a.start < b.end && a.end > b.start;

/** Works out where the items of a day are drawn. */
@Injectable({ providedIn: 'root' })
export class CalendarService {
  getItemPositions(items: readonly CalendarItem[], start: Time, end: Time): CalendarItemPosition[] {
    const from = this.getMillis(start);
    const to = this.getMillis(end);
    if (!(to > from)) throw new Error('Calendar end time must be after calendar start time.');
    return this.buildOverlapGroups(items, from, to)
      .flatMap((group) => this.placeItemsInColumns(group))
      .map((item) => this.convertColumnsToPosition(item, from, to));
  }

  /** For each hour from the start on, whether two items run at the same time in it. */
  getClashes(items: readonly CalendarItem[], start: Time, end: Time): Map<number, boolean> {
    const times = items.map((item) => ({
      start: this.getMillis(item.start),
      end: this.getMillis(item.end),
    }));
    const from = this.getMillis(start);
    const hours = Math.floor((this.getMillis(end) - from) / HOUR);
    const clashesAt = (instant: number) =>
      times.filter((item) => item.start < instant && item.end > instant).length > 1;
    return new Map(
      Array.from({ length: hours }, (_, hour) => [
        hour,
        [0, 15, 30, 45].some((minute) => clashesAt(from + hour * HOUR + minute * MINUTE)),
      ]),
    );
  }

  /** How much of the time has gone by, in percent. */
  getTimeBarPosition(start: Time, end: Time): number {
    const from = this.getMillis(start);
    return ((Date.now() - from) / (this.getMillis(end) - from)) * 100;
  }

  isInPast({ end }: Pick<CalendarItem, 'end'>): boolean {
    return this.getMillis(end) <= Date.now();
  }

  getMillis(time: Time): number {
    return new Date(time).getTime();
  }

  private buildOverlapGroups(items: readonly CalendarItem[], from: number, to: number): OverlapGroup[] {
    const groups: OverlapGroup[] = [];
    let groupEnd = -Infinity;
    const sorted = items
      .map((calendarItem) => ({ calendarItem, itemStart: this.getMillis(calendarItem.start) }))
      .sort((a, b) => a.itemStart - b.itemStart);
    for (const { calendarItem, itemStart } of sorted) {
      const start = Math.max(itemStart, from);
      const end = Math.max(Math.min(this.getMillis(calendarItem.end), to), start + MIN_CALENDAR_ITEM_LENGTH);
      if (start >= groupEnd) groups.push([]);
      groups.at(-1)!.push({ calendarItem, start, end });
      groupEnd = Math.max(groupEnd, end);
    }
    return groups;
  }

  /** Each item takes the first free column, and stretches as far as no item beside it is in its way. */
  private placeItemsInColumns(group: OverlapGroup): PlacedItem[] {
    const columns: number[] = [];
    for (const item of group) {
      const taken = columns.filter((_, i) => overlap(group[i], item));
      let column = 0;
      while (taken.includes(column)) column++;
      columns.push(column);
    }
    const columnCount = Math.max(...columns) + 1;
    return group.map((item, i) => {
      const takenBeyond = columns.filter((column, j) => column > columns[i] && overlap(group[j], item));
      return {
        ...item,
        startColumn: columns[i],
        endColumn: Math.min(columnCount, ...takenBeyond),
        columnCount,
      };
    });
  }

  private convertColumnsToPosition(
    { calendarItem, start, end, startColumn, endColumn, columnCount }: PlacedItem,
    from: number,
    to: number,
  ): CalendarItemPosition {
    return {
      left: (startColumn / columnCount) * 100,
      width: ((endColumn - startColumn) / columnCount) * 100,
      top: ((start - from) / (to - from)) * 100,
      height: ((end - start) / (to - from)) * 100,
      calendarItem,
    };
  }
}
