/*
 * Wires the two business card pages to the state they share. The feature slice and both effect
 * classes are registered here, so either page can be entered first and still find them. The routes
 * are relative to the path under which the module is mounted: nothing more gives the cards page,
 * and a further "edit" gives the edit page.
 */
import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { EffectsModule } from '@ngrx/effects';
import { StoreModule } from '@ngrx/store';
import { BusinessCardsStoreModule } from '../store/business-cards-store.module';
import { UserBusinessCardsPageComponent } from './cards-page/user-business-cards-page.component';
import { UserBusinessCardsEditPageComponent } from './edit-page/user-business-cards-edit-page.component';
import { userBusinessCardsFeature } from './store/user-business-cards.reducer';
import { UserBusinessCardsEditPageEffects } from './store/user-business-cards-edit-page.effects';
import { UserBusinessCardsPageEffects } from './store/user-business-cards-page.effects';

@NgModule({
  imports: [
    BusinessCardsStoreModule,
    StoreModule.forFeature(userBusinessCardsFeature),
    EffectsModule.forFeature([UserBusinessCardsPageEffects, UserBusinessCardsEditPageEffects]),
    RouterModule.forChild([
      { path: '', component: UserBusinessCardsPageComponent },
      { path: 'edit', component: UserBusinessCardsEditPageComponent },
    ]),
  ],
})
export class UserBusinessCardsModule {}
