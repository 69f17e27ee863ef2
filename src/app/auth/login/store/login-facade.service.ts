import { inject, Injectable } from '@angular/core';
import { Action, Store } from '@ngrx/store';
import { Observable } from 'rxjs';
import { LoginPageState, PasswordResetPageState } from '../login.models';
import { loginFeature } from './login.reducer';

@Injectable({ providedIn: 'root' })
export class LoginFacadeService {
  private readonly store = inject(Store);

  getLoginPageState(): Observable<LoginPageState | undefined> {
    return this.store.select(loginFeature.selectLoginPageState);
  }

  getPasswordResetPageState(): Observable<PasswordResetPageState | undefined> {
    return this.store.select(loginFeature.selectPasswordResetPageState);
  }

  dispatch(action: Action): void {
    this.store.dispatch(action);
  }
}
