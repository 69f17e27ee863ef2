import { focusElement, getFocusTargets } from '@core/focus/focus-trap';

/** Leads whoever sends a form that can't be sent to the first field that is wrong. */
export function focusWrongField(form: HTMLElement): void {
  // Angular marks every wrong field like this, and whatever holds one.
  const field = getFocusTargets(form).find((target) => target.closest('.ng-invalid:not(:has(.ng-invalid))'));
  if (field) focusElement(field);
}
