/*
 * Declares the routes of the companies list and registers the state and effects that belong to it.
 * Both page routes use the same component, which recognises a group by its parameter. The redirect
 * matches the full path, since an empty path would otherwise match as a prefix of any address.
 */
import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { EffectsModule } from '@ngrx/effects';
import { StoreModule } from '@ngrx/store';
import { CompaniesListPageComponent } from './companies-list-page/companies-list-page.component';
import { CompaniesRouteParam } from './companies.models';
import { CompaniesAnalyticsEffects } from './store/companies-analytics.effects';
import { CompaniesListPageEffects } from './store/companies-list-page.effects';
import { companiesListFeature } from './store/companies-list.reducer';

@NgModule({
  imports: [
    RouterModule.forChild([
      { path: '', pathMatch: 'full', redirectTo: 'list' },
      { path: 'list', component: CompaniesListPageComponent },
      { path: `group/:${CompaniesRouteParam.companyGroupId}`, component: CompaniesListPageComponent },
    ]),
    StoreModule.forFeature(companiesListFeature),
    EffectsModule.forFeature([CompaniesListPageEffects, CompaniesAnalyticsEffects]),
  ],
})
export class CompaniesModuleModule {}
