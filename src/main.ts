import { enableProdMode, importProvidersFrom, provideZonelessChangeDetection } from '@angular/core';
import { bootstrapApplication } from '@angular/platform-browser';
import { AppComponent } from '@core/startup/app.component';
import { AppModule } from '@core/startup/app.module';
import { environment } from '@core/startup/environment';

Object.assign(globalThis, { CONFIG: environment, VERSION: environment.VERSION });

if (environment.PRODUCTION) enableProdMode();

bootstrapApplication(AppComponent, {
  providers: [provideZonelessChangeDetection(), importProvidersFrom(AppModule)],
}).catch((error: unknown) => console.error(error));
