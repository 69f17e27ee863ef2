import {
  APP_BOOTSTRAP_LISTENER,
  ApplicationRef,
  ErrorHandler,
  inject,
  NgModule,
  provideAppInitializer,
} from '@angular/core';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Store } from '@ngrx/store';
import { provideLanguages } from '@core/i18n/provide-languages';
import { AppCoreActions } from '@core/store/app-core.actions';
import { AppConfigService } from './app-config.service';
import { CoreModule } from './core.module';
import { CrashReportingErrorHandler } from './crash-reporting';
import { LinkInterceptorService } from './link-interceptor.service';
import { PlatformClassesService } from './platform-classes.service';
import { provideConfiguredServiceWorker } from './service-worker';

@NgModule({
  imports: [CoreModule],
  providers: [
    provideIonicAngular({ mode: 'md', useSetInputAPI: true }),
    provideLanguages(),
    provideConfiguredServiceWorker(),
    { provide: ErrorHandler, useExisting: CrashReportingErrorHandler },
    provideAppInitializer(() => {
      inject(PlatformClassesService).addNativeClasses();
      inject(Store).dispatch(AppCoreActions.initialisePlatform());
      inject(LinkInterceptorService);
      // The first navigation waits for it.
      return inject(AppConfigService).loadAppConfig();
    }),
    {
      provide: APP_BOOTSTRAP_LISTENER,
      multi: true,
      useFactory: () => {
        const [app, errorHandler] = [inject(ApplicationRef), inject(CrashReportingErrorHandler)];
        return () => void app.whenStable().then(() => errorHandler.startReporting());
      },
    },
  ],
})
export class AppModule {}
