/*
 * Connects the personal agenda's store to its template: state comes in as signals, and what the
 * person does goes out as actions. Creating the page dispatches enterPage, which opens the page
 * state and starts loading; destroying it dispatches leavePage, which drops both. Days are derived
 * here from the stored moments, because they depend on the chosen zone. The chosen day is also
 * written to the address, where the effects look for it on the next entry.
 */
import { Component, computed, inject, OnDestroy, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { SelectedTimezoneService } from '@core/i18n/selected-timezone.service';
import { TimezoneMode } from '@core/i18n/timezone-mode';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { UserPagePath } from '@core/routing/route-paths';
import { AppRoutingFacadeService } from '@core/routing/store/app-routing-facade.service';
import { AppRoutingActions } from '@core/routing/store/app-routing.actions';
import { Breakpoints, BreakpointService } from '@core/services/breakpoint.service';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { PersonIconComponent } from '@people/person/person-icon/person-icon.component';
import { ContentScrollbarDirective } from '@ui/directives/content-scrollbar.directive';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { LoadFailureComponent } from '@ui/frame/load-failure/load-failure.component';
import { LoadingSpinnerComponent } from '@ui/frame/loading-spinner/loading-spinner.component';
import { PageComponent } from '@ui/frame/page/page.component';
import { LocalisedTimezonePipe } from '@ui/time/localised-timezone.pipe';
import { AdvancedDatePickerComponent } from '../../advanced-date-picker/advanced-date-picker.component';
import { ScheduledItem } from '../../agenda.models';
import { TimezoneTabsComponent } from '../../timezone-tabs/timezone-tabs.component';
import { PersonalAgendaFooterComponent } from '../footer/personal-agenda-footer.component';
import { PersonalAgendaCalendarComponent } from '../personal-agenda-calendar/personal-agenda-calendar.component';
import { PersonalAgendaService } from '../personal-agenda.service';
import { PersonalAgendaScheduleListComponent } from '../schedule-list/personal-agenda-schedule-list.component';
import { PersonalAgendaFacadeService } from '../store/personal-agenda-facade.service';
import { PersonalAgendaPageActions } from '../store/personal-agenda.actions';

/** The signed-in person's sessions and meetings, one day at a time. */
@Component({
  selector: 'ov-new-personal-agenda-page',
  imports: [
    AdvancedDatePickerComponent,
    ContentScrollbarDirective,
    IconComponent,
    IonContent,
    LoadFailureComponent,
    LoadingSpinnerComponent,
    LocalisedTimezonePipe,
    PageComponent,
    PersonalAgendaCalendarComponent,
    PersonalAgendaFooterComponent,
    PersonalAgendaScheduleListComponent,
    PersonIconComponent,
    TimezoneTabsComponent,
    TranslatePipe,
  ],
  templateUrl: './new-personal-agenda-page.component.html',
  styleUrl: './new-personal-agenda-page.component.scss',
})
export class NewPersonalAgendaPageComponent implements OnDestroy {
  private readonly facade = inject(PersonalAgendaFacadeService);
  private readonly personalAgenda = inject(PersonalAgendaService);
  private readonly routing = inject(AppRoutingFacadeService);
  private readonly timezones = inject(SelectedTimezoneService);

  /**
   * Undefined while no page state is open, so the readers below fall back with ?. or ??.
   */
  protected readonly state = toSignal(this.facade.getPersonalAgendaPageState());
  protected readonly sessionGroups = toSignal(this.facade.getSessionGroups(), { initialValue: [] });
  protected readonly person = toSignal(inject(AuthenticationFacadeService).getAuthenticatedPerson());
  protected readonly app = toSignal(inject(AppCoreFacadeService).getAppSettings());
  protected readonly isNarrow = toSignal(
    inject(BreakpointService).is(({ width }) => width < Breakpoints.Large),
  );
  protected readonly mobileIsViewingCalendar = signal(false);

  /**
   * Taken once when the page is created; it doesn't move on while the page stays open.
   */
  protected readonly today = Date.now();
  protected readonly timezone = this.timezones.chosenTimezone;
  /**
   * A step of its own, so that sessionDates is worked out again when the moments or the zone
   * change, and not with each change of loading flags or sessions.
   */
  private readonly dates = computed(() => this.state()?.dates);
  /**
   * The store keeps raw moments, so another zone regroups them without a request.
   * 2030-04-30T22:30Z falls on 1 May in Berlin but on 30 April in London.
   */
  protected readonly sessionDates = computed(() =>
    this.personalAgenda.getDates(this.dates() ?? [], this.timezone()),
  );
  /**
   * Asks about the chosen day and not just about now, since two zones may agree in one season and
   * differ in another when their clocks change on different dates. Until a day is chosen, today
   * stands in.
   */
  protected readonly timezonesDiffer = computed(() =>
    this.timezones.differOn(new Date(this.state()?.currentDate ?? this.today).getTime()),
  );
  /** The chosen day couldn't be loaded. If it shows already, it stays. */
  protected readonly isMissing = computed(() => {
    // With 1 May on show, a failure for 3 May gives true, as currentDate and sessionsDate differ.
    // If 1 May itself is asked for again and fails, both are equal and the list stays. Without a
    // sessionsDate nothing has ever arrived, so a failure counts.
    const { hasFailed, currentDate, sessionsDate } = this.state() ?? {};
    return !!hasFailed && (!sessionsDate || currentDate !== sessionsDate);
  });

  /**
   * Runs after the fields are set up, so the signals above already follow the store when the page
   * state opens.
   */
  constructor() {
    this.facade.dispatch(PersonalAgendaPageActions.enterPage());
  }

  /**
   * Clears the page state and ends the requests still running for it.
   */
  ngOnDestroy(): void {
    this.facade.dispatch(PersonalAgendaPageActions.leavePage());
  }

  /**
   * Needs the midnight written with the zone's own offset, because the day is cut from the text
   * itself. 2030-05-01T00:00:00.000+02:00 goes to the store as 2030-04-30T22:00:00.000Z and to the
   * address as 2030-05-01. An unreadable text makes toISOString throw before anything is
   * dispatched. Replacing the URL keeps the days one has leafed through out of the browser
   * history.
   */
  protected showDate(midnight: string): void {
    const date = new Date(midnight).toISOString();
    this.facade.dispatch(PersonalAgendaPageActions.getSessionsForDate({ date }));
    // For who comes back. The date alone means the same day in every zone.
    const extras = { queryParams: { activeDate: midnight.split('T')[0] }, replaceUrl: true };
    this.routing.dispatch(
      AppRoutingActions.goToAppUserPage({ urlSegments: [UserPagePath.personalAgenda], extras }),
    );
  }

  /**
   * With moments and a chosen day at hand, just that day is asked for again, and what is on show
   * stays meanwhile. Otherwise loading starts over with enterPage, which also resets the page
   * state.
   */
  protected retry(): void {
    const { dates, currentDate: date } = this.state() ?? {};
    this.facade.dispatch(
      dates?.length && date
        ? PersonalAgendaPageActions.getSessionsForDate({ date })
        : PersonalAgendaPageActions.enterPage(),
    );
  }

  /**
   * An effect hands the mode to the timezone service, whose chosenTimezone signal then updates the
   * days here.
   */
  protected selectTimezone(mode: TimezoneMode): void {
    this.facade.dispatch(PersonalAgendaPageActions.updateSelectedTimezone({ mode }));
  }

  /**
   * Takes no more than the two ids, so both the list's whole session and the calendar's short pair
   * fit.
   */
  protected openSession({
    module_id: moduleId,
    id: sessionId,
  }: Pick<NonNullable<ScheduledItem['session']>, 'id' | 'module_id'>): void {
    this.facade.dispatch(PersonalAgendaPageActions.goToSession({ moduleId, sessionId }));
  }

  /**
   * May be called repeatedly for a session: the effect asks for nothing if its details are stored
   * already.
   */
  protected loadDetails(sessionId: number): void {
    this.facade.dispatch(PersonalAgendaPageActions.sessionExpanded({ sessionId }));
  }

  protected openMeetings(): void {
    this.routing.dispatch(AppRoutingActions.goToAppUserPage({ urlSegments: [UserPagePath.meetings] }));
  }

  protected download(): void {
    this.facade.dispatch(PersonalAgendaPageActions.downloadSessionsIcal());
  }

  protected toggleMobileView(): void {
    this.mobileIsViewingCalendar.update((isViewing) => !isViewing);
  }
}
