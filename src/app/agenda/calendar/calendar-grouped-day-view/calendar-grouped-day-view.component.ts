import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { growWithFrames } from '../../schedule-list/grow-with-frames';
import { CalendarDayColumnComponent } from '../calendar-day-column/calendar-day-column.component';
import { CalendarDayTableComponent } from '../calendar-day-table/calendar-day-table.component';
import { CalendarItemGroup, CalendarTheme } from '../calendar.models';
import { CalendarService } from '../calendar.service';

/** How many columns are drawn at once; the others follow, one in each frame. */
const FIRST_COLUMNS = 2;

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
      @for (column of columns(); track column.title) {
        <ov-calendar-day-column
          [attr.aria-label]="column.title | translate"
          [positions]="$index < drawnColumns() ? column.positions : []"
        />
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
  protected readonly columns = computed(() =>
    this.calendarItemGroups().map(({ title, calendarItems }) => ({
      title,
      positions: this.calendarService.getItemPositions(calendarItems, this.start(), this.end()),
    })),
  );
  /** A new day is drawn column by column; a day that only changes stays as it is. */
  protected readonly drawnColumns = linkedSignal<CalendarItemGroup[], number>({
    source: this.calendarItemGroups,
    computation: (groups, previous) => {
      const known = new Set(getIds(previous?.source ?? []));
      return previous && getIds(groups).some((id) => known.has(id)) ? previous.value : FIRST_COLUMNS;
    },
  });
  protected readonly mostSideBySide = computed(() => {
    const widths = this.columns().flatMap(({ positions }) => positions.map(({ width }) => width));
    return Math.round(100 / Math.min(...widths));
  });

  constructor() {
    growWithFrames(this.drawnColumns, () => this.columns().length, 1);
  }
}
