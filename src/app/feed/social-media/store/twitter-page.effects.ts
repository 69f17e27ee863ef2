/*
 * Turns the Twitter page's actions into API calls and dispatches the answers as success or failure
 * actions. Entering the page fetches the first tweets together with the module, while a request
 * for more adds to either end of the pages in the store. Leaving the page ends whatever is still
 * running.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { concatLatestFrom } from '@ngrx/operators';
import { exhaustMap, forkJoin, of, switchMap, takeUntil } from 'rxjs';
import { injectAppRequest } from '@core/store/app-request';
import { SocialMediaApiService } from '../social-media-api.service';
import { SocialMediaFacadeService } from './social-media-facade.service';
import { SocialMediaApiActions, TwitterPageActions } from './social-media.actions';

@Injectable()
export class TwitterPageEffects {
  private readonly actions$ = inject(Actions);
  private readonly api = inject(SocialMediaApiService);
  private readonly facade = inject(SocialMediaFacadeService);
  private readonly request = injectAppRequest();

  /**
   * A new entry cancels the one before, so a slow answer for an earlier module cannot arrive last.
   * The takeUntil belongs on the inner stream; on the outer one it would end the effect itself.
   */
  readonly pageData$ = createEffect(() =>
    this.actions$.pipe(
      ofType(TwitterPageActions.enterPage),
      switchMap(({ moduleId, mode }) =>
        this.request(
          (appName) =>
            forkJoin({
              page: this.api.getTweets(appName, moduleId, mode),
              module: this.api.getSocialMediaModule(appName, moduleId),
            }),
          (answers) => SocialMediaApiActions.getTwitterPageDataSuccess(answers),
          SocialMediaApiActions.getTwitterPageDataFailure,
        ).pipe(takeUntil(this.actions$.pipe(ofType(TwitterPageActions.leavePage)))),
      ),
    ),
  );

  /**
   * Requests that come while one is running are dropped, as scrolling can ask many times over.
   */
  readonly getMoreTweets$ = createEffect(() =>
    this.actions$.pipe(
      ofType(TwitterPageActions.getMoreTweets),
      concatLatestFrom(() => this.facade.getTwitterPageState()),
      exhaustMap(([{ moduleId, mode, direction }, { pages }]) => {
        // 'next' goes on from the last page's max_id, 'previous' from the first page's since_id.
        const max_id = pages.at(-1)?.max_id;
        const since_id = pages.at(0)?.since_id;
        // Without both ids nothing is fetched, and a success without a page answers the action.
        if (!max_id || !since_id) return of(SocialMediaApiActions.getMoreTweetsSuccess({ direction }));
        return this.request(
          (appName) =>
            this.api.getTweets(appName, moduleId, mode, direction === 'next' ? { max_id } : { since_id }),
          (page) => SocialMediaApiActions.getMoreTweetsSuccess({ page, direction }),
          ({ error }) => SocialMediaApiActions.getMoreTweetsFailure({ error, direction }),
        ).pipe(
          takeUntil(this.actions$.pipe(ofType(TwitterPageActions.enterPage, TwitterPageActions.leavePage))),
        );
      }),
    ),
  );
}
