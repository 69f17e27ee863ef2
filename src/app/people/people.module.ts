/*
 * Leads a path that holds a person's id to the person page, and provides the store feature, the
 * effects and the business cards store along with it. The title selector and the failure action
 * are registered by statements at the top level, so this happens once, when the module is first
 * loaded, and not with each visit to the page.
 */
import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { EffectsModule } from '@ngrx/effects';
import { StoreModule } from '@ngrx/store';
import { BusinessCardsStoreModule } from '@business-cards/store/business-cards-store.module';
import { registerPageFailure } from '@core/routing/page-failures';
import { registerTitleSelector } from '@core/routing/title-selectors';
import { PersonPageComponent } from './person-page/person-page.component';
import { PeopleApiActions } from './store/people-api.actions';
import { PeopleDetailEffects } from './store/people-detail.effects';
import { peopleDetailFeature } from './store/people-detail.reducer';
import { PeopleSelectors } from './store/people.selectors';

registerTitleSelector('peopleDetail', PeopleSelectors.selectPersonPageTitle);
registerPageFailure(PeopleApiActions.fetchDetailFailure);

@NgModule({
  imports: [
    RouterModule.forChild([{ path: ':personId', component: PersonPageComponent }]),
    StoreModule.forFeature(peopleDetailFeature),
    EffectsModule.forFeature([PeopleDetailEffects]),
    BusinessCardsStoreModule,
  ],
})
export class PeopleModule {}
