import { TestBed } from '@angular/core/testing';
import { Store, StoreModule } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { Subject, tap } from 'rxjs';
import { AuthenticatedPerson } from '@auth/auth.models';
import { AuthenticationActions, AuthenticationApiActions } from '@auth/store/authentication.actions';
import { authenticationFeature } from '@auth/store/authentication.reducer';
import { AppCoreActions } from '@core/store/app-core.actions';
import { appCoreFeature } from '@core/store/app-core.reducer';
import { MessageBoxesService } from './message-boxes.service';

const [ANN, BOB] = [1, 2];

describe('MessageBoxesService', () => {
  let boxes: MessageBoxesService;
  let answers: Subject<string>[];

  const logIn = (id: number) => {
    const authenticatedPerson = { id } as AuthenticatedPerson;
    const store = TestBed.inject(Store);
    store.dispatch(AuthenticationActions.logoutSuccess());
    store.dispatch(AuthenticationApiActions.getAuthenticatedPersonSuccess({ authenticatedPerson }));
  };
  const getText = () => boxes.getBox('room').control.value;
  const write = (text: string) => boxes.getBox('room').control.setValue(text);
  const send = (text: string) => {
    write(text);
    boxes
      .send('room', (_, onSent) => {
        answers.push(new Subject());
        return answers.at(-1)!.pipe(tap(onSent));
      })
      .subscribe();
  };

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
    expect([answers.length, getText()]).toEqual([1, 'Four']);

    answers[0].next('accepted');
    answers[0].complete();
    answers[1].complete();
    expect([answers.length, getText()]).toEqual([2, 'Two\nThree\nFour']);
  });

  it('has nobody send again what the server turns out to have', () => {
    const hear = (heard: string) => boxes.getBox('room').settle(({ text }) => text === heard);
    ['One', 'Two'].forEach(send);
    answers[0].complete();
    expect(getText()).toBe('One\nTwo');
    hear('One');
    expect(getText()).toBe('Two');

    send('Two');
    hear('Two');
    answers[1].complete();
    expect(getText()).toBe('');
  });

  it('sends nothing of one person in the name of the next', () => {
    write('Begun as a visitor');
    logIn(ANN);
    expect(getText()).toBe('Begun as a visitor');

    ['One', 'Two'].forEach(send);
    logIn(BOB);
    answers[0].next('accepted');
    answers[0].complete();
    expect([answers.length, getText()]).toEqual([1, '']);

    logIn(ANN);
    expect(getText()).toBe('Two');
  });
});
