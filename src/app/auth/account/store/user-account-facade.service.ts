/*
 * Gives components the account's MFA state as observables and passes their actions to the store,
 * so that they needn't know its selectors. Each stream emits the current value on subscription,
 * then only when it changes.
 */
import { inject, Injectable } from '@angular/core';
import { Action, Store } from '@ngrx/store';
import { Observable } from 'rxjs';
import { MfaDevice } from '@core/login/auth.models';
import { userAccountFeature } from './user-account.reducer';

@Injectable({ providedIn: 'root' })
export class UserAccountFacadeService {
  private readonly store = inject(Store);

  getMfaInitialising(): Observable<boolean> {
    return this.store.select(userAccountFeature.selectMfaInitialising);
  }

  hasMfaFailed(): Observable<boolean> {
    return this.store.select(userAccountFeature.selectHasMfaFailed);
  }

  getMfaDevices(): Observable<MfaDevice[]> {
    return this.store.select(userAccountFeature.selectMfaDevices);
  }

  dispatch(action: Action): void {
    this.store.dispatch(action);
  }
}
