import {
  afterNextRender,
  Component,
  computed,
  DestroyRef,
  effect,
  ElementRef,
  inject,
  Injector,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, ParamMap } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, EMPTY } from 'rxjs';
import { MinglaApiService } from '@content/networking/mingla-api.service';
import { focusElement, getFocusTargets } from '@core/focus/focus-trap';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { PageTabService } from '@core/routing/page-tab.service';
import { Breakpoints, BreakpointService } from '@core/services/breakpoint.service';
import { injectForOpenApp } from '@core/store/app-request';
import { BackLayer, closeOnBack } from '@ui/frame/close-on-back';
import { LoadingSpinnerComponent } from '@ui/frame/loading-spinner/loading-spinner.component';
import { PageComponent } from '@ui/frame/page/page.component';
import { MeetingDetailComponent } from '../meeting-detail/meeting-detail.component';
import { MeetingFormComponent } from '../meeting-form/meeting-form.component';
import { Preselection } from '../meeting-form/meeting-form.service';
import { MEETING_TABS, MeetingListComponent, MeetingView } from '../meeting-list/meeting-list.component';
import { isPartOf, Meeting, MeetingBookingQueryParam, MeetingCategory } from '../meetings.models';
import { getTitle } from '../participants';
import { MeetingBookingFacadeService } from '../store/meeting-booking-facade.service';
import {
  MeetingBookingActions,
  MeetingBookingListActions as ListActions,
} from '../store/meeting-booking.actions';

/** The meeting in the working area, which else holds the form for a new one. */
interface Work {
  viewed?: Meeting;
  amended?: Meeting;
}

/**
 * The list beside the form or one meeting; on small screens one of the two. The other is only hidden, so
 * that turning a tablet loses nothing and the list is found as it was left.
 */
@Component({
  selector: 'ov-meeting-booking-page',
  imports: [
    LoadingSpinnerComponent,
    MeetingDetailComponent,
    MeetingFormComponent,
    MeetingListComponent,
    PageComponent,
    TranslatePipe,
  ],
  templateUrl: './meeting-booking-page.component.html',
  styleUrl: './meeting-booking-page.component.scss',
})
export class MeetingBookingPageComponent {
  private readonly facade = inject(MeetingBookingFacadeService);
  private readonly injector = inject(Injector);
  private readonly pageTab = inject(PageTabService);
  private readonly roomsApi = inject(MinglaApiService);
  private readonly forOpenApp = injectForOpenApp();

  private readonly workingArea = viewChild<ElementRef<HTMLElement>>('workingArea');
  private readonly list = viewChild(MeetingListComponent, { read: ElementRef<HTMLElement> });

  protected readonly me = toSignal(inject(AuthenticationFacadeService).getAuthenticatedPerson());
  protected readonly config = toSignal(this.facade.getMeetingConfig());
  protected readonly listView = signal<MeetingView>(
    this.pageTab.read([...Object.values(MeetingCategory), 'availability']) ?? MeetingCategory.Upcoming,
  );
  protected readonly work = signal<Work>({});
  /** Whom the new meeting is for, where a link has opened the form. */
  protected readonly preselection = signal<Preselection | undefined>(undefined);
  protected readonly isViewingMeetingPage = signal(false);
  /** Android's Back then leads to where the link was, not to the list. */
  private isOpenedByLink = false;
  /** What had the keyboard in the list last. */
  protected leftBy?: EventTarget | null;

  /** Without them online meetings are video calls. */
  protected readonly rooms = toSignal(
    this.forOpenApp((appName) => this.roomsApi.getAllRooms(appName)).pipe(catchError(() => EMPTY)),
    { initialValue: [] },
  );

  private readonly upcoming = this.follow(MeetingCategory.Upcoming);
  private readonly completed = this.follow(MeetingCategory.Completed);

  /** As the lists have it now: it may have changed since it was opened. */
  protected readonly viewedMeeting = computed(() => {
    const { viewed } = this.work();
    const listed = [...this.upcoming().shown, ...this.completed().shown];
    return listed.find(({ id }) => id === viewed?.id) ?? viewed;
  });

  protected readonly workTitle = computed(() => {
    const [meeting, me] = [this.viewedMeeting(), this.me()];
    if (meeting && me) return getTitle(meeting, me.id);
    return this.work().amended ? 'MEETINGS_EDIT_MEETING' : 'MEETINGS_CREATE_MEETING';
  });

