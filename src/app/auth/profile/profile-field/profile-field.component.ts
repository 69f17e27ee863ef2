import { Component, computed, inject, input, viewChild } from '@angular/core';
import { FormControl, FormGroupDirective, ReactiveFormsModule, Validators } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { FormControlErrorComponent } from '@auth/forms/form-control-error/form-control-error.component';
import { SvgIconComponent } from '@ui/frame/icon/svg-icon.component';
import { RichTextEditorComponent } from '@ui/rich-text-editor/rich-text-editor.component';

/** One text of the surrounding form, a line or formatted, with its label and its error. */
@Component({
  selector: 'ov-profile-field',
  imports: [
    FormControlErrorComponent,
    ReactiveFormsModule,
    RichTextEditorComponent,
    SvgIconComponent,
    TranslatePipe,
  ],
  templateUrl: './profile-field.component.html',
  styleUrls: ['../../forms/text-field/text-field.component.scss', './profile-field.component.scss'],
})
export class ProfileFieldComponent {
  private readonly formGroup = inject(FormGroupDirective);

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

  private readonly errorLine = viewChild.required(FormControlErrorComponent);

  protected readonly id = computed(() => `profile-${this.controlName()}`);
  protected readonly control = computed(() => {
    const path = [this.controlGroup(), this.controlName()].filter((name) => name !== undefined);
    return this.formGroup.form.get(path) as FormControl<string>;
  });
  protected readonly isRequired = computed(() => this.control().hasValidator(Validators.required));
  protected readonly isWrong = computed(() => !!this.errorLine().message());
}
