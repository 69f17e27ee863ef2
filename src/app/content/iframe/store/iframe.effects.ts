/*
 * Requests the app's iframe modules whenever the iframe page is entered, and answers with a
 * success or failure action.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { switchMap, takeUntil } from 'rxjs';
import { injectAppRequest } from '@core/store/app-request';
import { IframeApiService } from '../iframe-api.service';
import { IframeActions, IframeApiActions } from './iframe.actions';

@Injectable()
export class IframeEffects {
  private readonly actions$ = inject(Actions);
  private readonly api = inject(IframeApiService);
  private readonly request = injectAppRequest();

  /**
   * takeUntil sits inside switchMap, so leaving ends only the current request. On the outer stream
   * it would end the whole effect, and entering again would load nothing.
   */
  readonly getModules$ = createEffect(() =>
    this.actions$.pipe(
      ofType(IframeActions.enterPage),
      switchMap(() =>
        this.request(
          (appName) => this.api.getModules(appName),
          (modules) => IframeApiActions.getIframeModulesSuccess({ modules }),
          IframeApiActions.getIframeModulesFailure,
        ).pipe(takeUntil(this.actions$.pipe(ofType(IframeActions.leavePage)))),
      ),
    ),
  );
}
