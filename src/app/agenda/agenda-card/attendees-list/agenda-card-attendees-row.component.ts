/*
 * Shows a session's attendees in a row that scrolls sideways and loads them page by page. The
 * component provides its own AttendeePaginationStore, so two cards don't share pages or counts.
 * The store's streams become signals for the template, while RowScroll measures how much room is
 * left on either side, from which the scroll buttons follow. The surrounding list reads count for
 * its heading.
 */
import { Component, computed, ElementRef, inject, input, OnInit, viewChild } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import { debounceTime, fromEvent, merge } from 'rxjs';
import { PersonIconComponent } from '@people/person/person-icon/person-icon.component';
import { getFullName } from '@people/person/person-name/name-parts';
import { PersonPopoverDirective } from '@people/person/person-popover/person-popover.directive';
import { OneStopDirective } from '@ui/directives/one-stop.directive';
import { TooltipDirective } from '@ui/directives/tooltip.directive';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { InfiniteScrollDirective } from '@ui/scrolling/infinite-scroll.directive';
import { RowScroll } from '@ui/scrolling/row-scroll';
import { AttendeePaginationStore } from '../../attendees/attendee-pagination.store';
import { KeepTapDirective } from '../keep-tap.directive';

const PAGE_SIZE = 20;
/** In pixels, as are all lengths here. */
const SCROLL_AMOUNT = 225;
/**
 * Up to 5 pixels of remaining room count as being at the end: 3 left gives no scroll button, 6
 * does.
 */
const TOLERANCE = 5;

/** Who attends a session, in a row to scroll through. */
@Component({
  selector: 'ov-agenda-card-attendees-row',
  imports: [
    IconComponent,
    InfiniteScrollDirective,
    IonSpinner,
    PersonIconComponent,
    PersonPopoverDirective,
    OneStopDirective,
    TooltipDirective,
    TranslatePipe,
  ],
  templateUrl: './agenda-card-attendees-row.component.html',
  styleUrl: './agenda-card-attendees-row.component.scss',
  providers: [AttendeePaginationStore],
  hostDirectives: [KeepTapDirective],
})
export class AgendaCardAttendeesRowComponent implements OnInit {
  protected readonly getFullName = getFullName;
  protected readonly store = inject(AttendeePaginationStore);

  readonly moduleId = input.required<number>();
  readonly sessionId = input.required<number>();
  /** Whether screen readers and the Tab key find these people. */
  readonly isOpen = input(false);

  private readonly row = viewChild<ElementRef<HTMLElement>>('row');

  protected readonly resource = toSignal(this.store.resource$);
  /**
   * Undefined until the store has delivered something, which keeps the heading's button disabled.
   */
  readonly count = computed(() => this.resource()?.count);
  protected readonly isLoading = toSignal(this.store.isLoading$);
  /**
   * True at first, so that nothing more is asked for before the store has reported.
   */
  protected readonly hasReachedEnd = toSignal(this.store.hasReachedEnd$, { initialValue: true });

  private readonly scrolling = new RowScroll(this.row);
  private readonly room = this.scrolling.room;
  protected readonly canScrollBackwards = computed(() => this.room().before > TOLERANCE);
  protected readonly canScrollForwards = computed(() => this.room().after > TOLERANCE);
  /**
   * Leaves the tolerance out: a row that is 3 pixels too wide has overflowed, though neither
   * direction counts as scrollable.
   */
  protected readonly hasOverflowed = computed(() => this.room().before + this.room().after > 0);

  constructor() {
    // Scroll events don't bubble, so the host has to catch them in the capture phase. New people
    // are measured 50 ms after the store's last change, which gives them time to be drawn.
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // Listeners in the template would redraw the whole list around this card whenever something scrolls.
    merge(
      this.store.resource$.pipe(debounceTime(50)),
      fromEvent(host, 'scroll', { capture: true, passive: true }),
    )
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.scrolling.measure());
  }

  /**
   * The ids are inputs, so they can't be read before this point. They are read once; another
   * session needs a new row.
   */
  ngOnInit(): void {
    this.store.initialise({
      page: 1,
      limit: PAGE_SIZE,
      sessionId: this.sessionId(),
      moduleId: this.moduleId(),
    });
    this.store.listenForAttendeeChanges();
  }

  protected scroll(direction: 1 | -1): void {
    this.scrolling.scrollBy(SCROLL_AMOUNT * direction);
  }
}
