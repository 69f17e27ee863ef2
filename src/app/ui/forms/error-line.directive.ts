import { Directive, input, signal } from '@angular/core';

/**
 * Names the line that tells what is wrong with a field. While somebody works in the field the line speaks for itself;
 * as the field's description every change of it would be read out again.
 */
@Directive({
  selector: 'input[ovErrorLine]',
  exportAs: 'ovErrorLine',
  host: {
    '(keydown)': 'isInUse.set(true)',
    '(keydown.enter)': 'attempts.update((count) => count + 1)',
    '(blur)': 'isInUse.set(false)',
    '[attr.aria-describedby]': 'isInUse() ? null : lineId()',
  },
})
export class ErrorLineDirective {
  readonly lineId = input.required<string>({ alias: 'ovErrorLine' });

  readonly attempts = signal(0);
  protected readonly isInUse = signal(false);
}
