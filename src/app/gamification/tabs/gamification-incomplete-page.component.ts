/*
 * Connects the shared challenge list to the challenges that the player has yet to complete. Its
 * message for an empty list is that of a player who has finished, and a click is dispatched with
 * this page's own action.
 */
import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { injectRouteId } from '@core/routing/route-id';
import { RouteParam } from '@core/routing/route-paths';
import { GamificationFacadeService } from '../store/gamification-facade.service';
import { GamificationIncompletePageActions } from '../store/gamification.actions';
import { ChallengeListComponent } from './challenge-list.component';

@Component({
  selector: 'ov-gamification-incomplete-page',
  imports: [ChallengeListComponent],
  template: `
    @if (challenges(); as challenges) {
      <ov-challenge-list
        emptyMessage="GAMIFICATION_USER_FINISHED_ALL"
        [challenges]="challenges"
        (challengeClick)="open($event.challengeId)"
      />
    }
  `,
})
export class GamificationIncompletePageComponent {
  /**
   * Has to stand above the challenges field, whose initializer already uses it.
   */
  private readonly facade = inject(GamificationFacadeService);
  private readonly moduleId = toSignal(injectRouteId(RouteParam.moduleId), { requireSync: true });

  /**
   * A challenge that gets completed drops out while the page is open, so the list can run empty
   * after it was created with entries.
   */
  protected readonly challenges = toSignal(this.facade.getIncompleteChallengesForModule());

  protected open(challengeId: number): void {
    // The module id is read at the click, so it is the route's current one.
    this.facade.dispatch(
      GamificationIncompletePageActions.selectChallenge({ challengeId, moduleId: this.moduleId() }),
    );
  }
}
