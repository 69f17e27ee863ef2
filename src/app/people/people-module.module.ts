/*
 * Shows the people list at the module's empty path, and registers the store feature and effects
 * that the page depends on. The forChild and forFeature calls need the root router, store and
 * effects to be set up.
 */
import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { EffectsModule } from '@ngrx/effects';
import { StoreModule } from '@ngrx/store';
import { PeopleListPageComponent } from './people-list-page/people-list-page.component';
import { PeopleFilterEffects } from './store/people-filter.effects';
import { PeopleListEffects } from './store/people-list.effects';
import { peopleListFeature } from './store/people-list.reducer';

@NgModule({
  imports: [
    RouterModule.forChild([{ path: '', component: PeopleListPageComponent }]),
    StoreModule.forFeature(peopleListFeature),
    EffectsModule.forFeature([PeopleListEffects, PeopleFilterEffects]),
  ],
})
export class PeopleModuleModule {}
