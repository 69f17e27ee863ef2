/*
 * Connects the shared challenge list to the player's completed challenges. The facade supplies the
 * list, and a click goes back to the store as an action with the challenge and the module from the
 * route.
 */
import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { injectRouteId } from '@core/routing/route-id';
import { RouteParam } from '@core/routing/route-paths';
import { GamificationFacadeService } from '../store/gamification-facade.service';
import { GamificationCompletePageActions } from '../store/gamification.actions';
import { ChallengeListComponent } from './challenge-list.component';

@Component({
  selector: 'ov-gamification-complete-page',
  imports: [ChallengeListComponent],
  template: `
    @if (challenges(); as challenges) {
      <ov-challenge-list
        emptyMessage="GAMIFICATION_USER_NOT_PLAYED"
        [challenges]="challenges"
        (challengeClick)="open($event.challengeId)"
      />
    }
  `,
})
export class GamificationCompletePageComponent {
  private readonly facade = inject(GamificationFacadeService);
  /**
   * With requireSync the route id must arrive during construction, or toSignal throws. In return
   * the signal's type has no undefined.
   */
  private readonly moduleId = toSignal(injectRouteId(RouteParam.moduleId), { requireSync: true });

  /**
   * Undefined until the first value, which keeps the list off the page. An empty array is truthy,
   * so it does render the list, with its message.
   */
  protected readonly challenges = toSignal(this.facade.getCompletedChallengesForModule());

  protected open(challengeId: number): void {
    this.facade.dispatch(
      GamificationCompletePageActions.selectChallenge({ challengeId, moduleId: this.moduleId() }),
    );
  }
}
