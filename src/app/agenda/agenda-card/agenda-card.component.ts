/*
 * Shows one session as a card and reports taps through outputs, leaving requests and bookings to
 * its parent. A click that bubbles up to the host opens the session, so controls inside that do
 * something else have to stop their clicks. Two things are put off: the body of a card that starts
 * undrawn waits until the card comes near the visible part, and the code for the details waits
 * until the card is first expanded.
 */
import {
  Component,
  computed,
  ElementRef,
  inject,
  input,
  OnDestroy,
  OnInit,
  output,
  signal,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { LocationChipsComponent } from '@content/maps/location-chips/location-chips.component';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { latePart } from '@ui/frame/late-part';
import { ImageDimensionsPipe } from '@ui/pipes/image-dimensions.pipe';
import { CardSightService } from '@ui/scrolling/card-sight.service';
import { TimezoneModule } from '@ui/time/timezone.module';
import { AgendaCardFeatures, ExpandedSession, Session } from '../agenda.models';
import { TrackChipsComponent } from '../chips/track-chips.component';
import { AgendaCardAttendeesListComponent } from './attendees-list/agenda-card-attendees-list.component';
import { AgendaCardExpandButtonComponent } from './expand-button/agenda-card-expand-button.component';
import { AgendaCardExpandedComponent } from './expanded/agenda-card-expanded.component';
import { AgendaCardFeatureIconsComponent } from './feature-icons/agenda-card-feature-icons.component';
import { AgendaCardScheduleButtonComponent } from './schedule-button/agenda-card-schedule-button.component';

/** A session wherever sessions are listed. It only shows what it is given, and tells what was tapped. */
@Component({
  selector: 'ov-agenda-card',
  imports: [
    AgendaCardAttendeesListComponent,
    AgendaCardExpandButtonComponent,
    AgendaCardExpandedComponent,
    AgendaCardFeatureIconsComponent,
    AgendaCardScheduleButtonComponent,
    IconComponent,
    ImageDimensionsPipe,
    LocationChipsComponent,
    TimezoneModule,
    TrackChipsComponent,
    TranslatePipe,
  ],
  templateUrl: './agenda-card.component.html',
  styleUrl: './agenda-card.component.scss',
  host: {
    '[attr.data-row]': 'session().id',
    '(click)': 'sessionClick.emit()',
    '[class.flat]': 'flatStyling()',
    '[class.waits]': 'isWaiting()',
    '[style.--agenda-card-background]': 'session().list_row_bk_colour || null',
    '[style.--agenda-card-text]': 'session().list_row_text_colour || null',
  },
})
export class AgendaCardComponent implements OnInit, OnDestroy {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly sight = inject(CardSightService);
  /**
   * Set just for a card that starts undrawn; the optional calls below cover the rest.
   */
  private stopWatching?: () => void;

  readonly session = input.required<Session>();
  /** Speakers and documents; the page fetches them when the card is first opened. */
  readonly expandedSession = input<ExpandedSession>();
  readonly enabledFeatures = input.required<AgendaCardFeatures>();
  readonly showTicket = input(true);
  readonly showDate = input(false);
  readonly isInPersonalAgenda = input(false);
  readonly isOnWaitingList = input(false);
  readonly isTogglingInProgress = input(false);
  readonly isOnNow = input(false);
  readonly flatStyling = input(false);
  /** Off for a card far down a long list: it has only its title until it comes near. */
  readonly drawn = input(true);

  readonly sessionClick = output<void>();
  readonly ticketClick = output<void>();
  readonly sessionExpanded = output<void>();

  /**
   * Goes from false to true once and doesn't go back, so a card that has been drawn stays drawn
   * when it scrolls away.
   */
  protected readonly isDrawn = signal(false);
  protected readonly expanded = signal(false);
  protected readonly hasLoadedDetails = latePart(
    this.expanded,
    () => import('./expanded/agenda-card-expanded.component'),
  );
  /** Where there is a schedule button, that one tells about the waiting list. */
  protected readonly isWaiting = computed(() => this.isOnWaitingList() && !this.showTicket());

  /**
   * Inputs have no values yet in the constructor, so the choice is made here. It is made once: a
   * later change of drawn has no effect.
   */
  ngOnInit(): void {
    this.isDrawn.set(this.drawn());
    if (this.drawn()) return;
    this.stopWatching = this.sight.watch(this.host, 'nearby', ({ isIntersecting }) => {
      // A watcher may also report that the card is out of range; that must not draw it.
      if (!isIntersecting) return;
      // Watching ends at the first hit, since there is nothing left to wait for.
      this.stopWatching?.();
      this.isDrawn.set(true);
    });
  }

  ngOnDestroy(): void {
    this.stopWatching?.();
  }

  /**
   * The event goes out on opening, not on closing, and again on a second opening. Whether details
   * that are there already get fetched anew is up to the parent.
   */
  protected toggleDetails(): void {
    this.expanded.update((expanded) => !expanded);
    if (this.expanded()) this.sessionExpanded.emit();
  }
}
