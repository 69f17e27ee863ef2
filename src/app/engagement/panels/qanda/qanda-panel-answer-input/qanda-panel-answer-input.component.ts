import { afterNextRender, Component, ElementRef, inject, input, viewChild } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { TextEmojisDirective } from '@ui/media/emoji/text-emojis.directive';
import { PersonIconComponent } from '@ui/person/person-icon/person-icon.component';
import { Draft } from '../../composer/draft';
import { PanelComposerComponent } from '../../composer/panel-composer.component';
import { QandaPanelStoreService } from '../qanda-panel-store.service';

@Component({
  selector: 'ov-qanda-panel-answer-input',
  imports: [
    PanelComposerComponent,
    PersonIconComponent,
    ReactiveFormsModule,
    TextEmojisDirective,
    TranslatePipe,
  ],
  template: `
    <ov-person-icon size="xsmall" [person]="store.loggedInUser()" />
    <ov-panel-composer [canSend]="draft.canSend()" (send)="submit()">
      <textarea
        #field
        rows="1"
        autocapitalize="sentences"
        enterkeyhint="send"
        ovTextEmojis
        [formControl]="draft.control"
        [placeholder]="'AGENDA_SESSION_QANDA_REPLY' | translate"
        [attr.aria-label]="'AGENDA_SESSION_QANDA_REPLY' | translate"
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

  protected readonly draft = new Draft();

  constructor() {
    afterNextRender(() => this.field().nativeElement.focus());
  }

  protected submit(): void {
    this.draft.send((text) => this.store.submitQuestionAnswer(this.questionId(), text));
  }
}
