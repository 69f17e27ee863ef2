import { Component, ElementRef, inject, input, OnDestroy, signal, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { latePart } from '@ui/frame/late-part';
import { CardSightService } from '@ui/scrolling/card-sight.service';
import { AgendaCardAttendeesRowComponent } from './agenda-card-attendees-row.component';

/** How long a card rests in sight before it is worth a request, in milliseconds. */
const PAUSE = 150;

/**
 * Who attends a session. It asks for nobody before it comes into view. Screen readers and the Tab key pass over these
 * people, who may be many, until the heading is pressed; a tap on that goes through to the card.
 */
@Component({
  selector: 'ov-agenda-card-attendees-list',
  imports: [AgendaCardAttendeesRowComponent, IconComponent, TranslatePipe],
  template: `
    <button
      type="button"
      [attr.aria-expanded]="isOpen()"
      [disabled]="!row()?.count()"
      (click)="toggle($event)"
    >
      <ov-icon name="groups" />{{ 'AGENDA_CARDS_ATTENDEES_LIST_TITLE' | translate }} - {{ row()?.count() }}
    </button>
    @defer (when hasLoadedRow()) {
      <!-- Without this the row would be drawn a frame before it has its inputs, and ask for people too early. -->
      @if (hasLoadedRow()) {
        <ov-agenda-card-attendees-row
          #attendees
          [moduleId]="moduleId()"
          [sessionId]="sessionId()"
          [isOpen]="isOpen()"
        />
      }
    }
  `,
  styleUrl: './agenda-card-attendees-list.component.scss',
})
export class AgendaCardAttendeesListComponent implements OnDestroy {
  readonly moduleId = input.required<number>();
  readonly sessionId = input.required<number>();

  protected readonly row = viewChild<AgendaCardAttendeesRowComponent>('attendees');
  protected readonly isOpen = signal(false);
  private readonly wasSeen = signal(false);
  protected readonly hasLoadedRow = latePart(
    this.wasSeen,
    () => import('./agenda-card-attendees-row.component'),
  );

  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly sight = inject(CardSightService);
  private stopWatching?: () => void;
  private timer?: ReturnType<typeof setTimeout>;

  constructor() {
    this.showRowAtRest();
  }

  ngOnDestroy(): void {
    clearTimeout(this.timer);
    this.stopWatching?.();
  }

  protected toggle(event: Event): void {
    event.stopPropagation();
    this.isOpen.update((isOpen) => !isOpen);
  }

  /** What passes by while somebody scrolls isn't worth a request, nor the time that it takes from scrolling. */
  private showRowAtRest(lastTop?: number): void {
    this.stopWatching?.();
    this.stopWatching = this.sight.watch(this.host, 'inSight', ({ isIntersecting, boundingClientRect }) => {
      clearTimeout(this.timer);
      if (!isIntersecting) return;
      const { top } = boundingClientRect;
      if (top === lastTop) {
        this.stopWatching?.();
        this.wasSeen.set(true);
      } else {
        this.timer = setTimeout(() => this.showRowAtRest(top), PAUSE);
      }
    });
  }
}
