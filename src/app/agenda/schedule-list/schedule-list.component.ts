import { afterRenderEffect, Component, computed, input, linkedSignal, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ScrollToDirective } from '@ui/lists/scroll-to.directive';
import { AgendaCardComponent } from '../agenda-card/agenda-card.component';
import { AgendaCardFeatures, ScheduleListItem, Session } from '../agenda.models';

/** How many cards are drawn at once. */
const CHUNK = 15;

/** Sessions as cards, with what they mean to the signed-in person. */
@Component({
  selector: 'ov-schedule-list',
  imports: [AgendaCardComponent, ScrollToDirective, TranslatePipe],
  template: `
    @for (item of shownSessions(); track item.slim.id) {
      @let session = item.slim;
      <ov-agenda-card
        role="listitem"
        [class]="'ov-schedule-list-item-' + session.id"
        [attr.aria-label]="'AGENDA_EVENT_ACTION' | translate"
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
        [ovScrollTo]="session.id === firstOn()"
        (sessionClick)="sessionClick.emit(session)"
        (sessionExpanded)="sessionExpanded.emit(session)"
        (ticketClick)="ticketClick.emit(session)"
      />
    }
  `,
  styleUrl: './schedule-list.component.scss',
  host: { role: 'list' },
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

  readonly sessionClick = output<Session>();
  readonly sessionExpanded = output<Session>();
  readonly ticketClick = output<Session>();

  protected readonly personalAgenda = computed(() => new Set(this.personalAgendaSessions()));
  protected readonly waitingList = computed(() => new Set(this.personalWaitingListSessions()));
  protected readonly toggling = computed(() => new Set(this.togglingSessionsInProgress()));
  protected readonly firstOn = computed(() =>
    this.scrollToFirstOn() ? this.sessions().find(({ slim }) => this.isOnNow(slim))?.slim.id : undefined,
  );

  /** A day with hundreds of sessions shows its first ones at once, and the others as soon as they are drawn. */
  private readonly limit = linkedSignal<readonly ScheduleListItem[], number>({
    source: this.sessions,
    computation: (sessions, previous) => {
      const known = new Set(previous?.source.map(({ slim }) => slim.id));
      if (previous && sessions.some(({ slim }) => known.has(slim.id))) return previous.value;
      return (
        CHUNK +
        Math.max(
          0,
          sessions.findIndex(({ slim }) => slim.id === this.firstOn()),
        )
      );
    },
  });
  protected readonly shownSessions = computed(() => this.sessions().slice(0, this.limit()));

  constructor() {
    afterRenderEffect((onCleanup) => {
      if (this.limit() >= this.sessions().length) return;
      const timer = setTimeout(() => this.limit.update((limit) => limit + CHUNK));
      onCleanup(() => clearTimeout(timer));
    });
  }

  protected isOnNow({ start, end }: Session): boolean {
    const now = Date.now();
    return Date.parse(start) <= now && now < Date.parse(end);
  }
}
