import { Injectable } from '@angular/core';
import { CanDeactivate, GuardResult, MaybeAsync } from '@angular/router';

/** A page that may not want to be left, such as one with unsaved entries. */
export interface DeactivatablePage {
  canDeactivate?: () => MaybeAsync<GuardResult>;
}

@Injectable({ providedIn: 'root' })
export class CanDeactivateGuard implements CanDeactivate<DeactivatablePage | null> {
  canDeactivate(page: DeactivatablePage | null): MaybeAsync<GuardResult> {
    return page?.canDeactivate?.() ?? true;
  }
}
