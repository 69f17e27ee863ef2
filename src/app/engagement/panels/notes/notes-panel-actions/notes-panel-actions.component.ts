/*
 * Draws a row of buttons from a list of descriptions. The optional functions are called from the
 * template, so a list can stay the same object while its buttons change with the signals that they
 * read.
 */
import { Component, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '@ui/frame/icon/icon.component';

/**
 * One button: how it looks, what it does and when it can be pressed. Without the optional
 * functions it is enabled, idle and leaves the focus alone.
 */
export interface NotesPanelAction {
  icon: string;
  /** A translation key. */
  label: string;
  action: () => void;
  /** These may read signals. */
  isDisabled?: () => boolean;
  /**
   * Puts a spinner in place of the icon and disables the button, whatever isDisabled says.
   */
  isInProgress?: () => boolean;
  /** Whether the keyboard comes to it from what stood in the place of its row. */
  takesFocus?: () => boolean;
}

@Component({
  selector: 'ov-notes-panel-actions',
  imports: [IconComponent, IonButton, IonSpinner, TranslatePipe],
  template: `
    @for (button of actions(); track button.label) {
      @let isInProgress = !!button.isInProgress?.();
      <ion-button
        fill="clear"
        [attr.cdkFocusInitial]="button.takesFocus?.() ? '' : null"
        [disabled]="isInProgress || !!button.isDisabled?.()"
        (click)="button.action()"
      >
        @if (isInProgress) {
          <ion-spinner aria-hidden="true" />
        } @else {
          <ov-icon [name]="button.icon" [class.backwards]="button.icon === 'keyboard_backspace'" />
        }
        <span>{{ button.label | translate }}</span>
      </ion-button>
    }
  `,
  styleUrl: './notes-panel-actions.component.scss',
})
export class NotesPanelActionsComponent {
  /**
   * Buttons are tracked by their label, so no two in a list should share one.
   */
  readonly actions = input.required<NotesPanelAction[]>();
}
