/*
 * Gathers the controls above an agenda and passes choices on to the page. The current view and day
 * come in as inputs and change when the page answers an output, so the header can't get ahead of
 * the page.
 */
import { Component, input, model, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TooltipDirective } from '@ui/directives/tooltip.directive';
import { IconComponent } from '@ui/frame/icon/icon.component';
import {
  AdvancedDatePickerComponent,
  DateValue,
} from '../../advanced-date-picker/advanced-date-picker.component';
import { AgendaView } from '../../agenda.models';

/** Search, days and views of an agenda. */
@Component({
  selector: 'ov-agenda-module-header',
  imports: [AdvancedDatePickerComponent, IconComponent, TooltipDirective, TranslatePipe],
  templateUrl: './agenda-module-header.component.html',
  styleUrl: './agenda-module-header.component.scss',
})
export class AgendaModuleHeaderComponent {
  readonly currentView = input<string>();
  readonly allDates = input<readonly number[]>();
  /** Of the event. */
  readonly startDate = input<DateValue | null>();
  readonly endDate = input<DateValue | null>();
  readonly currentDate = input<number>();
  readonly loggedIn = input(false);
  /**
   * A two-way binding, unlike the inputs around it: typing here writes to the page's signal, and
   * the page empties the box by setting it.
   */
  readonly searchText = model('');
  readonly hasSearched = input(false);
  readonly calendarViewEnabled = input(false);
  /** Narrow: fewer days show. */
  readonly isTablet = input(false);
  readonly timezone = input<string>();

  readonly changeView = output<AgendaView>();
  /**
   * The chosen day leaves as a string, while currentDate comes in as a number.
   */
  readonly changeDate = output<string>();
  readonly goToMySchedule = output<void>();

  protected readonly views = [
    { view: AgendaView.List, icon: 'format_line_spacing', text: 'AGENDA_VIEW_LIST' },
    { view: AgendaView.Calendar, icon: 'event', text: 'AGENDA_VIEW_CALENDAR' },
  ];
}
