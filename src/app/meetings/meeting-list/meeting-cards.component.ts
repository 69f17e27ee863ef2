/*
 * Shows one category of meetings and reports what is chosen on a card. The list comes in from the
 * parent, which also starts the first load; this component only dispatches requests for further
 * pages and for another try. rows pairs each meeting with the day heading that goes above it, if
 * there is one. A chosen action leaves through the output and isn't carried out here.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { LoadFailureComponent } from '@ui/frame/load-failure/load-failure.component';
import { LoadingSpinnerComponent } from '@ui/frame/loading-spinner/loading-spinner.component';
import { NoDataComponent } from '@ui/frame/no-data/no-data.component';
import { formatDate } from '@ui/pipes/date-format.pipe';
import { InfiniteScrollDirective } from '@ui/scrolling/infinite-scroll.directive';
import { MeetingCardAction } from '../cards/card-menus';
import { MeetingCardComponent } from '../cards/meeting-card.component';
import { Meeting, MeetingCategory } from '../meetings.models';
import { MeetingBookingFacadeService, ShownMeetingList } from '../store/meeting-booking-facade.service';
import { MeetingBookingListActions as ListActions } from '../store/meeting-booking.actions';
import { today, toDay } from '../time-grid/times-of-day';

/** By these, organisers' style sheets address the cards of one list. */
const CARD_CLASSES: Record<MeetingCategory, string> = {
  UPCOMING: 'ov-upcoming-meeting-card',
  COMPLETED: 'ov-completed-meeting-card',
  SENT: 'ov-pending-meeting-card',
  RECEIVED: 'ov-received-meeting-card',
};

/**
 * The category goes along because carryOut in MeetingListComponent hands it on to the service.
 */
export interface MeetingCardChoice {
  action: MeetingCardAction;
  meeting: Meeting;
  category: MeetingCategory;
}

/** One of the four lists, read page by page. */
@Component({
  selector: 'ov-meeting-cards',
  imports: [
    InfiniteScrollDirective,
    LoadFailureComponent,
    LoadingSpinnerComponent,
    MeetingCardComponent,
    NoDataComponent,
    TranslatePipe,
  ],
  templateUrl: './meeting-cards.component.html',
  styleUrl: './meeting-cards.component.scss',
})
export class MeetingCardsComponent {
  private readonly facade = inject(MeetingBookingFacadeService);

  readonly category = input.required<MeetingCategory>();
  readonly list = input.required<ShownMeetingList>();
  readonly viewingAs = input.required<number>();
  readonly chosen = output<MeetingCardChoice>();

  protected readonly cardClasses = CARD_CLASSES;

  /**
   * The lists of sent and received requests get no day headings.
   */
  private readonly showsDays = computed(
    () => this.category() === MeetingCategory.Upcoming || this.category() === MeetingCategory.Completed,
  );

  protected readonly rows = computed(() =>
    this.list().shown.map((meeting, index, meetings) => {
      const day = toDay(meeting.start);
      // Only the row before is compared, so the list has to arrive in order of start. Starts on 3,
      // 3 and 4 July give a heading, none and a heading.
      const startsDay = this.showsDays() && (index === 0 || day !== toDay(meetings[index - 1].start));
      // False where no heading belongs, otherwise a translation key for today or a formatted date.
      const dayBreak =
        startsDay && (day === today() ? 'MEETINGS_TODAY' : formatDate(meeting.start, 'shortDate'));
      return { meeting, dayBreak };
    }),
  );

  protected fetchMore(): void {
    this.facade.dispatch(ListActions.fetchMoreMeetings({ status: this.category() }));
  }

  /**
   * Unlike the fetch in MeetingListComponent, this one leaves out fromStart.
   */
  protected retry(): void {
    this.facade.dispatch(ListActions.fetchMeetingList({ status: this.category() }));
  }
}
