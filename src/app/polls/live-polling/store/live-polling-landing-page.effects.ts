import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { map, switchMap, takeUntil, tap } from 'rxjs';
import { NavigationHistoryService } from '@core/routing/navigation-history/navigation-history.service';
import { RoutePath } from '@core/routing/route-paths';
import { AppRoutingActions } from '@core/routing/store/app-routing.actions';
import { injectAppRequest } from '@core/store/app-request';
import { filterNil } from '@core/store/stream-operators';
import { LivePollingApiService } from '@engagement/polls/live-polling-api.service';
import { LivePollingApiActions, LivePollingLandingPageActions } from './live-polling.actions';

@Injectable()
export class LivePollingLandingPageEffects {
  private readonly actions$ = inject(Actions);
  private readonly api = inject(LivePollingApiService);
  private readonly history = inject(NavigationHistoryService);
  private readonly request = injectAppRequest();

  private readonly entered$ = this.actions$.pipe(ofType(LivePollingLandingPageActions.enterPage));
  private readonly left$ = this.actions$.pipe(ofType(LivePollingLandingPageActions.leavePage));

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
        ).pipe(takeUntil(this.left$)),
      ),
    ),
  );

  readonly redirectWhenLivePollLinked$ = createEffect(() =>
    this.actions$.pipe(
      ofType(LivePollingApiActions.getLivepollingLandingPageDataSuccess),
      map(({ livePollingModule }) => livePollingModule.livepollgroup),
      filterNil(),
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
