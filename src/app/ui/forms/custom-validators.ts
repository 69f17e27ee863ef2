/*
 * Static validators that return null for a good value and an object keyed by the error's name for
 * a bad one. The three "contains" rules treat null as empty text and reject it, while the others
 * let empty values pass.
 */
import { AbstractControl, ValidationErrors, ValidatorFn } from '@angular/forms';

/** The rules of forms that Angular doesn't have itself. */
export class CustomValidators {
  static containsMixedCase({ value }: AbstractControl<string | null>): ValidationErrors | null {
    return /[a-z]/.test(value ?? '') && /[A-Z]/.test(value ?? '') ? null : { containsMixedCase: true };
  }

  static containsNumber({ value }: AbstractControl<string | null>): ValidationErrors | null {
    return /[0-9]/.test(value ?? '') ? null : { containsNumber: true };
  }

  static containsSpecialChar({ value }: AbstractControl<string | null>): ValidationErrors | null {
    return /[$&+,:;=?@#|'<>.^*()%!-]/.test(value ?? '') ? null : { containsSpecialChar: true };
  }

  static notWhitespaceValidator(): ValidatorFn {
    return ({ value }) => (!value || String(value).trim() ? null : { whitespace: '' });
  }

  /** As with Angular's own limits, a field that is left empty breaks none. */
  static minDate(date: string | Date): ValidatorFn {
    // The limit itself passes, as both sides become equal timestamps. A value that can't be parsed
    // becomes NaN, fails the comparison and counts as an error.
    return ({ value }) => (!value || new Date(value) >= new Date(date) ? null : { minDate: date });
  }

  static maxDate(date: string | Date): ValidatorFn {
    return ({ value }) => (!value || new Date(value) <= new Date(date) ? null : { maxDate: date });
  }
}
