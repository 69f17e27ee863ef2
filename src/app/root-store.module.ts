import { NgModule } from '@angular/core';
import { EffectsModule } from '@ngrx/effects';
import { MinimalRouterStateSerializer, routerReducer, StoreRouterConnectingModule } from '@ngrx/router-store';
import { StoreModule } from '@ngrx/store';
import { provideStoreDevtools } from '@ngrx/store-devtools';
import { TermsEffects } from '@auth/terms/terms.effects';
import { ChatStartEffects } from '@chat/store/chat-start.effects';
import { AuthenticationEffects } from '@core/login/store/authentication.effects';
import { authenticationFeature } from '@core/login/store/authentication.reducer';
import { LoginCompletionEffects } from '@core/login/store/login-completion.effects';
import { LoginEndEffects } from '@core/login/store/login-end.effects';
import { LoginRestoreEffects } from '@core/login/store/login-restore.effects';
import { LoginStorageEffects } from '@core/login/store/login-storage.effects';
import { SsoEffects } from '@core/login/store/sso.effects';
import { RealtimeStartEffects } from '@core/realtime/store/realtime-start.effects';
import { AppRoutingEffects } from '@core/routing/store/app-routing.effects';
import { NotFoundRedirectEffects } from '@core/routing/store/not-found-redirect.effects';
import { AppCoreEffects } from '@core/store/app-core.effects';
import { appCoreFeature } from '@core/store/app-core.reducer';
import { GlobalSettingsEffects } from '@core/store/global-settings.effects';
import { globalSettingsFeature } from '@core/store/global-settings.reducer';
import { TagManagerStartEffects } from '@shell/tag-manager/store/tag-manager-start.effects';

/** False in production builds, which leave out what depends on it. */
declare const ngDevMode: unknown;

/** The state that every page shares, and the effects that work from the start. */
@NgModule({
  imports: [
    StoreModule.forRoot(
      {
        router: routerReducer,
        [appCoreFeature.name]: appCoreFeature.reducer,
        [authenticationFeature.name]: authenticationFeature.reducer,
        [globalSettingsFeature.name]: globalSettingsFeature.reducer,
      },
      {
        runtimeChecks: {
          strictStateImmutability: true,
          strictStateSerializability: true,
          // Actions may carry callbacks, events and errors, which break when they are frozen.
          strictActionImmutability: false,
          strictActionSerializability: false,
        },
      },
    ),
    // The state changes before the guards run, so that they and what they start read the new address.
    StoreRouterConnectingModule.forRoot({ serializer: MinimalRouterStateSerializer }),
    // What one of them dispatches waits until all have heard the present action. So their order matters only where a
    // line says it.
    EffectsModule.forRoot([
      AppCoreEffects,
      LoginRestoreEffects,
      // Before the storage: a login that is overwritten there can't be ended on the server any more.
      LoginEndEffects,
      LoginStorageEffects,
      AuthenticationEffects,
      LoginCompletionEffects,
      SsoEffects,
      NotFoundRedirectEffects,
      RealtimeStartEffects,
      AppRoutingEffects,
      GlobalSettingsEffects,
      TagManagerStartEffects,
      ChatStartEffects,
      TermsEffects,
    ]),
  ],
  providers: [typeof ngDevMode === 'undefined' || ngDevMode ? provideStoreDevtools() : []],
})
export class RootStoreModule {}
