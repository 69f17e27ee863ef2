import { Component, computed, input } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { ErrorLineDirective } from '../error-line.directive';
import { FormControlErrorComponent } from '../form-control-error/form-control-error.component';
import { injectSurroundingControl } from '../surrounding-control';

/** One line of text in the surrounding form, with its label and its error. Content stands at the line's end. */
@Component({
  selector: 'ov-text-field',
  imports: [ErrorLineDirective, FormControlErrorComponent, ReactiveFormsModule, TranslatePipe],
  templateUrl: './text-field.component.html',
  styleUrl: './text-field.component.scss',
})
export class TextFieldComponent {
  readonly controlName = input.required<string>();
  readonly inputId = input.required<string>();
  /** A translation key. */
  readonly label = input.required<string>();
  readonly type = input('text');
  readonly autocomplete = input('off');
  readonly autocapitalize = input('none');
  /** Marks the label; the rule itself is the control's. */
  readonly isRequired = input(false);
  /** Shows the text and keeps it, but it can't be changed. */
  readonly locked = input(false);
  readonly validationMessages = input<Record<string, string>>({});
  /** The ids of the texts that show what is asked for, in place of a line about what is wrong. */
  readonly rules = input<string>();

  private readonly field = injectSurroundingControl(() => [this.controlName()]);

  protected readonly control = computed(() => this.field().control as FormControl<string>);
  protected readonly isWrong = computed(() => !this.rules() && this.field().isWrong);
}
