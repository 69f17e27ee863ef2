/*
 * Offers the box for a new question and warns when the text is too long. The text lives in a
 * message box under the subject that the store names, and the store sends from that same box, so
 * nothing is passed along on sending.
 */
import { Component, inject } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { injectMessageBox } from '@engagement/messages/inject-message-box';
import { MessageFieldDirective } from '@ui/text-areas/message-field.directive';
import { PanelComposerComponent } from '../../composer/panel-composer.component';
import { QandaPanelStoreService } from '../qanda-panel-store.service';

/**
 * Handed to the message box, whose `isTooLong` brings up the alert.
 */
const MAX_LENGTH = 512;

/** Where anybody asks a question, signed in or not. */
@Component({
  selector: 'ov-qanda-panel-footer',
  imports: [MessageFieldDirective, PanelComposerComponent, ReactiveFormsModule, TranslatePipe],
  template: `
    @if (message.isTooLong()) {
      <p role="alert">{{ 'FORM_MAX_LENGTH' | translate }}</p>
    }
    @let label = 'QANDA_PANEL_INPUT_PLACEHOLDER' | translate;
    <ov-panel-composer
      sendLabel="QANDA_PANEL_SUBMIT_BUTTON_ARIA_LABEL"
      [canSend]="message.canSend()"
      [isSending]="message.box().isSending()"
      (send)="send()"
    >
      <textarea
        ovMessageField
        [formControl]="message.box().control"
        [placeholder]="label"
        [attr.aria-label]="label"
        (ovMessageFieldSend)="send()"
      ></textarea>
    </ov-panel-composer>
  `,
  styleUrl: './qanda-panel-footer.component.scss',
})
export class QandaPanelFooterComponent {
  protected readonly store = inject(QandaPanelStoreService);

  /**
   * A function, so that the subject is asked for when needed; it contains the board's id from the
   * store's state.
   */
  protected readonly message = injectMessageBox(() => this.store.getQuestionSubject(), MAX_LENGTH);

  protected send(): void {
    // Repeats the check of the button, because the text area can trigger sending directly.
    if (this.message.canSend()) this.store.submitQuestion();
  }
}
