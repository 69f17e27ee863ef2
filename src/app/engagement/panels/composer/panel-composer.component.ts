import { Component, input, output, ViewEncapsulation } from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '@ui/frame/icon/icon.component';

/**
 * The frame around a message's text area and its tools, with the button that sends.
 *
 *     <ov-panel-composer [canSend]="!!text()" (send)="sendMessage()">
 *       <textarea ovMessageField (ovMessageFieldSend)="sendMessage()"></textarea>
 */
@Component({
  selector: 'ov-panel-composer',
  imports: [IconComponent, IonSpinner, TranslatePipe],
  template: `
    <div class="composer-box"><ng-content /></div>
    <!-- Whoever presses it twice goes on typing, too. -->
    <div (mousedown)="$event.preventDefault()">
      <button
        type="button"
        class="composer-send"
        [disabled]="!canSend()"
        [attr.aria-label]="sendLabel() | translate"
        (click)="send.emit()"
      >
        @if (isSending() && !canSend()) {
          <ion-spinner aria-hidden="true" />
        } @else {
          <ov-icon name="send" />
        }
      </button>
    </div>
  `,
  styleUrl: './panel-composer.component.scss',
  // The styles also reach the text area.
  encapsulation: ViewEncapsulation.None,
})
export class PanelComposerComponent {
  readonly canSend = input.required<boolean>();
  /** What was sent is still on its way. */
  readonly isSending = input(false);
  /** A translation key. */
  readonly sendLabel = input('AGENDA_SESSION_CHAT_TAB_SEND_BUTTON');
  readonly send = output();
}
