import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { injectSurroundingControl } from '@ui/forms/surrounding-control';

const MESSAGES: Record<string, string> = {
  required: 'FORM_REQUIRED',
  email: 'FORM_EMAIL_ADDRESS',
  maxlength: 'FORM_MAX_LENGTH',
  url: 'FORM_URL',
  whitespace: 'FORM_WHITESPACE',
};

/** What is wrong with one field of the surrounding form, once somebody has been there. */
@Component({
  selector: 'ov-form-control-error',
  imports: [TranslatePipe],
  template: `
    @if (message(); as message) {
      <p>{{ message | translate }}</p>
    }
  `,
  styleUrl: './form-control-error.component.scss',
  host: { 'aria-live': 'polite' },
})
export class FormControlErrorComponent {
  readonly controlName = input.required<string>();
  /** The group in the form that holds the control. */
  readonly controlGroup = input<string>();
  /** Further or other messages: translation keys by the errors' names. */
  readonly validationMessages = input<Record<string, string>>({});

  private readonly field = injectSurroundingControl(() => [this.controlGroup(), this.controlName()]);

  readonly message = computed(() => {
    const { control, submitted } = this.field();
    if (!submitted && !control.touched) return undefined;
    const messages = { ...MESSAGES, ...this.validationMessages() };
    return Object.keys(control.errors ?? {})
      .map((error) => messages[error])
      .find(Boolean);
  });
}
