/*
 * Follows the booking rules from the person's right to book, through the request, into the store
 * and out again when another app opens. Reducers and the effect are real and only the API is
 * replaced, so the test decides when an answer comes.
 */
import { TestBed } from '@angular/core/testing';
import { EffectsModule } from '@ngrx/effects';
import { Store, StoreModule } from '@ngrx/store';
import { Subject } from 'rxjs';
import { AuthenticatedPerson } from '@core/login/auth.models';
import { AuthenticationApiActions } from '@core/login/store/authentication.actions';
import { authenticationFeature } from '@core/login/store/authentication.reducer';
import { AppCoreActions } from './app-core.actions';
import { appCoreFeature } from './app-core.reducer';
import { GlobalSettingsApiService } from './global-settings-api.service';
import { GlobalSettingsEffects } from './global-settings.effects';
import { MeetingBookingConfig } from './global-settings.models';
import { globalSettingsFeature } from './global-settings.reducer';

describe('meeting booking configuration', () => {
  it('is loaded once somebody may book meetings, and never outlives its app', () => {
    // Subjects stay open after a value, so the request for `demo` is still running when `other` is
    // opened.
    const answers: Record<string, Subject<MeetingBookingConfig>> = {
      demo: new Subject(),
      other: new Subject(),
    };
    const getMeetingBookingConfig = vi.fn((appName: string) => answers[appName]);
    TestBed.configureTestingModule({
      imports: [
        StoreModule.forRoot({
          appCore: appCoreFeature.reducer,
          authentication: authenticationFeature.reducer,
          globalSettings: globalSettingsFeature.reducer,
        }),
        EffectsModule.forRoot([GlobalSettingsEffects]),
      ],
      providers: [{ provide: GlobalSettingsApiService, useValue: { getMeetingBookingConfig } }],
    });
    const store = TestBed.inject(Store);
    const config = store.selectSignal(globalSettingsFeature.selectMeetingBookingConfig);
    const signIn = (meeting_booking_enabled: boolean) =>
      store.dispatch(
        AuthenticationApiActions.getAuthenticatedPersonSuccess({
          authenticatedPerson: { meeting_booking_enabled } as AuthenticatedPerson,
        }),
      );
    const demoConfig = { delegate_to_delegate: true } as MeetingBookingConfig;

    store.dispatch(AppCoreActions.initialiseApp({ appName: 'demo' }));
    // Dispatched by hand, as the effects that would announce it aren't registered here; the
    // watching of the person starts with it.
    store.dispatch(AppCoreActions.initialiseAppSuccess());
    signIn(false);
    expect(getMeetingBookingConfig).not.toHaveBeenCalled();
    // The right arrives after opening, and the same subscription must notice it.
    signIn(true);
    answers['demo'].next(demoConfig);
    expect(config()).toEqual(demoConfig);

    // Both clears the rules and ends the request. No success follows, so nothing is asked for
    // `other`.
    store.dispatch(AppCoreActions.initialiseApp({ appName: 'other' }));
    // A late answer for the former app, which must not fill the emptied state again.
    answers['demo'].next(demoConfig);
    expect(config()).toBeUndefined();
  });
});
