/*
 * Draws a button whose icon, fill and wording follow from the session and two flags, and reports
 * clicks as `ticketClicked`. It changes no schedule itself: the parent does so and passes the new
 * flags back in. While `togglingInProgress` is set, a spinner replaces the icon and the button is
 * disabled, which keeps a second click from toggling again.
 */
import { Component, computed, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import { TooltipDirective } from '@ui/directives/tooltip.directive';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { Session } from '../../agenda.models';

/** Takes the session into one's schedule, or out of it. */
@Component({
  selector: 'ov-session-schedule-button',
  imports: [IconComponent, IonButton, IonSpinner, TooltipDirective, TranslatePipe],
  template: `
    @let text = label() | translate;
    <ion-button
      class="ov-schedule-all"
      shape="round"
      color="accent"
      tooltipSide="below"
      [fill]="isTaken() ? 'solid' : 'outline'"
      [disabled]="togglingInProgress()"
      [attr.aria-label]="text"
      [ovTooltip]="isLarge() ? text : undefined"
      (click)="ticketClicked.emit()"
    >
      @if (togglingInProgress()) {
        <ion-spinner aria-hidden="true" [slot]="isLarge() ? 'icon-only' : 'start'" />
      } @else {
        <ov-icon [name]="icon()" [outlined]="!isTaken()" [slot]="isLarge() ? 'icon-only' : 'start'" />
      }
      {{ isLarge() ? '' : text }}
    </ion-button>
  `,
  styleUrl: './session-schedule-button.component.scss',
})
export class SessionScheduleButtonComponent {
  readonly session = input.required<Session>();
  /** On a large screen the button stands beside the title, and shows only its icon. */
  readonly isLarge = input(false);
  readonly inPersonalAgenda = input(false);
  readonly inWaitingList = input(false);
  readonly togglingInProgress = input(false);
  readonly ticketClicked = output<void>();

  /**
   * A place on the waiting list counts as taken too, so the button then offers removal.
   */
  protected readonly isTaken = computed(() => this.inPersonalAgenda() || this.inWaitingList());
  /**
   * `||` rather than `??`, so that an empty name falls back to the default icon as well.
   */
  protected readonly icon = computed(() => this.session().schedule_icon || 'local_activity');
  /**
   * Yields either the session's own wording or a translation key. Both pass through the translate
   * pipe, which by default returns a text unchanged if it knows no such key.
   */
  protected readonly label = computed(() =>
    this.isTaken()
      ? this.session().remove_from_schedule_text || 'AGENDA_SESSION_REMOVE_SCHEDULE'
      : this.session().add_to_schedule_text || 'AGENDA_SESSION_ADD_SCHEDULE',
  );
}
