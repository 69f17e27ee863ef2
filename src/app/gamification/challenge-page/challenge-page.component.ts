/*
 * Loads a challenge for the current player and hands its data to the detail component. Entering
 * dispatches an action, the facade delivers the page's state, and the computed values pick out
 * what belongs to the challenge in the route. The detail's outputs come back as actions for
 * submitting and for login. Data takes precedence over a failure in the template, so a failure
 * shows only when there is no data.
 */
import { Component, computed, DestroyRef, inject } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { combineLatest } from 'rxjs';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { injectRouteId } from '@core/routing/route-id';
import { RunningWritesService } from '@core/store/running-writes.service';
import { ContentScrollbarDirective } from '@ui/directives/content-scrollbar.directive';
import { LoadFailureComponent } from '@ui/frame/load-failure/load-failure.component';
import { LoadingSpinnerComponent } from '@ui/frame/loading-spinner/loading-spinner.component';
import { PageComponent } from '@ui/frame/page/page.component';
import { GamificationRouteParams } from '../gamification.models';
import { GamificationFacadeService } from '../store/gamification-facade.service';
import { challengeAnswerKey, ChallengePageActions } from '../store/gamification.actions';
import { ChallengeDetailComponent } from './challenge-detail.component';

@Component({
  selector: 'ov-challenge-page',
  imports: [
    ChallengeDetailComponent,
    ContentScrollbarDirective,
    IonContent,
    LoadFailureComponent,
    LoadingSpinnerComponent,
    PageComponent,
  ],
  template: `
    <ov-page>
      <ion-content ovContentScrollbar [class]="'ov-challenge-page-' + challengeId()">
        @if (page()?.data; as data) {
          <ov-challenge-detail
            [challenge]="data.challenge"
            [challengeCompletion]="completion()"
            [challengeAttempts]="attempts()"
            [isAuthenticated]="isAuthenticated()"
            [isSubmitting]="isSubmitting()"
            (submitChallenge)="submit($event.code)"
            (selectLogin)="logIn()"
          />
        } @else if (page()?.hasFailed) {
          <ov-load-failure (retry)="enter(challengeId())" />
        } @else {
          <ov-loading-spinner />
        }
      </ion-content>
    </ov-page>
  `,
})
export class ChallengePageComponent {
  private readonly facade = inject(GamificationFacadeService);
  private readonly writes = inject(RunningWritesService);
  private readonly challengeId$ = injectRouteId(GamificationRouteParams.challengeId);

  /**
   * Must have its value at once, because the template and the computed values read it from the
   * first rendering on.
   */
  protected readonly challengeId = toSignal(this.challengeId$, { requireSync: true });
  /**
   * Without requireSync this is undefined until the state first emits, and the template shows the
   * spinner for it.
   */
  protected readonly page = toSignal(this.facade.getChallengePageState());
  protected readonly isAuthenticated = toSignal(inject(AuthenticationFacadeService).isAuthenticated(), {
    requireSync: true,
  });
  /**
   * The state may hold completions of other challenges too, so they are matched by id. Without a
   * match the result is undefined, which the detail takes as not completed.
   */
  protected readonly completion = computed(() =>
    this.page()?.data?.challengeCompletions?.find(({ challenge }) => challenge === this.challengeId()),
  );
  /**
   * Falls back to an empty array, as the detail requires one and counts its length: of attempts at
   * challenges 7, 8 and 7, challenge 7 gets two.
   */
  protected readonly attempts = computed(
    () =>
      this.page()?.data?.challengeAttempts?.filter(({ challenge }) => challenge === this.challengeId()) ?? [],
  );
  /**
   * Asks for a running write under the same key that the detail uses for the draft. A change to
   * the key has to reach both, and the write itself.
   */
  protected readonly isSubmitting = computed(() =>
    this.writes.isRunning(challengeAnswerKey(this.challengeId())),
  );

  constructor() {
    // Enters when both the id and the player are known, and again when either changes. The
    // player's id is not passed on; it is there so that a change of player loads the page anew.
    combineLatest([this.challengeId$, this.facade.getPlayerId()])
      .pipe(takeUntilDestroyed())
      .subscribe(([challengeId]) => this.enter(challengeId));
    // Tells the store that the page is gone, on destruction and not on a change of id.
    inject(DestroyRef).onDestroy(() => this.facade.dispatch(ChallengePageActions.leavePage()));
  }

  /**
   * Also called by the retry button, with the id that is already shown.
   */
  protected enter(challengeId: number): void {
    this.facade.dispatch(ChallengePageActions.enterPage({ challengeId }));
  }

  /**
   * Pairs the answer with the id that the route holds at this moment, since the detail emits the
   * code alone.
   */
  protected submit(answer: string): void {
    this.facade.dispatch(ChallengePageActions.submitChallenge({ challengeId: this.challengeId(), answer }));
  }

  protected logIn(): void {
    this.facade.dispatch(ChallengePageActions.goToLogin());
  }
}
