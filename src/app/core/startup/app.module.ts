/*
 * Puts the client together and prepares its start. The initialiser sees to the native classes, the
 * platform action and the link interception at once, then holds the start until the deployment's
 * settings are loaded. Crash reporting and the service worker follow when the first page is shown,
 * the worker only if PWA_ENABLED is set.
 */
import { ErrorHandler, inject, NgModule, provideAppInitializer } from '@angular/core';
import { provideServiceWorker } from '@angular/service-worker';
import { Store } from '@ngrx/store';
import { filter, from } from 'rxjs';
import { provideLanguages } from '@core/i18n/provide-languages';
import { AppCoreActions } from '@core/store/app-core.actions';
import { AppConfigService } from './app-config.service';
import { CoreModule } from './core.module';
import { CrashReportingErrorHandler } from './crash-reporting';
import { environment } from './environment';
import { FirstPageService } from './first-page.service';
import { LinkInterceptorService } from './link-interceptor.service';
import { PlatformClassesService } from './platform-classes.service';
import { provideUiKit } from './provide-ui-kit';

@NgModule({
  imports: [CoreModule],
  providers: [
    provideUiKit(),
    provideLanguages(),
    provideServiceWorker('/ngsw-worker.js', {
      // By then the start-up configuration has said whether there is one.
      registrationStrategy: () =>
        from(inject(FirstPageService).shown).pipe(filter(() => environment.PWA_ENABLED)),
    }),
    { provide: ErrorHandler, useExisting: CrashReportingErrorHandler },
    provideAppInitializer(() => {
      // Fetched ahead of the callback below, where inject would no longer work.
      const errorHandler = inject(CrashReportingErrorHandler);
      // Not awaited, since the first page comes only after this initialiser. The handler keeps the
      // errors that occur until then.
      void inject(FirstPageService).shown.then(() => errorHandler.startReporting());
      inject(PlatformClassesService).addNativeClasses();
      inject(Store).dispatch(AppCoreActions.initialisePlatform());
      // Injected only so that it is constructed.
      inject(LinkInterceptorService);
      // The first navigation waits for it.
      return inject(AppConfigService).loadAppConfig();
    }),
  ],
})
export class AppModule {}
