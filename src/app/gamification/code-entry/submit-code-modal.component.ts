/*
 * Asks for a code that the visitor has found, or offers a login to those who have none. It closes
 * with the code, with true for a login, or without a value on cancel, and sends nothing itself.
 * The text field is tied to a draft that is kept by module.
 */
import { Component, inject, input, OnInit } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { injectCloseDialog } from '@core/dialogs/close-dialog';
import { DraftsService } from '@core/store/drafts.service';
import { continueDraft, getTextDraft } from '@core/store/text-draft';
import { TextFieldComponent } from '@ui/forms/text-field/text-field.component';
import { moduleCodeKey } from '../store/gamification.actions';
import { createCodeForm } from './code-form';
import { GamificationModalTemplateComponent } from './gamification-modal-template.component';

/** The code, or `true` from a visitor who wants to log in. */
export type SubmitCodeResult = string | true;

@Component({
  selector: 'ov-submit-code-modal',
  imports: [
    GamificationModalTemplateComponent,
    IonButton,
    ReactiveFormsModule,
    TextFieldComponent,
    TranslatePipe,
  ],
  template: `
    <form [formGroup]="form" (ngSubmit)="submit()">
      <ov-gamification-modal-template
        icon="touch_app"
        title="GAMIFICATION_FOUND_A_CODE"
        subtitle="GAMIFICATION_FOUND_A_CODE_MESSAGE"
      >
        @if (isAuthenticated()) {
          <ov-text-field controlName="code" inputId="module-code" label="GAMIFICATION_CODE_ARIA_LABEL" />
        }
        <ion-button fill="clear" (click)="form.reset(); close()">{{
          'GAMIFICATION_BUTTON_CANCEL' | translate
        }}</ion-button>
        @if (isAuthenticated()) {
          <ion-button type="submit" color="accent">{{ 'GAMIFICATION_BUTTON_SUBMIT' | translate }}</ion-button>
        } @else {
          <ion-button (click)="close(true)">{{ 'GAMIFICATION_LOG_IN_TO_PLAY' | translate }}</ion-button>
        }
      </ov-gamification-modal-template>
    </form>
  `,
  styles: `
    form {
      --badge-background: var(--ov-primary-color);
      --badge-color: var(--ov-text-on-primary-color);
    }
  `,
})
export class SubmitCodeModalComponent implements OnInit {
  private readonly drafts = inject(DraftsService);

  /**
   * Decides between the field with a submit button and the login button.
   */
  readonly isAuthenticated = input.required<boolean>();
  readonly moduleId = input.required<number>();

  /**
   * Callable without an argument, as the cancel button does; the opener must expect that besides a
   * string and true.
   */
  protected readonly close = injectCloseDialog<SubmitCodeResult>();
  protected readonly form = createCodeForm();

  /**
   * The key needs moduleId, a required input that can be read from here on but not in a field or
   * the constructor.
   */
  ngOnInit(): void {
    continueDraft(this.form.controls.code, getTextDraft(this.drafts, moduleCodeKey(this.moduleId())));
  }

  /**
   * Reached by the submit button and by the Enter key alike. An empty code leaves the dialog open.
   */
  protected submit(): void {
    if (this.form.valid) this.close(this.form.getRawValue().code);
  }
}
