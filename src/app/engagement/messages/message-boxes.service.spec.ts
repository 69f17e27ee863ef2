/*
 * Follows messages from the box through the queue to an answer that the test gives by hand. `send`
 * fills and empties the box, while `accept` and `fail` settle one post by its index in `answers`.
 * As a post is made only when its turn comes, the length of `answers` tells how many messages
 * really went out. The logins run against real reducers, so that a change of person reaches the
 * boxes through the store.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { Store, StoreModule } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { catchError, EMPTY, Subject } from 'rxjs';
import { AuthenticatedPerson, UserAuthInfo } from '@core/login/auth.models';
import { AuthenticationActions, AuthenticationApiActions } from '@core/login/store/authentication.actions';
import { authenticationFeature } from '@core/login/store/authentication.reducer';
import { AppCoreActions } from '@core/store/app-core.actions';
import { appCoreFeature } from '@core/store/app-core.reducer';
import { MessageBoxesService } from './message-boxes.service';

const [ANN, BOB] = [1, 2];

describe('MessageBoxesService', () => {
  let boxes: MessageBoxesService;
  let answers: Subject<void>[];

  // Logs out first, so that each call passes from one person to the next through a state without
  // anybody.
  const logIn = (id: number) => {
    const authenticatedPerson = { id } as AuthenticatedPerson;
    const userAuthInfo = { user: { username: `${id}` } } as UserAuthInfo;
    const store = TestBed.inject(Store);
    store.dispatch(AuthenticationActions.logoutSuccess());
    store.dispatch(AuthenticationActions.setUserAuthInfo({ userAuthInfo }));
    store.dispatch(AuthenticationApiActions.getAuthenticatedPersonSuccess({ authenticatedPerson }));
  };
  // Asks for the box at each call, because after another login the same subject leads to a
  // different one.
  const getText = () => boxes.getBox('room').control.value;
  const write = (text: string) => boxes.getBox('room').control.setValue(text);
  const send = (text: string) => {
    write(text);
    // The error is swallowed here, as the tests look only at what it does to the box.
    boxes
      .send('room', () => {
        answers.push(new Subject());
        return answers.at(-1)!;
      })
      .pipe(catchError(() => EMPTY))
      .subscribe();
  };
  // The value must come before the completion: `send` settles a message on a value, and one that
  // merely completes would return to the box.
  const accept = (index: number) => {
    answers[index].next();
    answers[index].complete();
  };
  const fail = (index: number) => answers[index].error(new HttpErrorResponse({ status: 0 }));

  beforeEach(() => {
    TestBed.configureTestingModule({
      imports: [
        StoreModule.forRoot({
          appCore: appCoreFeature.reducer,
          authentication: authenticationFeature.reducer,
        }),
      ],
      providers: [provideTranslateService()],
    });
    answers = [];
    boxes = TestBed.inject(MessageBoxesService);
    TestBed.inject(Store).dispatch(AppCoreActions.initialiseApp({ appName: 'summit' }));
  });

  it('gives back in order what was not sent, without what was', () => {
    ['One', 'Two', 'Three'].forEach(send);
    write('Four');
    // "Two" and "Three" have left the box but wait behind "One", so there is one post.
    expect([answers.length, getText()]).toEqual([1, 'Four']);

    accept(0);
    fail(1);
    // "Three" is never posted: when "Two" fails, both are taken back, and its turn then finds it
    // no longer leaving.
    expect([answers.length, getText()]).toEqual([2, 'Two\nThree\nFour']);
  });

  it('sends nothing of one person in the name of the next', () => {
    write('Begun as a visitor');
    logIn(ANN);
    expect(getText()).toBe('Begun as a visitor');

    ['One', 'Two'].forEach(send);
    logIn(BOB);
    accept(0);
    // The answer to "One" would now let "Two" go, but Ann is gone: nothing more is posted, and
    // Bob's box stays empty.
    expect([answers.length, getText()]).toEqual([1, '']);

    logIn(ANN);
    // "One" was answered and does not return.
    expect(getText()).toBe('Two');
  });
});
