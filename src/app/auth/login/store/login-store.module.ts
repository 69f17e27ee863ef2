import { NgModule } from '@angular/core';
import { EffectsModule } from '@ngrx/effects';
import { StoreModule } from '@ngrx/store';
import { LoginEffects } from '@auth/store/login.effects';
import { MfaEffects } from '@auth/store/mfa.effects';
import { loginFeature } from './login.reducer';
import { LoginPageEffects } from './login-page.effects';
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
