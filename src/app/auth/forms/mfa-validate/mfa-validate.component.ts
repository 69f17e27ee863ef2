/*
 * Shows a heading, a message and the boxes for a code, with wording that depends on whether the
 * code came by e-mail. The boxes write straight into the form array of the parent, so nothing is
 * emitted from here: the parent reads the code from its own form.
 */
import { Component, input } from '@angular/core';
import { FormArray, FormControl } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { SegmentedInputComponent } from '../segmented-input/segmented-input.component';

/** Asks for the code of an authenticator, or for the one that was sent by e-mail. */
@Component({
  selector: 'ov-mfa-validate',
  imports: [SegmentedInputComponent, TranslatePipe],
  template: `
    <h2 id="mfa-validate-heading">
      {{ (isEmailCode() ? 'MFA_VALIDATE_HEADING_EMAIL' : 'MFA_VALIDATE_HEADING') | translate }}
    </h2>
    <p id="mfa-validate-message">
      {{ (isEmailCode() ? 'MFA_VALIDATE_MESSAGE_EMAIL' : 'MFA_VALIDATE_MESSAGE') | translate }}
    </p>
    <ov-segmented-input
      role="group"
      aria-labelledby="mfa-validate-heading"
      aria-describedby="mfa-validate-message"
      [formArray]="formArray()"
    />
  `,
  styleUrl: './mfa-validate.component.scss',
})
export class MfaValidateComponent {
  /**
   * Has to belong to the parent's form, whose validity then covers the boxes too.
   */
  readonly formArray = input.required<FormArray<FormControl<string>>>();
  readonly isEmailCode = input(false);
}
