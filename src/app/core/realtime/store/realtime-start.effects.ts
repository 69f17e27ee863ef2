import { createNgModule, EnvironmentInjector, inject, Injectable } from '@angular/core';
import { createEffect } from '@ngrx/effects';
import { from, switchMap, tap } from 'rxjs';
import { FirstPageService } from '@core/startup/first-page.service';
import { retryImport } from '@core/startup/retry-import';

/** Brings the connection and the presence in once the first page stands. */
@Injectable()
export class RealtimeStartEffects {
  private readonly firstPage = inject(FirstPageService);
  private readonly injector = inject(EnvironmentInjector);

  readonly load$ = createEffect(
    () =>
      from(this.firstPage.shown).pipe(
        switchMap(() => retryImport(() => import('../realtime.module'))),
        tap(({ RealtimeModule }) => createNgModule(RealtimeModule, this.injector)),
      ),
    { dispatch: false },
  );
}
