/*
 * Wires up the abstracts feature: a list at the empty path, a detail page below it, and the store
 * slice and effects that are registered when the module is loaded.
 */
import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { EffectsModule } from '@ngrx/effects';
import { StoreModule } from '@ngrx/store';
import { registerTitleSelector } from '@core/routing/title-selectors';
import { AbstractsDetailComponent } from './detail-page/abstracts-detail.component';
import { AbstractsListComponent } from './list-page/abstracts-list.component';
import { AbstractsEffects } from './store/abstracts.effects';
import { abstractsFeature } from './store/abstracts.reducer';
import { AbstractsSelectors } from './store/abstracts.selectors';

// Runs once, when this file is first evaluated. The key must equal the `fromSelector` value in the
// detail route's data.
registerTitleSelector('abstractDetail', AbstractsSelectors.selectTitle);

@NgModule({
  imports: [
    RouterModule.forChild([
      { path: '', component: AbstractsListComponent },
      {
        path: ':posterId',
        component: AbstractsDetailComponent,
        data: { title: { fromSelector: 'abstractDetail' } },
      },
    ]),
    StoreModule.forFeature(abstractsFeature),
    EffectsModule.forFeature([AbstractsEffects]),
  ],
})
export class AbstractsModule {}
