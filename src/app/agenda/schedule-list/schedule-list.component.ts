/*
 * Draws sessions as cards and passes their clicks on to the parent. The list goes through two
 * linked signals: one picks the card to open at, the other limits how many cards from the start
 * are rendered and then grows until the list is complete. The id lists from the parent become
 * sets, in which each card looks itself up.
 */
import { Component, computed, input, linkedSignal, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ScrollToDirective } from '@ui/scrolling/scroll-to.directive';
import { AgendaCardComponent } from '../agenda-card/agenda-card.component';
import { AgendaCardFeatures, ScheduleListItem, Session } from '../agenda.models';
import { growWithFrames } from '../grow-with-frames';
import { injectIsOnNow, isOnNow } from './is-on-now';

/** How many cards are drawn before anything shows, and how many titles join them in each step afterwards. */
const FIRST_CARDS = 4;
/**
 * With 50 sessions and the opening at index 10, the limit goes from 14 to 34 to 54, and the slice
 * ends at 50.
 */
const MORE_CARDS = 20;

/** Sessions as cards, with what they mean to the signed-in person. */
@Component({
  selector: 'ov-schedule-list',
  imports: [AgendaCardComponent, ScrollToDirective, TranslatePipe],
  template: `
    @let label = 'AGENDA_EVENT_ACTION' | translate;
    @for (item of shownSessions(); track item.slim.id) {
      @let session = item.slim;
      <ov-agenda-card
        role="listitem"
        [class]="'ov-schedule-list-item-' + session.id"
        [attr.aria-label]="label"
        [ovScrollTo]="session.id === opening().id"
        [drawn]="isFirst($index)"
        [session]="session"
        [expandedSession]="item.expanded"
        [enabledFeatures]="enabledFeatures()"
        [showTicket]="showTicket()"
        [showDate]="showDayDate()"
        [flatStyling]="flatCardStyling()"
        [isOnNow]="isOnNow(session)"
        [isInPersonalAgenda]="personalAgenda().has(session.id)"
        [isOnWaitingList]="waitingList().has(session.id)"
        [isTogglingInProgress]="toggling().has(session.id)"
        (sessionClick)="sessionClick.emit(session)"
        (sessionExpanded)="sessionExpanded.emit(session)"
        (ticketClick)="ticketClick.emit(session)"
      />
    }
  `,
  styleUrl: './schedule-list.component.scss',
  host: { role: 'list', '[class.with-attendees]': 'enabledFeatures().show_attendees' },
})
export class ScheduleListComponent {
  readonly sessions = input.required<readonly ScheduleListItem[]>();
  readonly enabledFeatures = input.required<AgendaCardFeatures>();
  readonly personalAgendaSessions = input<readonly number[]>();
  readonly personalWaitingListSessions = input<readonly number[]>();
  readonly togglingSessionsInProgress = input<readonly number[]>();
  readonly showTicket = input(true);
  readonly showDayDate = input(false);
  readonly scrollToFirstOn = input(false);
  readonly flatCardStyling = input(false);

  /**
   * Reads the clock for the template and draws it again at each start and end. The imported
   * function of the same name, used for the opening, has no such ticks.
   */
  protected readonly isOnNow = injectIsOnNow(() => this.sessions().map(({ slim }) => slim));

  readonly sessionClick = output<Session>();
  readonly sessionExpanded = output<Session>();
  readonly ticketClick = output<Session>();

  /**
   * Sets, because the template looks up each card in all three on every pass. An input that is
   * still undefined gives an empty set.
   */
  protected readonly personalAgenda = computed(() => new Set(this.personalAgendaSessions()));
  protected readonly waitingList = computed(() => new Set(this.personalWaitingListSessions()));
  protected readonly toggling = computed(() => new Set(this.togglingSessionsInProgress()));

  /** Where a new list opens; one that only changes stays where it is, with all the cards that it shows. */
  protected readonly opening = linkedSignal<readonly ScheduleListItem[], { id?: number; index: number }>({
    source: this.sessions,
    computation: (sessions, previous) => {
      const known = new Set(previous?.source.map(({ slim }) => slim.id));
      // One shared id is enough to count as the same list. Handing back the very same object
      // matters: the limit depends on it, and a new object would throw the limit back to the first
      // cards. After an empty list nothing is known, so the sessions that arrive then get an
      // opening of their own.
      if (previous && sessions.some(({ slim }) => known.has(slim.id))) return previous.value;
      const index = sessions.findIndex(({ slim }) => this.scrollToFirstOn() && isOnNow(slim));
      // Where no session is on, findIndex gives -1: the id is undefined, so no card is scrolled
      // to, and the index becomes 0.
      return { id: sessions[index]?.slim.id, index: Math.max(0, index) };
    },
  });
  /** The others follow as soon as the first ones are on screen: a day may have hundreds. */
  private readonly limit = linkedSignal(() => this.opening().index + FIRST_CARDS);
  protected readonly shownSessions = computed(() => this.sessions().slice(0, this.limit()));

  constructor() {
    growWithFrames(this.limit, () => this.sessions().length, MORE_CARDS);
  }

  /**
   * With the opening at index 10 this holds for the cards 10 to 13; those before and after them
   * are rendered without the drawn flag.
   */
  protected isFirst(index: number): boolean {
    const { index: first } = this.opening();
    return index >= first && index < first + FIRST_CARDS;
  }
}
