/*
 * Collects the new password and hands it to the parent, which does the actual request. The parent
 * passes `submitting` back in, and that flag blocks a second submission while the first one runs.
 */
import { Component, ElementRef, inject, input, output } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormGroup, ReactiveFormsModule } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { map } from 'rxjs';
import { LoginValidationMessages, passwordControls } from '@auth/forms/password-rules';
import {
  PASSWORD_RULES,
  PasswordRequirementsComponent,
} from '@auth/forms/password-requirements/password-requirements.component';
import { focusWrongField } from '@ui/forms/focus-wrong-field';
import { TextFieldComponent } from '@ui/forms/text-field/text-field.component';
import { LoadingSpinnerComponent } from '@ui/frame/loading-spinner/loading-spinner.component';

/** Takes a new password, twice. */
@Component({
  selector: 'ov-password-reset-form',
  imports: [
    IonButton,
    LoadingSpinnerComponent,
    PasswordRequirementsComponent,
    ReactiveFormsModule,
    TextFieldComponent,
    TranslatePipe,
  ],
  templateUrl: './password-reset-form.component.html',
  styleUrl: '../../forms/form-card.scss',
})
export class PasswordResetFormComponent {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly submitting = input(false);
  readonly submitPasswordReset = output<string>();
  readonly submitCancel = output<void>();

  /**
   * Has to be initialised before `isValid`, which subscribes to its events.
   */
  protected readonly form = new FormGroup(passwordControls());
  protected readonly messages = LoginValidationMessages;
  protected readonly PASSWORD_RULES = PASSWORD_RULES;
  /**
   * Undefined until the form emits its first event, so a fresh form counts as neither valid nor
   * invalid.
   */
  protected readonly isValid = toSignal(this.form.events.pipe(map(() => this.form.valid)));

  /**
   * Nothing is emitted for an invalid form; the focus moves to a wrong field instead.
   */
  protected submit(): void {
    if (this.submitting()) return;
    // Only `password` leaves the form. The repeated entry serves the validation and is not passed
    // on.
    if (this.form.valid) this.submitPasswordReset.emit(this.form.getRawValue().password);
    else focusWrongField(this.host);
  }
}
