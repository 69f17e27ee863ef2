import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { concatLatestFrom } from '@ngrx/operators';
import { catchError, map, of, switchMap, takeUntil } from 'rxjs';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { IframeApiService } from '../iframe-api.service';
import { IframeActions, IframeApiActions } from './iframe.actions';

@Injectable()
export class IframeEffects {
  private readonly actions$ = inject(Actions);
  private readonly api = inject(IframeApiService);
  private readonly appCoreFacadeService = inject(AppCoreFacadeService);

  readonly getModules$ = createEffect(() =>
    this.actions$.pipe(
      ofType(IframeActions.enterPage),
      concatLatestFrom(() => this.appCoreFacadeService.getAppName()),
      switchMap(([, appName = '']) =>
        this.api.getModules(appName).pipe(
          map((modules) => IframeApiActions.getIframeModulesSuccess({ modules })),
          catchError((error) => of(IframeApiActions.getIframeModulesFailure({ error }))),
          takeUntil(this.actions$.pipe(ofType(IframeActions.leavePage))),
        ),
      ),
    ),
  );
}
