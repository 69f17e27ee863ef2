import { inject, Injectable } from '@angular/core';
import { catchError, EMPTY, map, shareReplay, startWith, switchMap } from 'rxjs';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { BusinessCardsApiService } from '../business-cards-api.service';

@Injectable({ providedIn: 'root' })
export class EventBackgroundService {
  private readonly api = inject(BusinessCardsApiService);
  private readonly appCore = inject(AppCoreFacadeService);

  /** The address of the event's own picture for cards: asked for once, however many cards wear it. */
  readonly address$ = this.appCore.getAppName().pipe(
    switchMap((appName) =>
      (appName ? this.api.getAppSettings(appName) : EMPTY).pipe(
        map((settings) => settings.custom_app_background),
        catchError(() => EMPTY),
        startWith(null),
      ),
    ),
    shareReplay({ bufferSize: 1, refCount: true }),
  );
}
