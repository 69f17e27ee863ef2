/*
 * Stands between the login pages and the NgRx store: page state is read through selectors, changes
 * go in as actions, and one stream tells request effects when to stop caring about an answer. That
 * stream listens to actions, not to state, so a subscriber hears only of what happens after it
 * subscribes.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, ofType } from '@ngrx/effects';
import { Action, Store } from '@ngrx/store';
import { Observable } from 'rxjs';
import { AuthenticationActions } from '@core/login/store/authentication.actions';
import { AppCoreActions } from '@core/store/app-core.actions';
import { LoginPageState, PasswordResetPageState } from '../login.models';
import { LoginPageActions } from './login-page.actions';
import { loginFeature } from './login.reducer';

@Injectable({ providedIn: 'root' })
export class LoginFacadeService {
  private readonly store = inject(Store);

  /** Nobody waits any longer for what the login page has asked for: its next visitor may be somebody else. */
  readonly givenUp$ = inject(Actions).pipe(
    ofType(
      LoginPageActions.enterPage,
      LoginPageActions.leavePage,
      AuthenticationActions.logout,
      AppCoreActions.initialiseApp,
    ),
  );

  /**
   * Emits undefined while no login page state is held, which LoginPageEffects uses to tell whether
   * the page is open.
   */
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
