import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { injectSurroundingControl } from '@ui/forms/surrounding-control';

/** What a password needs, each with the errors that tell that it is missing. */
const REQUIREMENTS: { label?: string; errors: string[] }[] = [
  { errors: ['required'] },
  { label: 'PASSWORD_REQUIREMENTS_LENGTH', errors: ['required', 'minlength'] },
  { label: 'PASSWORD_REQUIREMENTS_NUMBER', errors: ['containsNumber'] },
  { label: 'PASSWORD_REQUIREMENTS_CASING', errors: ['containsMixedCase'] },
  { label: 'PASSWORD_REQUIREMENTS_SPECIAL_CHAR', errors: ['containsSpecialChar'] },
];

/** The ids of their texts, for the field. */
export const PASSWORD_RULES = REQUIREMENTS.map((_, i) => `password-rule-${i}`).join(' ');

/** How strong the password in a field of the surrounding form is, and what it still needs. */
@Component({
  selector: 'ov-password-requirements',
  imports: [IconComponent, TranslatePipe],
  templateUrl: './password-requirements.component.html',
  styleUrl: './password-requirements.component.scss',
})
export class PasswordRequirementsComponent {
  readonly controlName = input.required<string>();

  private readonly field = injectSurroundingControl(() => [this.controlName()]);

  protected readonly requirements = computed(() => {
    const { control } = this.field();
    return REQUIREMENTS.map(({ label, errors }) => ({
      label,
      isMet: !errors.some((error) => control.hasError(error)),
    }));
  });

  protected readonly percentageComplete = computed(
    () => (this.requirements().filter(({ isMet }) => isMet).length / REQUIREMENTS.length) * 100,
  );

  protected readonly strength = computed(() => {
    const percentage = this.percentageComplete();
    if (percentage === 100) return 'strong';
    return percentage > 60 ? 'medium' : 'weak';
  });
}
