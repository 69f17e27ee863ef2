import { Component, computed, input, linkedSignal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { isEqual } from '@core/store/stream-operators';
import { injectSurroundingControl } from '../surrounding-control';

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
      <!-- Screen readers pass over the text that they have just read. -->
      @if (attempts() % 2) {
        <p>{{ message | translate }}&nbsp;</p>
      } @else {
        <p>{{ message | translate }}</p>
      }
    }
  `,
  styleUrl: './form-control-error.component.scss',
  host: { '[attr.aria-live]': "isNews() ? 'polite' : 'off'" },
})
export class FormControlErrorComponent {
  readonly controlName = input.required<string>();
  /** The group in the form that holds the control. */
  readonly controlGroup = input<string>();
  /** Further or other messages: translation keys by the errors' names. */
  readonly validationMessages = input<Record<string, string>>({});
  /** How often somebody has tried to go on from the field: each time they are told. */
  readonly attempts = input(0);

  private readonly field = injectSurroundingControl(() => [this.controlGroup(), this.controlName()]);

  protected readonly message = computed(() => {
    const { control, isWrong } = this.field();
    if (!isWrong) return undefined;
    const messages = { ...MESSAGES, ...this.validationMessages() };
    return Object.keys(control.errors ?? {})
      .map((error) => messages[error])
      .find(Boolean);
  });

  private readonly told = computed(() => ({ message: this.message(), attempts: this.attempts() }), {
    equal: isEqual,
  });
  /** While somebody mends the field, what it still lacks is not: they hear that when they try again. */
  protected readonly isNews = linkedSignal<ReturnType<typeof this.told>, boolean>({
    source: this.told,
    computation: ({ attempts }, previous) =>
      !previous?.source.message || previous.source.attempts !== attempts,
  });
}
