/*
 * Routes an info page id to the details page, and registers the selector for that page's title.
 */
import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { registerTitleSelector } from '@core/routing/title-selectors';
import { InfoPageDetailsComponent } from './info-page-details/info-page-details.component';
import { InfoPageRouteParam } from './info-page.models';
import { InfoPageStoreModule } from './store/info-page-store.module';
import { InfoPageSelectors } from './store/info-page.selectors';

// Runs when this file is first loaded, not when the module is instantiated.
registerTitleSelector('infoPageDetail', InfoPageSelectors.selectTitle);

/**
 * The path comes out as ':infoPageId', the same key under which the details component reads the
 * id.
 */
@NgModule({
  imports: [
    RouterModule.forChild([
      { path: `:${InfoPageRouteParam.infoPageId}`, component: InfoPageDetailsComponent },
    ]),
    InfoPageStoreModule,
  ],
})
export class InfoPageModule {}
