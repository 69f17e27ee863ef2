import { NgModule } from '@angular/core';
import { EffectsModule } from '@ngrx/effects';
import { StoreModule } from '@ngrx/store';
import { loginFeature } from './login.reducer';
import { LoginEffects } from './login.effects';
import { LoginPageEffects } from './login-page.effects';
import { MfaEffects } from './mfa.effects';
import { PasswordResetEffects } from './password-reset.effects';
import { VerifyEmailEffects } from './verify-email.effects';

/** The state of the pages for people who can't see the app yet. */
@NgModule({
  imports: [
    StoreModule.forFeature(loginFeature),
    EffectsModule.forFeature([
      LoginEffects,
      MfaEffects,
      LoginPageEffects,
      VerifyEmailEffects,
      PasswordResetEffects,
    ]),
  ],
})
export class LoginStoreModule {}
