import {
  enableProdMode,
  importProvidersFrom,
  inject,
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

// Somebody's text has put the client into a frame, perhaps by way of another site, to act as its reader.
if (window.frameElement?.closest('.ov-rich-html')) throw new Error('The client does not run inside a text.');

bootstrapApplication(AppComponent, {
  providers: [
    provideZonelessChangeDetection(),
    // Before anything else is created, as the first page waits for the answers.
    provideEnvironmentInitializer(() => void inject(AppConfigService).loadAppConfig()),
    importProvidersFrom(AppModule),
  ],
}).catch((error: unknown) => console.error(error));
