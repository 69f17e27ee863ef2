/*
 * Registers the shared store slices, the routes and the HTTP client with its interceptors in the
 * injector that imports it. There is nothing to call: importing the module does the work, and its
 * constructor refuses a second instance further down the injector tree.
 */
import { provideHttpClient, withInterceptors } from '@angular/common/http';
import { inject, NgModule } from '@angular/core';
import { EffectsModule } from '@ngrx/effects';
import { StoreModule } from '@ngrx/store';
import { requestInterceptors } from '@core/rest/interceptors/request-interceptors';
import { AppRoutingModule } from '@core/routing/app-routing.module';
import { NavigationHistoryEffects } from '@core/routing/navigation-history/navigation-history.effects';
import { navigationHistoryFeature } from '@core/routing/navigation-history/navigation-history.reducer';
import { AlertsStoreModule } from '@shell/alerts/alerts-store.module';
import { BannerStoreModule } from '@shell/banner/banner-store.module';
import { NavigationStoreModule } from '@shell/navigation/navigation-store.module';
import { NotificationsStoreModule } from '@shell/notifications/notifications-store.module';
import { PushModule } from '@shell/push/push.module';
import { RootStoreModule } from './root-store.module';

/** What the whole run needs: the store with the slices that every page reads, the routes, the requests. */
@NgModule({
  imports: [
    RootStoreModule,
    AppRoutingModule,
    AlertsStoreModule,
    BannerStoreModule,
    NavigationStoreModule,
    NotificationsStoreModule,
    PushModule,
    StoreModule.forFeature(navigationHistoryFeature),
    EffectsModule.forFeature([NavigationHistoryEffects]),
  ],
  providers: [provideHttpClient(withInterceptors(requestInterceptors))],
})
export class CoreModule {
  /**
   * A copy in a child injector would bring a second HTTP client with it.
   */
  constructor() {
    // skipSelf starts the search in the parent injector, as this one is still building the module.
    // optional turns a miss, the normal case, into null instead of an error. A lazily loaded
    // module that imports CoreModule finds the first instance there and fails.
    if (inject(CoreModule, { optional: true, skipSelf: true })) {
      throw new Error(
        'CoreModule has already been loaded. You should only import Core modules in the AppModule only.',
      );
    }
  }
}
