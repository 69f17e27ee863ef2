/*
 * Waits until the first page is shown, then loads the realtime module through a dynamic import,
 * which keeps its code in a separate chunk.
 */
import { inject, Injectable } from '@angular/core';
import { createEffect } from '@ngrx/effects';
import { from, switchMap } from 'rxjs';
import { FirstPageService } from '@core/startup/first-page.service';
import { lateModule } from '@core/startup/late-module';

/** Brings the connection and the presence in once the first page stands. */
@Injectable()
export class RealtimeStartEffects {
  private readonly firstPage = inject(FirstPageService);
  private readonly module$ = lateModule(async () => (await import('../realtime.module')).RealtimeModule);

  /**
   * What comes out is no action, so it must not be dispatched.
   */
  readonly load$ = createEffect(() => from(this.firstPage.shown).pipe(switchMap(() => this.module$)), {
    dispatch: false,
  });
}
