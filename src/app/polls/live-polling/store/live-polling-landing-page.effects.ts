import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { map, switchMap, take, takeUntil, tap } from 'rxjs';
import { NavigationHistoryService } from '@core/routing/navigation-history/navigation-history.service';
import { RoutePath } from '@core/routing/route-paths';
import { AppRoutingActions } from '@core/routing/store/app-routing.actions';
import { injectAppRequest } from '@core/store/app-request';
import { LivePollingApiService } from '@engagement/polls/live-polling-api.service';
import { filterNil } from '@ui/lists/stream-operators';
import { LivePollingFacadeService } from './live-polling-facade.service';
import { LivePollingApiActions, LivePollingLandingPageActions } from './live-polling.actions';

@Injectable()
export class LivePollingLandingPageEffects {
  private readonly actions$ = inject(Actions);
  private readonly api = inject(LivePollingApiService);
  private readonly facade = inject(LivePollingFacadeService);
  private readonly history = inject(NavigationHistoryService);
  private readonly request = injectAppRequest();

  private readonly entered$ = this.actions$.pipe(ofType(LivePollingLandingPageActions.enterPage));

  /** It outlasts the page, which a known module leaves at once: the next visit needs the answer. */
  readonly loadLivePollingLandingPageData$ = createEffect(() =>
    this.entered$.pipe(
      switchMap(({ livePollingModuleId }) =>
        this.request(
          (appName) => this.api.getLivePollingModule(appName, livePollingModuleId),
          (livePollingModule) =>
            LivePollingApiActions.getLivepollingLandingPageDataSuccess({
              livePollingModuleId,
              livePollingModule,
            }),
          LivePollingApiActions.getLivepollingLandingPageDataFailure,
        ),
      ),
    ),
  );

  readonly redirectWhenLivePollLinked$ = createEffect(() =>
    this.entered$.pipe(
      switchMap(({ livePollingModuleId }) =>
        this.facade.getLivePollingModule(livePollingModuleId).pipe(
          map((module) => module?.livepollgroup),
          filterNil(),
          take(1),
          takeUntil(this.actions$.pipe(ofType(LivePollingLandingPageActions.leavePage))),
        ),
      ),
      tap(() => this.history.forget()),
      map((id) =>
        AppRoutingActions.goToAppPage({
          urlSegments: [RoutePath.livePoll, id],
          extras: { replaceUrl: true },
        }),
      ),
    ),
  );
}
