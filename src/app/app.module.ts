/*
 * Puts the application together: the root store and its feature slices, the router, and the
 * providers that apply everywhere. The initialiser at the end holds the order of start-up. Its
 * synchronous part creates services and dispatches the first action, then the configuration is
 * loaded, and the work that can wait runs after the first page is shown.
 */
import { provideHttpClient, withInterceptors } from '@angular/common/http';
import { ErrorHandler, inject, NgModule, provideAppInitializer } from '@angular/core';
import { RouterModule } from '@angular/router';
import { provideServiceWorker } from '@angular/service-worker';
import { EffectsModule } from '@ngrx/effects';
import { Store, StoreModule } from '@ngrx/store';
import { filter, from } from 'rxjs';
import { OverlayService } from '@core/dialogs/overlay.service';
import { provideLanguages } from '@core/i18n/provide-languages';
import { NavigationStoreModule } from '@core/navigation/store/navigation-store.module';
import { NotificationsStoreModule } from '@core/notifications/store/notifications-store.module';
import { requestInterceptors } from '@core/rest/interceptors/request-interceptors';
import { NavigationHistoryEffects } from '@core/routing/navigation-history/store/navigation-history.effects';
import { navigationHistoryFeature } from '@core/routing/navigation-history/store/navigation-history.reducer';
import { AppConfigService } from '@core/startup/app-config.service';
import { CrashReportingErrorHandler } from '@core/startup/crash-reporting';
import { environment } from '@core/startup/environment';
import { FirstPageService } from '@core/startup/first-page.service';
import { LinkInterceptorService } from '@core/startup/link-interceptor.service';
import { openFailedPage } from '@core/startup/missing-file';
import { PlatformClassesService } from '@core/startup/platform-classes.service';
import { AppCoreActions } from '@core/store/app-core.actions';
import { PeopleStoreModule } from '@people/store/people-store.module';
import { AlertsStoreModule } from '@shell/alerts/store/alerts-store.module';
import { BannerStoreModule } from '@shell/banner/store/banner-store.module';
import { PushModule } from '@shell/push/push.module';
import { provideUiKit } from '@ui/provide-ui-kit';
import { routes } from './app.routes';
import { RootStoreModule } from './root-store.module';

/** What the whole run needs: the store with the slices that every page reads, the routes, the requests. */
@NgModule({
  imports: [
    RootStoreModule,
    RouterModule.forRoot(routes, {
      paramsInheritanceStrategy: 'always',
      // The browser's Back, where a page refuses it, takes nothing out of the browser's history.
      canceledNavigationResolution: 'computed',
      errorHandler: openFailedPage,
    }),
    AlertsStoreModule,
    BannerStoreModule,
    NavigationStoreModule,
    NotificationsStoreModule,
    PeopleStoreModule,
    PushModule,
    StoreModule.forFeature(navigationHistoryFeature),
    EffectsModule.forFeature([NavigationHistoryEffects]),
  ],
  providers: [
    provideHttpClient(withInterceptors(requestInterceptors)),
    provideUiKit(),
    provideLanguages(),
    provideServiceWorker('/ngsw-worker.js', {
      // By then the start-up configuration has said whether there is one.
      registrationStrategy: () =>
        from(inject(FirstPageService).shown).pipe(filter(() => environment.PWA_ENABLED)),
    }),
    { provide: ErrorHandler, useExisting: CrashReportingErrorHandler },
    provideAppInitializer(() => {
      // Taken here because `inject` no longer works in the callback below, which runs after the
      // initialiser has returned. `useExisting` makes this the same instance that Angular calls as
      // its `ErrorHandler`; with `useClass` there would be two, and reporting would start on the
      // wrong one.
      const errorHandler = inject(CrashReportingErrorHandler);
      // Not awaited, since start-up would otherwise wait for a page that can't be shown until
      // start-up is done.
      void inject(FirstPageService).shown.then(() => {
        // What nobody has taken by now would be out of date when somebody does.
        globalThis.earlyAnswers = undefined;
        errorHandler.startReporting();
      });
      inject(PlatformClassesService).addNativeClasses();
      // Goes out before `loadAppConfig` is called, so whatever handles it synchronously can't
      // count on the configuration that is loaded below.
      inject(Store).dispatch(AppCoreActions.initialisePlatform());
      // The results of this call and the next are dropped: injecting is what creates the two
      // services. Without these lines they would exist only once something else asked for them.
      inject(LinkInterceptorService);
      inject(OverlayService);
      // The first navigation waits for it.
      return inject(AppConfigService).loadAppConfig();
    }),
  ],
})
export class AppModule {}
