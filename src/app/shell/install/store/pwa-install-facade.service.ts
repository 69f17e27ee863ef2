/*
 * Passes actions on to the store for the install page's button.
 */
import { inject, Injectable } from '@angular/core';
import { Action, Store } from '@ngrx/store';

@Injectable({ providedIn: 'root' })
export class PwaInstallFacadeService {
  private readonly store = inject(Store);

  dispatch(action: Action): void {
    this.store.dispatch(action);
  }
}
