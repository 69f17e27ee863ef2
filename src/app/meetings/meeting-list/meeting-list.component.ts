/*
 * Holds the four meeting lists and the availability behind one view model, and routes what is
 * chosen on a card. All four lists are fetched on creation and read from the store as signals;
 * show() fetches a list again each time it is opened. Choices from the cards arrive in carryOut,
 * which emits to the parent, dispatches or calls the service. Editing a series takes a detour
 * through a subject, because the series has to be looked up from the chosen instance first.
 */
import { Component, computed, inject, input, model, output } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, EMPTY, Subject, switchMap } from 'rxjs';
import { RunningWritesService } from '@core/store/running-writes.service';
import { TabListDirective } from '@ui/directives/tab-list.directive';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { LoadingSpinnerComponent } from '@ui/frame/loading-spinner/loading-spinner.component';
import { MeetingAvailabilityTabComponent } from '../availability/meeting-availability-tab.component';
import { MeetingService } from '../meeting.service';
import { Meeting, MeetingBookingTab, MeetingCategory } from '../meetings.models';
import { MeetingBookingFacadeService } from '../store/meeting-booking-facade.service';
import {
  MeetingBookingActions,
  MeetingBookingListActions as ListActions,
} from '../store/meeting-booking.actions';
import { MeetingWrites } from '../store/meeting-writes';
import { MeetingCardChoice, MeetingCardsComponent } from './meeting-cards.component';
import { PulseCountDirective } from './pulse-count.directive';

const { Upcoming, Sent, Completed, Received } = MeetingCategory;

/** One of the four lists, or the times at which one can be booked. */
export type MeetingView = MeetingCategory | typeof MeetingBookingTab.Availability;

/** Each tab with the view that it opens. */
export const MEETING_TABS: { name: MeetingBookingTab; label: string; view: MeetingView }[] = [
  { name: MeetingBookingTab.Upcoming, label: 'MEETINGS_TAB_UPCOMING', view: Upcoming },
  { name: MeetingBookingTab.Completed, label: 'MEETINGS_TAB_COMPLETED', view: Completed },
  { name: MeetingBookingTab.Requests, label: 'MEETINGS_TAB_REQUESTS', view: Received },
  { name: MeetingBookingTab.Availability, label: 'MEETINGS_TAB_AVAILABILITY', view: 'availability' },
];

/** The signed-in person's meetings, requests and availability, in four tabs. */
@Component({
  selector: 'ov-meeting-list',
  imports: [
    IconComponent,
    IonButton,
    LoadingSpinnerComponent,
    MeetingAvailabilityTabComponent,
    MeetingCardsComponent,
    PulseCountDirective,
    TabListDirective,
    TranslatePipe,
  ],
  templateUrl: './meeting-list.component.html',
  styleUrl: './meeting-list.component.scss',
})
export class MeetingListComponent {
  private readonly facade = inject(MeetingBookingFacadeService);
  private readonly meetings = inject(MeetingService);
  private readonly writes = inject(RunningWritesService);

  readonly viewingAs = input.required<number>();
  readonly view = model.required<MeetingView>();
  readonly openMeetingForm = output<void>();
  readonly openViewMeetingPage = output<Meeting>();
  readonly openEditMeetingPage = output<Meeting>();

  protected readonly tabs = MEETING_TABS;
  protected readonly categories = [Sent, Completed, Upcoming, Received];
  protected readonly requestLists = [Sent, Received];
  protected readonly config = toSignal(this.facade.getMeetingConfig());
  protected readonly isDownloading = computed(() => this.writes.isRunning(MeetingWrites.report));

  /**
   * These initialisers call follow, which uses the facade, so the facade has to be declared above
   * them.
   */
  protected readonly lists = {
    [Upcoming]: this.follow(Upcoming),
    [Completed]: this.follow(Completed),
    [Sent]: this.follow(Sent),
    [Received]: this.follow(Received),
  };

  /** The sent requests stand in the tab of the received ones. */
  protected readonly viewOfTab = computed(() => (this.view() === Sent ? Received : this.view()));

  private readonly seriesToEdit = new Subject<Meeting>();

  constructor() {
    for (const status of this.categories) this.fetch(status);
    // switchMap drops a lookup under way when another series is chosen, so just the latest choice
    // opens the edit page.
    this.seriesToEdit
      .pipe(
        switchMap((meeting) =>
          this.meetings.getMeetingSeriesFromInstance(meeting).pipe(
            catchError((error) => {
              // Caught within the inner stream. An error that reached the outer one would end it,
              // and editSeries would do nothing from then on.
              this.facade.dispatch(MeetingBookingActions.httpError({ error }));
              return EMPTY;
            }),
          ),
        ),
        takeUntilDestroyed(),
      )
      .subscribe((series) => this.openEditMeetingPage.emit(series));
  }

  protected show(view: MeetingView): void {
    this.view.set(view);
    // Availability isn't a MeetingCategory and has no list to fetch.
    if (view !== 'availability') this.fetch(view);
  }

  protected downloadReport(): void {
    this.facade.dispatch(ListActions.downloadMeetings({ status: Completed }));
  }

  protected carryOut({ action, meeting, category }: MeetingCardChoice): void {
    switch (action) {
      case 'joinMeeting':
        this.facade.dispatch(MeetingBookingActions.joinMeeting({ meeting }));
        return this.openViewMeetingPage.emit(meeting);
      case 'viewMeeting':
        return this.openViewMeetingPage.emit(meeting);
      case 'editMeeting':
        return this.openEditMeetingPage.emit(meeting);
      case 'editSeries':
        // The edit page opens later, through the subscription in the constructor, once the series
        // has been found.
        return this.seriesToEdit.next(meeting);
      default:
        // The remaining actions are names of MeetingService methods and are called by that name. A
        // new card action needs either a case above or a method of the same name there that takes
        // the meeting and its category.
        return this.meetings[action](meeting, category);
    }
  }

  private follow(status: MeetingCategory) {
    // requireSync spares the lists an undefined value, but the store then has to emit on
    // subscription, or toSignal throws. toSignal also needs an injection context, which the field
    // initialisers provide.
    return toSignal(this.facade.getMeetingList(status), { requireSync: true });
  }

  private fetch(status: MeetingCategory): void {
    // Loads from here set fromStart, both on creation and on a change of view; further pages are
    // requested by MeetingCardsComponent.
    this.facade.dispatch(ListActions.fetchMeetingList({ status, fromStart: true }));
  }
}
