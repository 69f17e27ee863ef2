import {
  enableProdMode,
  importProvidersFrom,
  inject,
  provideBrowserGlobalErrorListeners,
  provideEnvironmentInitializer,
  provideZonelessChangeDetection,
} from '@angular/core';
import { bootstrapApplication } from '@angular/platform-browser';
import { AppConfigService } from '@core/startup/app-config.service';
import { environment } from '@core/startup/environment';
import { AppComponent } from './app/app.component';
import { AppModule } from './app/app.module';

Object.assign(globalThis, { CONFIG: environment, VERSION: environment.VERSION });

if (environment.PRODUCTION) enableProdMode();

// Without an error it is a mere notice of the browser, such as that an element changes its size too often.
addEventListener('error', (event) => {
  if (!event.error) event.stopImmediatePropagation();
});

bootstrapApplication(AppComponent, {
  providers: [
    provideZonelessChangeDetection(),
    provideBrowserGlobalErrorListeners(),
    // Before anything else is created, as the first page waits for the answers.
    provideEnvironmentInitializer(() => void inject(AppConfigService).loadAppConfig()),
    importProvidersFrom(AppModule),
  ],
}).catch((error: unknown) => console.error(error));
