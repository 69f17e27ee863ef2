/*
 * Wires up the company detail page: the route with the company's id as its parameter, the store
 * feature, the effects and the business cards store module. The title selector and the page
 * failure are registered as soon as the file is imported, before Angular creates the module.
 */
import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { EffectsModule } from '@ngrx/effects';
import { StoreModule } from '@ngrx/store';
import { BusinessCardsStoreModule } from '@business-cards/store/business-cards-store.module';
import { registerPageFailure } from '@core/routing/page-failures';
import { registerTitleSelector } from '@core/routing/title-selectors';
import { CompaniesRouteParam } from './companies.models';
import { CompanyDetailPageComponent } from './company-detail-page/company-detail-page.component';
import { CompaniesApiActions } from './store/companies.actions';
import { CompanyDetailPageEffects } from './store/company-detail-page.effects';
import { companyDetailFeature } from './store/company-detail.reducer';
import { CompanyDetailSelectors } from './store/company-detail.selectors';

registerTitleSelector('companyDetail', CompanyDetailSelectors.title);
registerPageFailure(CompaniesApiActions.getCompanyDetailPageDataFailure);

/**
 * The feature state and the effects are registered here because the page's selectors and actions
 * depend on them. One of these effects dispatches a business card action.
 */
@NgModule({
  imports: [
    RouterModule.forChild([
      { path: `:${CompaniesRouteParam.companyId}`, component: CompanyDetailPageComponent },
    ]),
    StoreModule.forFeature(companyDetailFeature),
    EffectsModule.forFeature([CompanyDetailPageEffects]),
    BusinessCardsStoreModule,
  ],
})
export class CompanyModule {}
