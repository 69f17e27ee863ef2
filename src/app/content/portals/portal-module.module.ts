/*
 * Wires up the portal area: its routes, its slice of the store and the effects that work on it.
 * The empty path redirects to the list, and an app's information page lies under its entry id. The
 * feature state and effects are registered when this module is loaded.
 */
import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { EffectsModule } from '@ngrx/effects';
import { StoreModule } from '@ngrx/store';
import { registerPageFailure } from '@core/routing/page-failures';
import { registerTitleSelector } from '@core/routing/title-selectors';
import { PortalInfoPageComponent } from './portal-info-page/portal-info-page.component';
import { PortalListPageComponent } from './portal-list-page/portal-list-page.component';
import { PortalRouteParam, PortalRouteSegments } from './portal.models';
import { PortalApiActions } from './store/portal.actions';
import { PortalErrorEffects } from './store/portal-error.effects';
import { PortalInfoPageEffects } from './store/portal-info-page.effects';
import { PortalListPageEffects } from './store/portal-list-page.effects';
import { portalFeature } from './store/portal.reducer';
import { PortalSelectors } from './store/portal.selectors';

// Runs once, when this file is first evaluated. The key must equal the fromSelector value in the
// route data below.
registerTitleSelector('portalDetail', PortalSelectors.selectTitle);
registerPageFailure(PortalApiActions.getPortalInfoPageDataFailure);

/**
 * The redirect needs the full match, because an empty path is a prefix of every URL. Entry 42 has
 * the path app/42.
 */
@NgModule({
  imports: [
    RouterModule.forChild([
      { path: '', pathMatch: 'full', redirectTo: 'list' },
      { path: 'list', component: PortalListPageComponent },
      {
        path: `${PortalRouteSegments.portalInfo}/:${PortalRouteParam.portalAppId}`,
        data: { title: { fromSelector: 'portalDetail' } },
        component: PortalInfoPageComponent,
      },
    ]),
    StoreModule.forFeature(portalFeature),
    EffectsModule.forFeature([PortalListPageEffects, PortalInfoPageEffects, PortalErrorEffects]),
  ],
})
export class PortalModuleModule {}
