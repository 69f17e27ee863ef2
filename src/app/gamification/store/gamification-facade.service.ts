/*
 * Gives the rest of the app one entrance to the gamification state: streams selected from the
 * store, and a way to dispatch actions. The page states and what is derived from them can be
 * undefined, because a page has state only while it is open. The effects use these streams too, to
 * learn which page is open and what it holds.
 */
import { inject, Injectable } from '@angular/core';
import { Action, Store } from '@ngrx/store';
import { combineLatest, distinctUntilChanged, filter, map, Observable } from 'rxjs';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { Challenge, LeaderboardRow } from '../gamification.models';
import {
  ChallengePageState,
  gamificationFeature,
  GamificationPageState,
  LeaderboardPageState,
} from './gamification.reducer';
import { ChallengeCounts, GamificationSelectors } from './gamification.selectors';

@Injectable({ providedIn: 'root' })
export class GamificationFacadeService {
  private readonly authentication = inject(AuthenticationFacadeService);
  private readonly store = inject(Store);

  /** The account that plays, none for a visitor. Silent while it isn't known yet who has signed in. */
  getPlayerId(): Observable<number | undefined> {
    // The two sources can change one after the other, so pairs that contradict each other are held
    // back. True without a person is dropped, true with user 12 gives 12, and false without a
    // person gives undefined. A new person object with the same user emits nothing further.
    return combineLatest([
      this.authentication.isAuthenticated(),
      this.authentication.getAuthenticatedPerson(),
    ]).pipe(
      filter(([isAuthenticated, person]) => isAuthenticated === !!person),
      map(([, person]) => person?.user),
      distinctUntilChanged(),
    );
  }

  /**
   * A store selection emits its present value on subscription and then each changed one. The
   * effects rely on this when they read the state at the moment of an action.
   */
  getGamificationPageState(): Observable<GamificationPageState | undefined> {
    return this.store.select(gamificationFeature.selectGamificationPageState);
  }

  getCompletedChallengesForModule(): Observable<Challenge[] | undefined> {
    return this.store.select(GamificationSelectors.selectCompletedChallengesForModule);
  }

  getIncompleteChallengesForModule(): Observable<Challenge[] | undefined> {
    return this.store.select(GamificationSelectors.selectIncompleteChallengesForModule);
  }

  getChallengeCounts(): Observable<ChallengeCounts | undefined> {
    return this.store.select(GamificationSelectors.selectChallengeCounts);
  }

  getChallengePageState(): Observable<ChallengePageState | undefined> {
    return this.store.select(gamificationFeature.selectChallengePageState);
  }

  getGamificationLeaderboardPageState(): Observable<LeaderboardPageState | undefined> {
    return this.store.select(gamificationFeature.selectLeaderboardPageState);
  }

  getGamificationLeaderboard(): Observable<LeaderboardRow[] | undefined> {
    return this.store.select(GamificationSelectors.selectGamificationLeaderboard);
  }

  /**
   * Also tells the leaderboard effects whether changes on the server matter: they listen for them
   * only while this is true.
   */
  getScrollTopDisabled(): Observable<boolean> {
    return this.store.select(GamificationSelectors.selectScrollTopDisabled);
  }

  getScrollBottomDisabled(): Observable<boolean> {
    return this.store.select(GamificationSelectors.selectScrollBottomDisabled);
  }

  dispatch(action: Action): void {
    this.store.dispatch(action);
  }
}
