/*
 * Frames the tab pages of one module with the player's figures above and the tabs above or below,
 * depending on the width. It asks the store to load the module and shows a spinner or a retry
 * until there is data. The router outlet is only hidden meanwhile, so the tab page inside is
 * already running.
 */
import { Component, DestroyRef, inject } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { RouterOutlet } from '@angular/router';
import { combineLatest, concat, debounceTime, first } from 'rxjs';
import { injectRouteId } from '@core/routing/route-id';
import { RouteParam } from '@core/routing/route-paths';
import { Breakpoints, BreakpointService } from '@core/services/breakpoint.service';
import { LoadFailureComponent } from '@ui/frame/load-failure/load-failure.component';
import { LoadingSpinnerComponent } from '@ui/frame/loading-spinner/loading-spinner.component';
import { PageComponent } from '@ui/frame/page/page.component';
import { GamificationFacadeService } from '../store/gamification-facade.service';
import { GamificationPageActions } from '../store/gamification.actions';
import { GamificationControlsComponent } from './gamification-controls.component';

/**
 * Quiet time in milliseconds before a changed width moves the tabs.
 */
const LAYOUT_SETTLES_MS = 200;

@Component({
  selector: 'ov-gamification-module',
  imports: [
    GamificationControlsComponent,
    LoadFailureComponent,
    LoadingSpinnerComponent,
    PageComponent,
    RouterOutlet,
  ],
  template: `
    <ov-page>
      <ov-gamification-controls
        [moduleId]="moduleId()"
        [displayUserInfo]="true"
        [displayTabs]="!isNarrow()"
      />
      <div class="content">
        <!-- It is there from the start, so that the leaderboard loads alongside. -->
        <div [hidden]="!page()?.data"><router-outlet /></div>
        @if (!page()?.data) {
          @if (page()?.hasFailed) {
            <ov-load-failure (retry)="enter(moduleId())" />
          } @else {
            <ov-loading-spinner />
          }
        }
      </div>
      @if (isNarrow()) {
        <ov-gamification-controls [moduleId]="moduleId()" [displayTabs]="true" />
      }
    </ov-page>
  `,
  styles: `
    .content {
      position: relative;
      flex: 1;
    }

    .content > div {
      position: absolute;
      inset: 0;
    }
  `,
})
export class GamificationModuleComponent {
  private readonly facade = inject(GamificationFacadeService);
  private readonly moduleId$ = injectRouteId(RouteParam.moduleId);

  protected readonly moduleId = toSignal(this.moduleId$, { requireSync: true });
  protected readonly page = toSignal(this.facade.getGamificationPageState());
  /**
   * Has to stand before isNarrow, whose initialiser reads it.
   */
  private readonly isNarrow$ = inject(BreakpointService).matches(`(max-width: ${Breakpoints.Medium}px)`);
  /**
   * The first value is taken at once, so the tabs need not wait to find their place. After that,
   * concat subscribes again with a debounce: if the match flips to false and back to true within
   * 200 ms, only the last true comes through and the tabs stay where they are.
   */
  protected readonly isNarrow = toSignal(
    concat(this.isNarrow$.pipe(first()), this.isNarrow$.pipe(debounceTime(LAYOUT_SETTLES_MS))),
  );

  constructor() {
    // Enters again when either the module or the player changes, as after a login, since the page
    // data depends on both. Nothing is dispatched until both streams have emitted once.
    combineLatest([this.moduleId$, this.facade.getPlayerId()])
      .pipe(takeUntilDestroyed())
      .subscribe(([moduleId]) => this.enter(moduleId));
    inject(DestroyRef).onDestroy(() => this.facade.dispatch(GamificationPageActions.leavePage()));
  }

  /**
   * Also called by the retry button after a failed load.
   */
  protected enter(challengeModuleId: number): void {
    this.facade.dispatch(GamificationPageActions.enterPage({ challengeModuleId }));
  }
}
