import { Component, inject } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { TextEmojisDirective } from '@ui/media/emoji/text-emojis.directive';
import { Draft } from '../../composer/draft';
import { PanelComposerComponent } from '../../composer/panel-composer.component';
import { QandaPanelStoreService } from '../qanda-panel-store.service';

const MAX_LENGTH = 512;

/** Where anybody asks a question, signed in or not. */
@Component({
  selector: 'ov-qanda-panel-footer',
  imports: [PanelComposerComponent, ReactiveFormsModule, TextEmojisDirective, TranslatePipe],
  template: `
    @if (draft.isTooLong()) {
      <p role="alert">{{ 'FORM_MAX_LENGTH' | translate }}</p>
    }
    @let label = 'QANDA_PANEL_INPUT_PLACEHOLDER' | translate;
    <ov-panel-composer
      sendLabel="QANDA_PANEL_SUBMIT_BUTTON_ARIA_LABEL"
      [canSend]="draft.canSend()"
      (send)="submit()"
    >
      <textarea
        rows="1"
        autocapitalize="sentences"
        enterkeyhint="send"
        ovTextEmojis
        [formControl]="draft.control"
        [placeholder]="label"
        [attr.aria-label]="label"
      ></textarea>
    </ov-panel-composer>
  `,
  styleUrl: './qanda-panel-footer.component.scss',
})
export class QandaPanelFooterComponent {
  private readonly store = inject(QandaPanelStoreService);

  protected readonly draft = new Draft(MAX_LENGTH);

  protected submit(): void {
    this.draft.send((text) => this.store.submitQuestion(text));
  }
}
