/*
 * Runs the agenda page: it reads the address, tells the store what to load and shows what comes
 * back. Control goes one way, from template events through dispatched actions to the facade's
 * streams, which are turned into signals here. What stays local is the text in the search box,
 * whether the list opens at the current session, and the day that was opened last. The page also
 * announces days and search results to screen readers and moves scroll position and focus when
 * another day opens.
 */
import {
  afterNextRender,
  Component,
  computed,
  ElementRef,
  inject,
  Injector,
  OnDestroy,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed, toObservable, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, NavigationEnd, Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { distinctUntilChanged, filter, skip } from 'rxjs';
import { focusElement } from '@core/focus/focus-trap';
import { SelectedTimezoneService } from '@core/i18n/selected-timezone.service';
import { TimezoneMode } from '@core/i18n/timezone-mode';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { TranslatedLiveAnnouncerService } from '@core/notifications/translated-live-announcer.service';
import { DeparturesService } from '@core/routing/departures.service';
import { getNavigationInfo } from '@core/routing/navigation-info';
import { readRouteId } from '@core/routing/route-id';
import { RouteParam, UserPagePath } from '@core/routing/route-paths';
import { AppRoutingFacadeService } from '@core/routing/store/app-routing-facade.service';
import { AppRoutingActions } from '@core/routing/store/app-routing.actions';
import { Breakpoints, BreakpointService } from '@core/services/breakpoint.service';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { SidebarService } from '@shell/layout/sidebar.service';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { latePart } from '@ui/frame/late-part';
import { LoadFailureComponent } from '@ui/frame/load-failure/load-failure.component';
import { LoadingSpinnerComponent } from '@ui/frame/loading-spinner/loading-spinner.component';
import { NoDataComponent } from '@ui/frame/no-data/no-data.component';
import { PageComponent } from '@ui/frame/page/page.component';
import { formatDate } from '@ui/pipes/date-format.pipe';
import { SearchService } from '@ui/search/search.service';
import { AgendaView, Session } from '../agenda.models';
import { AgendaCalendarComponent } from '../calendar/agenda-calendar/agenda-calendar.component';
import { isOnNow } from '../schedule-list/is-on-now';
import { createDateState } from '../store/agenda-days';
import { AgendaModuleFacadeService } from '../store/agenda-module-facade.service';
import { AgendaSharedFacadeService } from '../store/agenda-shared-facade.service';
import { AgendaModuleActions } from '../store/agenda.actions';
import { TimezoneTabsComponent } from '../timezone-tabs/timezone-tabs.component';
import { AgendaModuleHeaderComponent } from './agenda-module-header/agenda-module-header.component';
import { AgendaModuleListComponent } from './agenda-module-list/agenda-module-list.component';
import { AgendaModuleClearFilterBannerComponent } from './clear-filter-banner/agenda-module-clear-filter-banner.component';

/** An agenda, one day at a time. */
@Component({
  selector: 'ov-agenda-module',
  imports: [
    AgendaCalendarComponent,
    AgendaModuleClearFilterBannerComponent,
    AgendaModuleHeaderComponent,
    AgendaModuleListComponent,
    IconComponent,
    LoadFailureComponent,
    LoadingSpinnerComponent,
    NoDataComponent,
    PageComponent,
    TimezoneTabsComponent,
    TranslatePipe,
  ],
  templateUrl: './agenda-module.component.html',
  styleUrl: './agenda-module.component.scss',
})
export class AgendaModuleComponent implements OnDestroy {
  private readonly announcer = inject(TranslatedLiveAnnouncerService);
  private readonly departures = inject(DeparturesService);
  private readonly facade = inject(AgendaModuleFacadeService);
  private readonly injector = inject(Injector);
  private readonly route = inject(ActivatedRoute);
  private readonly router = inject(Router);
  private readonly routing = inject(AppRoutingFacadeService);
  private readonly schedule = inject(AgendaSharedFacadeService);
  private readonly sidebars = inject(SidebarService);
  private readonly timezones = inject(SelectedTimezoneService);

  protected readonly AgendaView = AgendaView;
  /**
   * What stands in the box right now. What is searched for is searchTerm, which comes out of the
   * search service.
   */
  protected readonly searchText = signal('');

  protected readonly person = toSignal(inject(AuthenticationFacadeService).getAuthenticatedPerson());
  protected readonly app = toSignal(inject(AppCoreFacadeService).getAppSettings());
  protected readonly initialising = toSignal(this.facade.getInitialising());
  protected readonly module = toSignal(this.facade.getModule());
  protected readonly view = toSignal(this.facade.getView());
  protected readonly populatedDates = toSignal(this.facade.getPopulatedDates());
  protected readonly currentDate = toSignal(this.facade.getCurrentDate());
  /**
   * Compared with undefined, not tested for truth, so that a date of 0 would still get a name. It
   * follows the chosen timezone as well as the day.
   */
  protected readonly dayName = computed(() => {
    const date = this.currentDate();
    return date === undefined ? null : formatDate(date, 'longDate', this.timezone());
  });
  /**
   * Starts as an empty list, as the announcements below count the sessions before the store has
   * delivered.
   */
  protected readonly sessions = toSignal(this.facade.getSessionsWithExpanded(), { initialValue: [] });
  protected readonly sessionsInitialising = toSignal(this.facade.getSessionsInitialising());
  protected readonly hasSearched = toSignal(this.facade.getHasSearched(), { initialValue: false });
  protected readonly searchDateSeparations = toSignal(this.facade.getSearchDateSeparations(), {
    initialValue: [],
  });
  protected readonly togglingSessionsInProgress = this.schedule.changingSessions;
  protected readonly enabledFeatures = toSignal(this.facade.getEnabledFeatures(), { initialValue: {} });
  protected readonly filterApplied = toSignal(this.facade.getFilterApplied(), { initialValue: false });
  protected readonly showFilterButton = toSignal(this.facade.getShowFilterButton());
  protected readonly tracks = toSignal(this.facade.getInUseTracks(), { initialValue: [] });
  protected readonly personalAgenda = toSignal(this.schedule.getPersonalAgenda(), { initialValue: [] });
  protected readonly personalWaitingList = toSignal(this.schedule.getPersonalWaitingList());
  protected readonly hasFailed = toSignal(this.facade.hasFailed());
  /**
   * The calendar's code is imported when that view is first shown, so those who stay with the list
   * don't load it.
   */
  protected readonly hasLoadedCalendar = latePart(
    computed(() => this.view() === AgendaView.Calendar),
    () => import('../calendar/agenda-calendar/agenda-calendar.component'),
  );
  protected readonly timezone = this.timezones.chosenTimezone;
  /**
   * Zones can agree on one day and not on another: London matches UTC in January but is an hour
   * ahead in July. So the days that a search found are checked too, and today stands in while no
   * day is chosen.
   */
  protected readonly timezonesDiffer = computed(() => {
    const found = this.hasSearched() ? this.searchDateSeparations().map(({ date }) => date) : [];
    return [this.currentDate() ?? Date.now(), ...found].some((day) => this.timezones.differOn(day));
  });
  protected readonly isTablet = toSignal(
    inject(BreakpointService).is(({ width }) => width < Breakpoints.Large),
  );

  /** Who comes back is led to where they were. */
  protected readonly opensAtNow = signal(true);

  private readonly scroller = viewChild<ElementRef<HTMLElement>>('scroller');
  private readonly content = viewChild<ElementRef<HTMLElement>>('agendaModuleContent');
  /**
   * toObservable starts with the signal's current value; skipping it leaves just the changes to
   * the box.
   */
  private readonly searchTerm$ = inject(SearchService).getSearchObservable({
    valueChanges: toObservable(this.searchText).pipe(skip(1)),
  });
  private readonly searchTerm = toSignal(this.searchTerm$, { initialValue: '' });
  /**
   * The day that was last scrolled to its top. While it is undefined, the next day with sessions
   * counts as newly opened.
   */
  private openedDate?: number;

  /**
   * These calls have to stay in the constructor: toObservable and takeUntilDestroyed need its
   * injection context, and followLinksToThisPage needs the navigation that is still under way.
   */
  constructor() {
    this.enterPage();
    this.followLinksToThisPage();
    // An emptied box isn't filtered out here: its term is submitted too, so that the store hears
    // that a search is over.
    this.searchTerm$
      .pipe(skip(1), takeUntilDestroyed())
      .subscribe((searchTerm) => this.facade.dispatch(AgendaModuleActions.submitSearch({ searchTerm })));
    this.announceDay();
    this.announceResults();
  }

  /**
   * The facade is injected from outside this component, so the store has to be told that the page
   * is gone.
   */
  ngOnDestroy(): void {
    this.facade.dispatch(AgendaModuleActions.leavePage());
  }

  protected showView(newView: AgendaView): void {
    // The calendar starts without a search; going to the list keeps it. The emptied text reaches
    // the store by way of the search stream, after the change of view, as toObservable emits later
    // and not during this call.
    if (newView === AgendaView.Calendar) this.clearSearch();
    this.facade.dispatch(AgendaModuleActions.changeView({ newView }));
  }

  protected showDate(newDate: string): void {
    // A day picked by hand opens at what is on, even if the page was entered by coming back.
    this.opensAtNow.set(true);
    this.facade.dispatch(AgendaModuleActions.changeDate({ newDate }));
  }

  protected openMySchedule(): void {
    this.routing.dispatch(AppRoutingActions.goToAppUserPage({ urlSegments: [UserPagePath.personalAgenda] }));
  }

  protected openSession(sessionId: number): void {
    this.facade.dispatch(AgendaModuleActions.clickSession({ sessionId }));
  }

  /**
   * A card that is opened again calls this again, with the same id.
   */
  protected loadDetails(sessionId: number): void {
    this.facade.dispatch(AgendaModuleActions.sessionExpanded({ sessionId }));
  }

  protected toggleSchedule(session: Session): void {
    this.facade.dispatch(AgendaModuleActions.ticketClicked({ session }));
  }

  protected download(): void {
    this.facade.dispatch(AgendaModuleActions.iCalDownload());
  }

  protected openFilter(): void {
    this.facade.dispatch(AgendaModuleActions.openFilter());
  }

  protected clearFilter(): void {
    this.facade.dispatch(AgendaModuleActions.clearFilter());
  }

  protected selectTimezone(mode: TimezoneMode): void {
    this.timezones.setTimezone(mode);
  }

  /**
   * Repeats the step that is likely to have failed. Without a day the page itself didn't load, so
   * it is entered anew; after a search the same term is submitted; otherwise the current day is
   * loaded again.
   */
  protected retry(): void {
    const date = this.currentDate();
    if (date === undefined) this.enterPage();
    else if (this.hasSearched())
      this.facade.dispatch(AgendaModuleActions.submitSearch({ searchTerm: this.searchTerm() }));
    else {
      // The day's state is built for the chosen timezone, so the same moment can belong to another
      // day after a change of zone.
      const dateState = createDateState(date, this.timezone());
      this.facade.dispatch(AgendaModuleActions.enterUnloadedDate({ dateState }));
    }
  }

  /**
   * Runs on creation, on a link to this page and on a retry without a day. It reads the snapshot,
   * so it works with the address as it is at that moment.
   */
  private enterPage(): void {
    const { params, queryParamMap: query } = this.route.snapshot;
    // Collects a repeated parameter and drops what isn't a number: filters=3&filters=x&filters=12
    // gives 3 and 12.
    const getIds = (name: string) =>
      query
        .getAll(name)
        .map((id) => Number.parseInt(id, 10))
        .filter(Number.isInteger);
    // Expects milliseconds. Text such as abc ends up as NaN, which becomes undefined here, and so
    // does 0; the store then gets no date.
    const date = new Date(Number.parseInt(query.get('activeDate') ?? '', 10)).getTime() || undefined;
    // Forgotten on purpose of the new entry: without this, entering with the same day again would
    // leave scroll position and focus where they were.
    this.openedDate = undefined;
    // With a last departure on record the reader is on the way back, so the list must not jump to
    // the session that is on.
    this.opensAtNow.set(!this.departures.getLast());
    this.facade.dispatch(
      AgendaModuleActions.enterPage({
        moduleId: readRouteId(params, RouteParam.moduleId),
        filterOpen: query.get('tracksOpen') === 'true',
        initialFilter: {
          filterMode: query.get('filterMode') ?? undefined,
          filters: getIds('filters'),
          locations: getIds('locations'),
        },
        view: query.get('activeView') ?? undefined,
        date,
      }),
    );
    // If the box is empty already, the signal doesn't change and no search is submitted.
    this.clearSearch();
  }

  private clearSearch(): void {
    this.searchText.set('');
  }

  /** A link to this very page, such as one that opens the filter, enters it anew. Its own updates of the address don't. */
  private followLinksToThisPage(): void {
    // The navigation that creates this page ends after the constructor has run. Its id is kept so
    // that its own end doesn't enter the page a second time.
    const enteredBy = this.router.currentNavigation()?.id;
    this.router.events
      .pipe(
        filter((event) => event instanceof NavigationEnd),
        filter(({ id }) => id !== enteredBy),
        filter(() => !getNavigationInfo(this.router.currentNavigation()).isAddressUpdate),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.enterPage());
  }

  private announceDay(): void {
    // The computed makes a new object at each run, so it needs its own comparison. A booking that
    // leaves the day at 12 sessions stays silent, while a filter that brings it down to 9 is
    // announced.
    const day = computed(() => ({ date: this.currentDate(), sessions: this.sessions().length }), {
      equal: (a, b) => a.date === b.date && a.sessions === b.sessions,
    });
    // Empty days are passed over, which also covers the time before sessions arrive. The search
    // term is just looked up here: a change of term alone doesn't trigger this, and results have
    // their own announcement.
    toObservable(day)
      .pipe(
        filter(({ sessions }) => sessions > 0 && !this.searchTerm()),
        takeUntilDestroyed(),
      )
      .subscribe(({ date, sessions }) => {
        void this.announcer.announce('AGENDA_DATE_SESSIONS_ANNOUNCEMENT', {
          translateParams: { date: formatDate(date, 'longDate', this.timezone()), sessions },
          politeness: 'assertive',
        });
        // Whoever filters, searches or books stays where they are.
        if (date === this.openedDate) return;
        // Remembered before scrolling and focusing, so that further changes within this day are
        // announced but don't move the reader.
        this.openedDate = date;
        this.scroller()?.nativeElement.scrollTo({ top: 0, behavior: 'instant' });
        // The new day's cards are in the page after the next render, not yet now. The injector is
        // passed along because this callback runs outside an injection context.
        afterNextRender({ read: () => void this.focusOpening() }, { injector: this.injector });
      });
  }

  /** Reading begins where the list opens: at the session that is on now. */
  private async focusOpening(): Promise<void> {
    // The menu that has led here gives the keyboard back as it closes.
    await this.sidebars.whenUncovered();
    // Somebody types, or is at a session already, as on the way back.
    if (document.activeElement?.matches(':read-write, [data-row] *')) return;
    // Looked up after the wait, as the page may have been redrawn or left in the meantime; without
    // content nothing gets focus.
    const content = this.content()?.nativeElement;
    // On the way back, or when nothing is on, the id is undefined. The selector below then finds
    // no card, and the focus goes to the content as a whole.
    const id = this.sessions().find(({ slim }) => this.opensAtNow() && isOnNow(slim))?.slim.id;
    // The card puts its session's id in data-row on its host element, which this relies on.
    const title = content?.querySelector<HTMLElement>(`[data-row="${id}"] h3 button`);
    // The list decides where it stands; without preventScroll the browser would move it to bring
    // the focused element into view.
    if (content) focusElement(title ?? content, { preventScroll: true });
  }

  private announceResults(): void {
    const results = computed(() => {
      // The calendar stays with its day.
      const sessions =
        this.view() === AgendaView.Calendar
          ? this.sessions().length
          : this.searchDateSeparations().reduce((sum, day) => sum + day.sessions.length, 0);
      // Counts as 0 while sessions load, so that the number found for the previous term isn't
      // announced with the new one.
      return { search: this.searchTerm(), sessions: this.sessionsInitialising() ? 0 : sessions };
    });
    // The filter comes before the comparison, so the zeros in between don't count as a change: 4
    // results, a reload and the same 4 results for one term are announced once.
    toObservable(results)
      .pipe(
        filter(({ search, sessions }) => !!search && sessions > 0),
        distinctUntilChanged((a, b) => a.search === b.search && a.sessions === b.sessions),
        takeUntilDestroyed(),
      )
      .subscribe((translateParams) => {
        // The object goes to the translation as it is, so its property names, search and sessions,
        // are the placeholder names there.
        void this.announcer.announce('AGENDA_DATE_SESSIONS_SEARCHED_ANNOUNCEMENT', {
          translateParams,
          politeness: 'assertive',
        });
      });
  }
}
