/*
 * Connects the leaderboard view to the store: state comes in as signals from the facade, and
 * scrolling, opening a profile, entering and leaving go out as actions. The route's module id
 * starts the loading, and a new id on the same instance starts it again. Destroying the page
 * dispatches the leave action.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, DestroyRef, inject } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { injectRouteId } from '@core/routing/route-id';
import { RouteParam } from '@core/routing/route-paths';
import { Breakpoints, BreakpointService } from '@core/services/breakpoint.service';
import { ContentScrollbarDirective } from '@ui/directives/content-scrollbar.directive';
import { LoadFailureComponent } from '@ui/frame/load-failure/load-failure.component';
import { LoadingSpinnerComponent } from '@ui/frame/loading-spinner/loading-spinner.component';
import { ListSide } from '@ui/lists/list.models';
import { InfiniteScrollDirective } from '@ui/scrolling/infinite-scroll.directive';
import { GamificationFacadeService } from '../store/gamification-facade.service';
import { GamificationLeaderboardPageActions as PageActions } from '../store/gamification.actions';
import { GamificationLeaderboardComponent } from './gamification-leaderboard.component';

@Component({
  selector: 'ov-gamification-leaderboard-page',
  imports: [
    ContentScrollbarDirective,
    GamificationLeaderboardComponent,
    InfiniteScrollDirective,
    IonContent,
    IonSpinner,
    LoadFailureComponent,
    LoadingSpinnerComponent,
    NgTemplateOutlet,
  ],
  templateUrl: './gamification-leaderboard-page.component.html',
  styles: `
    .loader {
      display: grid;
      place-items: center;
      min-block-size: 3.5rem;
    }
  `,
})
export class GamificationLeaderboardPageComponent {
  private readonly facade = inject(GamificationFacadeService);
  private readonly moduleId$ = injectRouteId(RouteParam.moduleId);

  /**
   * With requireSync the signal has no undefined in its type, but toSignal throws if the source
   * emits nothing at the moment of subscribing.
   */
  protected readonly moduleId = toSignal(this.moduleId$, { requireSync: true });
  /**
   * Undefined until the store stream first emits, and so are the other signals made without
   * requireSync.
   */
  protected readonly page = toSignal(this.facade.getGamificationLeaderboardPageState());
  protected readonly leaderboard = toSignal(this.facade.getGamificationLeaderboard());
  protected readonly scrollTopDisabled = toSignal(this.facade.getScrollTopDisabled(), { requireSync: true });
  protected readonly scrollBottomDisabled = toSignal(this.facade.getScrollBottomDisabled());
  protected readonly person = toSignal(inject(AuthenticationFacadeService).getAuthenticatedPerson());
  protected readonly isLarge = toSignal(
    inject(BreakpointService).matches(`(min-width: ${Breakpoints.Medium}px)`),
    {
      requireSync: true,
    },
  );

  /**
   * Both takeUntilDestroyed without an argument and inject need the injection context, so this
   * set-up has to stay in the constructor or a field initialiser.
   */
  constructor() {
    this.moduleId$.pipe(takeUntilDestroyed()).subscribe((moduleId) => this.enter(moduleId));
    inject(DestroyRef).onDestroy(() => this.facade.dispatch(PageActions.leavePage()));
  }

  /**
   * Runs for each id the route emits, as a changed id need not create a new component.
   */
  protected enter(challengeModuleId: number): void {
    this.facade.dispatch(PageActions.enterPage({ challengeModuleId }));
  }

  /**
   * The side is only passed on; the component does no scrolling itself.
   */
  protected scrollTo(position: ListSide): void {
    this.facade.dispatch(PageActions.scrollTo({ position }));
  }

  protected openProfile(personId: number): void {
    this.facade.dispatch(PageActions.goToProfile({ personId }));
  }
}
