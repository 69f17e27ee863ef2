/*
 * Shows the box in which one question is answered, beside the icon of the signed-in user. The text
 * lives in a message box found by `answerTo`, the same subject from which the store sends, so only
 * the question's id has to be handed over.
 */
import { afterNextRender, Component, ElementRef, inject, input, viewChild } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { injectMessageBox } from '@engagement/messages/inject-message-box';
import { PersonIconComponent } from '@people/person/person-icon/person-icon.component';
import { MessageFieldDirective } from '@ui/text-areas/message-field.directive';
import { PanelComposerComponent } from '../../composer/panel-composer.component';
import { answerTo, QandaPanelStoreService } from '../qanda-panel-store.service';

@Component({
  selector: 'ov-qanda-panel-answer-input',
  host: { role: 'group' },
  imports: [
    MessageFieldDirective,
    PanelComposerComponent,
    PersonIconComponent,
    ReactiveFormsModule,
    TranslatePipe,
  ],
  template: `
    <ov-person-icon size="xsmall" [person]="store.loggedInUser()" />
    <ov-panel-composer [canSend]="message.canSend()" [isSending]="message.box().isSending()" (send)="send()">
      <textarea
        #field
        ovMessageField
        [formControl]="message.box().control"
        [placeholder]="'AGENDA_SESSION_QANDA_REPLY' | translate"
        [attr.aria-label]="'AGENDA_SESSION_QANDA_REPLY' | translate"
        (ovMessageFieldSend)="send()"
      ></textarea>
    </ov-panel-composer>
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: auto minmax(0, 1fr);
      gap: 0.5rem;
      align-items: center;
      animation: ov-fade-in 200ms;
    }
  `,
})
export class QandaPanelAnswerInputComponent {
  protected readonly store = inject(QandaPanelStoreService);

  readonly questionId = input.required<number>();

  private readonly field = viewChild.required<ElementRef<HTMLElement>>('field');

  /**
   * Passed as a function because a required input can't be read yet while the component is being
   * constructed.
   */
  protected readonly message = injectMessageBox(() => answerTo(this.questionId()));

  constructor() {
    // Injected here because the callback below runs outside the injection context.
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // A question that comes back with its answer takes the focus from no other field.
    afterNextRender(() => {
      const { activeElement, body } = host.ownerDocument;
      // Focus counts as free if it rests on the body or within the parent element, such as on a
      // control of the same question. With no active element at all, `contains(null)` is false and
      // the focus stays put.
      const isFree = activeElement === body || host.parentElement?.contains(activeElement);
      if (isFree) this.field().nativeElement.focus();
    });
  }

  protected send(): void {
    // The text area's own send event doesn't pass the composer's `canSend`, so the check is
    // repeated here.
    if (this.message.canSend()) this.store.submitQuestionAnswer(this.questionId());
  }
}
