import { FormControl, FormGroup, Validators } from '@angular/forms';

/** Blanks count: a code is sent as it was typed. */
export function createCodeForm(): FormGroup<{ code: FormControl<string> }> {
  return new FormGroup({ code: new FormControl('', { nonNullable: true, validators: Validators.required }) });
}
