/*
 * Binds the account page to the empty path below the route that loads this module, and registers
 * the state and effects that the page depends on.
 */
import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { EffectsModule } from '@ngrx/effects';
import { StoreModule } from '@ngrx/store';
import { UserAccountEffects } from './store/user-account.effects';
import { userAccountFeature } from './store/user-account.reducer';
import { UserMfaEffects } from './store/user-mfa.effects';
import { UserAccountPageComponent } from './user-account-page/user-account-page.component';

/**
 * Neither effects class is provided in root, so forFeature is what creates them and starts their
 * listening.
 */
@NgModule({
  imports: [
    StoreModule.forFeature(userAccountFeature),
    EffectsModule.forFeature([UserAccountEffects, UserMfaEffects]),
    RouterModule.forChild([{ path: '', component: UserAccountPageComponent }]),
  ],
})
export class UserAccountModule {}
