import { inject, NgModule } from '@angular/core';
import { EffectsModule } from '@ngrx/effects';
import { StoreModule } from '@ngrx/store';
import { PwaInstallService } from '@core/pwa/pwa-install.service';
import { registerTitleSelector } from '@core/routing/title-selectors';
import { NavigationEffects } from './navigation.effects';
import { navigationFeature } from './navigation.reducer';
import { NavigationSelectors } from './navigation.selectors';

@NgModule({
  imports: [StoreModule.forFeature(navigationFeature), EffectsModule.forFeature([NavigationEffects])],
})
export class NavigationStoreModule {
  constructor() {
    registerTitleSelector('module', NavigationSelectors.moduleTitle);
    // The browser offers to install the client once, long before a menu asks whether it did.
    inject(PwaInstallService);
  }
}
