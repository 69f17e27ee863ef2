import './polyfills';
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

// Somebody's text has put the client into a frame, to act as its reader.
if (window.frameElement?.closest('.ov-rich-html')) throw new Error('The client does not run inside a text.');
if (isInsideItself()) forgetOfferedLogin();

// What comes without an error is a notice of the browser, such as that an element changes its size too often.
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

/** By way of another site: that may stand in a text too, but nothing tells. */
function isInsideItself(): boolean {
  if (window.frameElement) return false;
  for (let page: Window = window; page !== page.parent; page = page.parent) {
    try {
      if (page.parent.location.origin === location.origin) return true;
    } catch {
      // The page of another site doesn't tell where it is.
    }
  }
  return false;
}

/** Whoever wrote the address would take the reader's place in all of the client's pages. */
function forgetOfferedLogin(): void {
  const url = new URL(location.href);
  url.searchParams.delete('sso_token');
  history.replaceState(history.state, '', url);
}
