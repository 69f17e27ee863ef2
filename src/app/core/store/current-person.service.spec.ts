/*
 * Checks which events count as a change of app or person. Each row runs real reducers through a
 * history, then dispatches one more action and compares two signs of a change: the number of
 * `changed$` events and whether the key differs.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { Action, Store, StoreModule } from '@ngrx/store';
import { AuthenticatedPerson, UserAuthInfo } from '@core/login/auth.models';
import {
  AuthenticationActions,
  AuthenticationApiActions,
  AuthInterceptorActions,
} from '@core/login/store/authentication.actions';
import { authenticationFeature } from '@core/login/store/authentication.reducer';
import { AppCoreActions } from './app-core.actions';
import { appCoreFeature } from './app-core.reducer';
import { CurrentPersonService } from './current-person.service';

const open = (appName: string) => AppCoreActions.initialiseApp({ appName });
const getToken = (username: string) =>
  AuthenticationApiActions.loginGetTokenSuccess({
    appName: 'summit',
    userAuthInfo: { user: { username } } as UserAuthInfo,
  });
/**
 * Makes a new object on each call, so reading person 1 twice changes the reference in the store
 * but not the id, which is what the service compares.
 */
const readPerson = (id: number) =>
  AuthenticationApiActions.getAuthenticatedPersonSuccess({
    authenticatedPerson: { id } as AuthenticatedPerson,
  });

describe('CurrentPersonService', () => {
  // The `before` actions follow the opening of `summit`; `changes` counts only what `then` causes.
  // In the row 'another app' the key goes from `1` to `2`, as the first opening has already
  // counted once.
  it.each<[road: string, before: Action[], then: Action, changes: number]>([
    ['a logout', [getToken('ann'), readPerson(1)], AuthenticationActions.logoutSuccess(), 1],
    [
      'an expiry',
      [getToken('ann'), readPerson(1)],
      AuthInterceptorActions.refreshTokenFailure({ error: new HttpErrorResponse({}) }),
      1,
    ],
    ['a login over a held one', [getToken('ann'), readPerson(1)], getToken('bob'), 1],
    ['a change of accounts', [getToken('ann'), readPerson(1)], open('summit'), 1],
    ['another app', [], open('fair'), 1],
    ['a change of the profile', [getToken('ann'), readPerson(1)], readPerson(1), 0],
    ['the login of a visitor', [getToken('ann')], readPerson(1), 0],
    ['a login that a visitor breaks off', [getToken('ann')], AuthenticationActions.abandonLogin(), 0],
  ])('%s', (_, before, then, changes) => {
    TestBed.configureTestingModule({
      imports: [
        StoreModule.forRoot({
          appCore: appCoreFeature.reducer,
          authentication: authenticationFeature.reducer,
        }),
      ],
    });
    const store = TestBed.inject(Store);
    // Created before the first dispatch, since the constructor subscribes to the store and
    // compares each state with the one before.
    const person = TestBed.inject(CurrentPersonService);
    [open('summit'), ...before].forEach((action) => store.dispatch(action));
    // Key and listener come after the history, because going from no app to `summit` is itself a
    // change and would be counted.
    const key = person.getKey();
    const heard = vi.fn();
    person.changed$.subscribe(heard);

    store.dispatch(then);

    expect(heard).toHaveBeenCalledTimes(changes);
    expect(person.getKey() !== key).toBe(changes > 0);
  });
});
