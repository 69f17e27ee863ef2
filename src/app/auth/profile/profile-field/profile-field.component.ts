import { Component, computed, input } from '@angular/core';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { ErrorLineDirective } from '@ui/forms/error-line.directive';
import { FormControlErrorComponent } from '@ui/forms/form-control-error/form-control-error.component';
import { injectSurroundingControl } from '@ui/forms/surrounding-control';
import { SvgIconComponent } from '@ui/frame/icon/svg-icon.component';
import { RichTextEditorComponent } from '@ui/rich-text-editor/rich-text-editor.component';

/** One text of the surrounding form, a line or formatted, with its label and its error. */
@Component({
  selector: 'ov-profile-field',
  imports: [
    ErrorLineDirective,
    FormControlErrorComponent,
    ReactiveFormsModule,
    RichTextEditorComponent,
    SvgIconComponent,
    TranslatePipe,
  ],
  templateUrl: './profile-field.component.html',
  styleUrls: ['../../../ui/forms/text-field/text-field.component.scss', './profile-field.component.scss'],
})
export class ProfileFieldComponent {
  readonly controlName = input.required<string>();
  /** The group in the form that holds the control. */
  readonly controlGroup = input<string>();
  /** A translation key, or a plain text. */
  readonly label = input.required<string>();
  readonly isFormatted = input(false);
  readonly type = input('text');
  readonly autocomplete = input('off');
  /** A drawing at the start of the line. */
  readonly icon = input<string>();

  private readonly field = injectSurroundingControl(() => [this.controlGroup(), this.controlName()]);

  protected readonly id = computed(() => `profile-${this.controlName()}`);
  protected readonly control = computed(() => this.field().control as FormControl<string>);
  protected readonly isRequired = computed(() => this.control().hasValidator(Validators.required));
  protected readonly isWrong = computed(() => this.field().isWrong);
}
