import { FormArray, FormControl, Validators } from '@angular/forms';

const CODE_LENGTH = 6;

/** The code of an authenticator, or of an e-mail: a control for each character. */
export const createMfaCode = (): FormArray<FormControl<string>> =>
  new FormArray(
    Array.from(
      { length: CODE_LENGTH },
      () => new FormControl('', { nonNullable: true, validators: Validators.required }),
    ),
  );
