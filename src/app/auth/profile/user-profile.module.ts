/*
 * Registers the profile's state and effects with NgRx when the module is loaded, and puts the
 * profile page at its empty path. `CanDeactivateGuard` is set on that route so that the page's
 * `canDeactivate` is asked before somebody leaves.
 */
import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { EffectsModule } from '@ngrx/effects';
import { StoreModule } from '@ngrx/store';
import { CanDeactivateGuard } from '@core/routing/guards/can-deactivate.guard';
import { UserProfileEffects } from './store/user-profile.effects';
import { userProfileFeature } from './store/user-profile.reducer';
import { UserProfilePageComponent } from './user-profile-page/user-profile-page.component';

@NgModule({
  imports: [
    StoreModule.forFeature(userProfileFeature),
    EffectsModule.forFeature([UserProfileEffects]),
    RouterModule.forChild([
      { path: '', component: UserProfilePageComponent, canDeactivate: [CanDeactivateGuard] },
    ]),
  ],
})
export class UserProfileModule {}
