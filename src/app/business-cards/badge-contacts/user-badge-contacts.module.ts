/*
 * Registers the store feature and the effects of badge contacts together with the route of their
 * page. The empty path shows the page at whatever address the parent route gives this module.
 */
import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { EffectsModule } from '@ngrx/effects';
import { StoreModule } from '@ngrx/store';
import { UserBadgeContactsPageComponent } from './contacts-page/user-badge-contacts-page.component';
import { UserBadgeContactsEffects } from './store/user-badge-contacts.effects';
import { userBadgeContactsFeature } from './store/user-badge-contacts.reducer';

@NgModule({
  imports: [
    StoreModule.forFeature(userBadgeContactsFeature),
    EffectsModule.forFeature([UserBadgeContactsEffects]),
    RouterModule.forChild([{ path: '', component: UserBadgeContactsPageComponent }]),
  ],
})
export class UserBadgeContactsModule {}