  /** The meetings to come have it no longer: others have called it off, or moved it and ask anew. */
  private readonly isCalledOff = computed(() => {
    const meeting = this.viewedMeeting();
    const { shown, hasReachedEnd } = this.upcoming();
    if (!meeting || shown.includes(meeting) || Date.parse(meeting.end) <= Date.now()) return false;
    return hasReachedEnd || shown.some(({ start }) => Date.parse(start) > Date.parse(meeting.start));
  });

  constructor() {
    effect(() => {
      if (this.isCalledOff()) this.backToList();
    });

    const isSmall = toSignal(inject(BreakpointService).is(({ width }) => width <= Breakpoints.Large));
    closeOnBack(
      BackLayer.Panel,
      () => this.backToList(),
      () => this.isViewingMeetingPage() && !!isSmall() && !this.isOpenedByLink,
    );

    this.facade.dispatch(MeetingBookingActions.getAvailableTags());
    this.facade.dispatch(MeetingBookingActions.loadMeetingBookingConfig());
    this.facade.dispatch(MeetingBookingActions.getLocations());
    inject(DestroyRef).onDestroy(() => this.facade.dispatch(MeetingBookingActions.leavePage()));

    inject(ActivatedRoute)
      .queryParamMap.pipe(takeUntilDestroyed())
      .subscribe((query) => this.followQuery(query));

    this.facade
      .actionOfType(
        ListActions.cancelMeetingSuccess,
        ListActions.cancelRecurringMeetingSuccess,
        ListActions.declineMeetingSuccess,
        ListActions.declineRecurringMeetingSuccess,
      )
      .pipe(takeUntilDestroyed())
      .subscribe(({ meetingId }) => {
        const open = this.work().viewed ?? this.work().amended;
        if (open && isPartOf(meetingId, open)) this.backToList();
      });
  }

  /**
   * Who has gone on to look at another meeting before the answer came stays with it. Others go on in the list; on
   * small screens the emptied form hides it.
   */
  protected startAfresh(): void {
    const { viewed } = this.work();
    this.work.set({ viewed });
    if (viewed) return;
    this.showWorkFromTop();
    this.afterRender(() => this.focusList());
  }

  protected showInList(view: MeetingView): void {
    this.listView.set(view);
    this.writeTab();
  }

  protected amend(amended: Meeting): void {
    this.preselection.set(undefined);
    this.open({ amended });
  }

  /** What was begun for a new meeting stays in its form, also behind a meeting that is looked at. */
  protected open(work: Work = {}): void {
    this.work.set(work);
    this.isOpenedByLink = false;
    this.isViewingMeetingPage.set(true);
    this.showWorkFromTop();
  }

  protected backToList(): void {
    const { activeElement, body } = document;
    this.work.set({});
    this.isViewingMeetingPage.set(false);
    // Others may have called the meeting off, while one was busy elsewhere.
    if (activeElement !== body && !this.workingArea()?.nativeElement.contains(activeElement)) return;
    this.afterRender(() => {
      if (this.leftBy instanceof HTMLElement && this.leftBy.isConnected) focusElement(this.leftBy);
      else this.focusList();
    });
  }

  private focusList(): void {
    const [selectedTab] = getFocusTargets(this.list()!.nativeElement);
    if (selectedTab) focusElement(selectedTab);
  }

  /** The parameters act once: they are taken off the address, and out of the browser's history. */
  private followQuery(query: ParamMap): void {
    if (!Object.values(MeetingBookingQueryParam).some((name) => query.has(name))) return;
    const personId = Number(query.get(MeetingBookingQueryParam.personId));
    const companyId = Number(query.get(MeetingBookingQueryParam.companyId));
    const tab = MEETING_TABS.find(({ name }) => name === query.get(MeetingBookingQueryParam.initialTab));
    if (tab) {
      this.listView.set(tab.view);
      this.isViewingMeetingPage.set(false);
    }
    if (personId || companyId) {
      this.preselection.set({ personId, companyId });
      this.open();
      this.isOpenedByLink = true;
    }
    this.afterRender(() => this.writeTab());
  }

  private follow(status: MeetingCategory) {
    return toSignal(this.facade.getMeetingList(status), { requireSync: true });
  }

  private writeTab(): void {
    const view = this.listView();
    this.pageTab.write(view === MeetingCategory.Upcoming ? undefined : view);
  }

  /** While the list hides it, the focus stays where it is. */
  private showWorkFromTop(): void {
    this.afterRender(() => {
      const area = this.workingArea()?.nativeElement;
      area?.scrollTo(0, 0);
      if (area) focusElement(area);
    });
  }

  private afterRender(run: () => void): void {
    afterNextRender(run, { injector: this.injector });
  }
}
