/*
 * Lays out each group by itself, so that cards share width only with others of their group, and
 * draws the result in portions. `columns` holds all positions, `limit` says how many cards may be
 * drawn so far, and `drawnColumns` cuts the first down to the second for the template. A change of
 * `calendarItemGroups` either keeps the limit or sets it back.
 */
import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { growWithFrames } from '../../grow-with-frames';
import { CalendarDayColumnComponent } from '../calendar-day-column/calendar-day-column.component';
import { CalendarDayTableComponent } from '../calendar-day-table/calendar-day-table.component';
import { CalendarItemGroup, CalendarTheme } from '../calendar.models';
import { CalendarService } from '../calendar.service';

/** How many cards are drawn at once, and how many join them in each frame afterwards. */
const FIRST_CARDS = 100;
const MORE_CARDS = 40;

const getIds = (groups: readonly CalendarItemGroup[]): string[] =>
  groups.flatMap(({ calendarItems }) => calendarItems.map(({ id }) => id));

/** A day with a column for each group of items. */
@Component({
  selector: 'ov-calendar-grouped-day-view',
  imports: [CalendarDayColumnComponent, CalendarDayTableComponent, TranslatePipe],
  template: `
    <ov-calendar-day-table
      [start]="start()"
      [end]="end()"
      [theme]="theme()"
      [headerTitles]="headerTitles()"
    />
    <div class="columns">
      @for (column of drawnColumns(); track column.title) {
        <ov-calendar-day-column [attr.aria-label]="column.title | translate" [positions]="column.positions" />
      }
    </div>
  `,
  styleUrls: ['../calendar-view.scss', './calendar-grouped-day-view.component.scss'],
  host: {
    '[style.--column-count]': 'calendarItemGroups().length',
    '[style.--most-side-by-side]': 'mostSideBySide()',
  },
})
export class CalendarGroupedDayViewComponent {
  private readonly calendarService = inject(CalendarService);

  readonly start = input.required<string>();
  readonly end = input.required<string>();
  readonly calendarItemGroups = input.required<CalendarItemGroup[]>();
  readonly theme = input.required<CalendarTheme>();

  protected readonly headerTitles = computed(() => this.calendarItemGroups().map(({ title }) => title));
  /**
   * Titles have to differ from one another, as the template tracks the columns by them.
   */
  protected readonly columns = computed(() =>
    this.calendarItemGroups().map(({ title, calendarItems }) => ({
      title,
      positions: this.calendarService.getItemPositions(calendarItems, this.start(), this.end()),
    })),
  );
  /** A day that only changes keeps all the cards that it shows. */
  private readonly limit = linkedSignal<CalendarItemGroup[], number>({
    source: this.calendarItemGroups,
    computation: (groups, previous) => {
      const known = new Set(getIds(previous?.source ?? []));
      // One id in common with the groups before is enough to keep the limit. On the first run, or
      // when no id is shared, as after an empty day, it starts from `FIRST_CARDS`.
      return previous && getIds(groups).some((id) => known.has(id)) ? previous.value : FIRST_CARDS;
    },
  });
  protected readonly drawnColumns = computed(() => {
    // The limit is used up from the first column on. With 100 cards allowed and columns of 60, 70
    // and 20, they get 60, 40 and none; the last is still returned, empty, so it keeps its place.
    let rest = this.limit();
    return this.columns().map(({ title, positions }) => {
      // A column that fits is passed on as the same array, so its input does not change while the
      // limit grows for the others.
      const drawn = rest < positions.length ? positions.slice(0, rest) : positions;
      rest -= drawn.length;
      return { title, positions: drawn };
    });
  });
  protected readonly mostSideBySide = computed(() => {
    // Taken from `columns` and not from `drawnColumns`, so that the value does not change while
    // cards are still being added.
    const widths = this.columns().flatMap(({ positions }) => positions.map(({ width }) => width));
    // A narrowest width of 33.33 percent gives 3. Without items, `Math.min()` is Infinity and the
    // result 0.
    return Math.round(100 / Math.min(...widths));
  });

  constructor() {
    const countCards = () => this.columns().reduce((sum, { positions }) => sum + positions.length, 0);
    growWithFrames(this.limit, countCards, MORE_CARDS);
  }
}
