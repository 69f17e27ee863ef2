/*
 * Looks up the live polling module of the route and shows what came of it: a failure with retry, a
 * note that no live poll is linked, or a spinner. The spinner also stays when a poll is linked,
 * until the page is left for it. The id of the route drives both the lookup and the request for
 * the module.
 */
import { Component, inject, OnDestroy } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { switchMap } from 'rxjs';
import { NavigationHistoryService } from '@core/routing/navigation-history/navigation-history.service';
import { injectRouteId } from '@core/routing/route-id';
import { RouteParam } from '@core/routing/route-paths';
import { LoadFailureComponent } from '@ui/frame/load-failure/load-failure.component';
import { LoadingSpinnerComponent } from '@ui/frame/loading-spinner/loading-spinner.component';
import { NoDataComponent } from '@ui/frame/no-data/no-data.component';
import { PageComponent } from '@ui/frame/page/page.component';
import { LivePollingFacadeService } from '../store/live-polling-facade.service';
import { LivePollingLandingPageActions } from '../store/live-polling.actions';

/** What a live polling module opens. It forwards to the module's live poll, if there is one. */
@Component({
  selector: 'ov-live-polling-landing-page',
  imports: [LoadFailureComponent, LoadingSpinnerComponent, NoDataComponent, PageComponent],
  template: `
    <ov-page>
      @if (hasFailed()) {
        <ov-load-failure message="LIVE_POLL_ERROR_LIVE_POLLS" (retry)="enter(moduleId())" />
      } @else if (module() && !module()?.livepollgroup) {
        <ov-no-data message="LIVE_POLL_NOT_LINKED" />
      } @else {
        <ov-loading-spinner />
      }
    </ov-page>
  `,
})
export class LivePollingLandingPageComponent implements OnDestroy {
  private readonly facade = inject(LivePollingFacadeService);
  private readonly history = inject(NavigationHistoryService);

  private readonly moduleId$ = injectRouteId(RouteParam.moduleId);
  /**
   * requireSync makes this a plain number without undefined, for retry to pass on. It throws if
   * the route has no id to give at once.
   */
  protected readonly moduleId = toSignal(this.moduleId$, { requireSync: true });
  /**
   * The facade makes a stream for one id, so a changed id has to switch to another.
   */
  protected readonly module = toSignal(
    this.moduleId$.pipe(switchMap((id) => this.facade.getLivePollingModule(id))),
  );
  /**
   * The template asks this first, so a failure shows even where the module is already in the
   * store.
   */
  protected readonly hasFailed = toSignal(this.facade.hasModuleFailed());

  constructor() {
    this.moduleId$.pipe(takeUntilDestroyed()).subscribe((moduleId) => this.enter(moduleId));
  }

  ngOnDestroy(): void {
    this.facade.dispatch(LivePollingLandingPageActions.leavePage());
  }

  /**
   * Runs for each id of the route and again on retry.
   */
  protected enter(livePollingModuleId: number): void {
    // Forwarding drops the newest entry of the history, which has to be this page's and not the one before.
    this.history.stamp();
    this.facade.dispatch(LivePollingLandingPageActions.enterPage({ livePollingModuleId }));
  }
}
