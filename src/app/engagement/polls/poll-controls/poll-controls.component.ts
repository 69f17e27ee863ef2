/*
 * Draws a submit button between optional steps back and on, and turns clicks into outputs. It
 * sends nothing and keeps no state of its own: the parent's flags decide what is shown, what is
 * disabled and what the button says. A running submission blocks submitting and stepping on, but
 * not stepping back.
 */
import { Component, computed, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { IconButtonComponent } from '@ui/frame/icon-button/icon-button.component';

/** The buttons under a question. There is no step past an answer that is on its way: it may fail. */
@Component({
  selector: 'ov-poll-controls',
  imports: [IconButtonComponent, IonButton, TranslatePipe],
  template: `
    @if (showPreviousButton()) {
      <ov-icon-button
        icon="chevron_left"
        label="POLL_PREV_QUESTION"
        color="primary"
        (click)="pollPrevious.emit()"
      />
    }
    <ion-button
      class="submit"
      [disabled]="disabled() || closed() || submitting()"
      (click)="pollSubmit.emit()"
    >
      {{ label() | translate }}
    </ion-button>
    @if (showNextButton()) {
      <ov-icon-button
        icon="chevron_right"
        label="POLL_NEXT_QUESTION"
        color="primary"
        [disabled]="submitting() || nextDisabled()"
        (click)="pollNext.emit()"
      />
    }
  `,
  styles: `
    :host {
      display: flex;
      gap: 0.5rem;
    }

    ion-button {
      margin: 0;
    }

    .submit {
      flex: 1;
    }

    ov-icon-button:dir(rtl) {
      scale: -1 1;
    }
  `,
})
export class PollControlsComponent {
  readonly submitting = input.required<boolean>();
  /**
   * Bars submitting and changes the label, but leaves both steps usable.
   */
  readonly closed = input.required<boolean>();
  /**
   * Concerns the submit button alone; the step on is barred through `nextDisabled`.
   */
  readonly disabled = input.required<boolean>();
  readonly showPreviousButton = input.required<boolean>();
  readonly showNextButton = input.required<boolean>();
  readonly nextDisabled = input.required<boolean>();
  /**
   * A translation key, as `label` goes through the translate pipe.
   */
  readonly submitButtonText = input.required<string>();
  readonly pollSubmit = output<void>();
  readonly pollPrevious = output<void>();
  readonly pollNext = output<void>();

  protected readonly label = computed(() => {
    // Closing wins over sending: with both flags set, the button says that the poll is closed.
    if (this.closed()) return 'LIVE_POLL_CLOSED';
    return this.submitting() ? 'SENDING' : this.submitButtonText();
  });
}
