/*
 * Shows whether a session is taken and reports taps on its button. State comes in through inputs,
 * from which the icon, the label and the spinner follow; nothing is changed here. The number of
 * places shows for sessions with a capacity.
 */
import { Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TooltipDirective } from '@ui/directives/tooltip.directive';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { Session } from '../../agenda.models';
import { KeepTapDirective } from '../keep-tap.directive';
import { CapacityStatusComponent } from './capacity-status.component';

/** Takes a session into one's schedule, or out of it. What a tap comes to is the page's decision. */
@Component({
  selector: 'ov-agenda-card-schedule-button',
  imports: [CapacityStatusComponent, IconComponent, TooltipDirective, TranslatePipe],
  template: `
    @let text = label() | translate;
    <button
      type="button"
      tooltipSide="below"
      [ovTooltip]="text"
      [attr.aria-description]="session().title"
      [attr.aria-disabled]="isTogglingInProgress()"
      (click)="ticketClick.emit()"
    >
      @if (session().capacity) {
        <ov-capacity-status
          [isInWaitingList]="isOnWaitingList()"
          [remainingPlaces]="session().remaining_places"
        />
      }
      @if (isTogglingInProgress()) {
        <span class="ov-spinner"></span>
      } @else {
        <ov-icon [name]="session().schedule_icon || 'local_activity'" [outlined]="!isTaken()" />
      }
      <span class="ov-visually-hidden">{{ text }}</span>
    </button>
  `,
  styleUrl: './agenda-card-schedule-button.component.scss',
  hostDirectives: [KeepTapDirective],
})
export class AgendaCardScheduleButtonComponent {
  readonly session = input.required<Session>();
  readonly isInPersonalAgenda = input(false);
  readonly isOnWaitingList = input(false);
  /**
   * Puts a spinner in place of the icon and sets aria-disabled, which leaves the button focusable.
   * Clicks are still reported in the meantime.
   */
  readonly isTogglingInProgress = input(false);
  readonly ticketClick = output<void>();

  /**
   * A place on the waiting list counts as taken, so the button then offers removal.
   */
  protected readonly isTaken = computed(() => this.isInPersonalAgenda() || this.isOnWaitingList());
  /**
   * An empty custom text falls back to the general key as well. Custom texts also go through the
   * translate pipe, which by default returns a text it has no entry for unchanged.
   */
  protected readonly label = computed(() =>
    this.isTaken()
      ? this.session().remove_from_schedule_text || 'SCHEDULE_LIST_REMOVE_LABEL'
      : this.session().add_to_schedule_text || 'SCHEDULE_LIST_ADD_LABEL',
  );
}
