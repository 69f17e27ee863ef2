import { AbstractControl, FormControl, ValidationErrors, Validators } from '@angular/forms';
import { CustomValidators } from '@ui/forms/custom-validators';

const passwordRules = [
  Validators.required,
  Validators.minLength(8),
  CustomValidators.containsNumber,
  CustomValidators.containsSpecialChar,
  CustomValidators.containsMixedCase,
];

/** The controls for a password and for its repetition, for one form group. */
export function passwordControls(): Record<'password' | 'confirmPassword', FormControl<string>> {
  const password = new FormControl('', { nonNullable: true, validators: passwordRules });
  const confirmPassword = new FormControl('', {
    nonNullable: true,
    validators: [
      Validators.required,
      ({ value }: AbstractControl): ValidationErrors | null =>
        value === password.value ? null : { compare: true },
    ],
  });
  // The repetition may have become right or wrong. Both live as long as their form.
  password.valueChanges.subscribe(() => confirmPassword.updateValueAndValidity());
  return { password, confirmPassword };
}

/** What the two fields say besides the usual messages. */
export const LoginValidationMessages = {
  password: {
    minlength: 'AUTHENTICATION_PASSWORD_MIN_LENGTH',
    containsNumber: 'PASSWORD_REQUIREMENTS_NUMBER',
    containsSpecialChar: 'PASSWORD_REQUIREMENTS_SPECIAL_CHAR',
    containsMixedCase: 'PASSWORD_REQUIREMENTS_CASING',
  },
  confirmPassword: { compare: 'AUTHENTICATION_PASSWORDS_NOT_MATCH' },
};
