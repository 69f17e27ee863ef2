import { Component, computed, inject, input, model, output } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, EMPTY, Subject, switchMap } from 'rxjs';
import { RunningWritesService } from '@core/store/running-writes.service';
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

const TABS: { tab: MeetingBookingTab; label: string; category?: MeetingCategory }[] = [
  { tab: MeetingBookingTab.Upcoming, label: 'MEETINGS_TAB_UPCOMING', category: Upcoming },
  { tab: MeetingBookingTab.Completed, label: 'MEETINGS_TAB_COMPLETED', category: Completed },
  { tab: MeetingBookingTab.Requests, label: 'MEETINGS_TAB_REQUESTS', category: Received },
  { tab: MeetingBookingTab.Availability, label: 'MEETINGS_TAB_AVAILABILITY' },
];

export interface OpenedTab {
  tab: MeetingBookingTab;
  /** Which of the requests are shown: the received ones, unless it says otherwise. */
  category?: MeetingCategory;
}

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
  readonly opened = model.required<OpenedTab>();
  readonly openMeetingForm = output<void>();
  readonly openViewMeetingPage = output<Meeting>();
  readonly openEditMeetingPage = output<Meeting>();

  protected readonly tabs = TABS;
  protected readonly categories = [Sent, Completed, Upcoming, Received];
  protected readonly requestLists = [Sent, Received];
  protected readonly config = toSignal(this.facade.getMeetingConfig());
  protected readonly isDownloading = computed(() => this.writes.isRunning(MeetingWrites.report));

  protected readonly lists = {
    [Upcoming]: this.follow(Upcoming),
    [Completed]: this.follow(Completed),
    [Sent]: this.follow(Sent),
    [Received]: this.follow(Received),
  };

  protected readonly currentTab = computed(() => this.opened().tab);

  /** The list that is shown. */
  protected readonly category = computed(() => {
    const { tab: opened, category } = this.opened();
    return category ?? TABS.find(({ tab }) => tab === opened)?.category;
  });

  private readonly seriesToEdit = new Subject<Meeting>();

  constructor() {
    for (const status of this.categories) this.fetch(status);
    this.seriesToEdit
      .pipe(
        switchMap((meeting) =>
          this.meetings.getMeetingSeriesFromInstance(meeting).pipe(
            catchError((error) => {
              this.facade.dispatch(MeetingBookingActions.httpError({ error }));
              return EMPTY;
            }),
          ),
        ),
        takeUntilDestroyed(),
      )
      .subscribe((series) => this.openEditMeetingPage.emit(series));
  }

  protected showTab({ tab, category }: (typeof TABS)[number]): void {
    this.opened.set({ tab });
    if (category) this.fetch(category);
  }

  protected showRequests(category: MeetingCategory): void {
    this.opened.set({ tab: MeetingBookingTab.Requests, category });
    this.fetch(category);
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
        return this.seriesToEdit.next(meeting);
      default:
        return this.meetings[action](meeting, category);
    }
  }

  private follow(status: MeetingCategory) {
    return toSignal(this.facade.getMeetingList(status), { requireSync: true });
  }

  private fetch(status: MeetingCategory): void {
    this.facade.dispatch(ListActions.fetchMeetingList({ status, fromStart: true }));
  }
}
