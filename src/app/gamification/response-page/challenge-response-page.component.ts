/*
 * Presents the result of a submitted code, announces it to screen readers and leads the player
 * back. Field initialisers read the ids from the query and the answer from the navigation state,
 * then derive result, look and points from it. The constructor then announces the result or leaves
 * at once, and for some results starts a timer for the return.
 */
import { Location } from '@angular/common';
import { Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { timer } from 'rxjs';
import { TranslatedLiveAnnouncerService } from '@core/notifications/translated-live-announcer.service';
import { readRouteId } from '@core/routing/route-id';
import { RouteParam } from '@core/routing/route-paths';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { PageComponent } from '@ui/frame/page/page.component';
import { CODE_RESULT_LOOKS, CodeResult, getCodeResult, getPointsScored } from '../code-result';
import { ConfettiComponent } from '../confetti/confetti.component';
import { CodeSubmissionResponse, GamificationRouteParams } from '../gamification.models';
import { GamificationFacadeService } from '../store/gamification-facade.service';
import { ChallengeResponsePageActions as PageActions } from '../store/gamification.actions';

const RETURN_AFTER_MS = 3000;

/** Shows how a code was answered. The answer comes with the navigation: a copied address only leads on. */
@Component({
  selector: 'ov-challenge-response-page',
  imports: [ConfettiComponent, IconComponent, IonButton, PageComponent, TranslatePipe],
  templateUrl: './challenge-response-page.component.html',
  styleUrl: './challenge-response-page.component.scss',
})
export class ChallengeResponsePageComponent {
  private readonly announcer = inject(TranslatedLiveAnnouncerService);
  private readonly facade = inject(GamificationFacadeService);
  private readonly location = inject(Location);
  private readonly translate = inject(TranslateService);
  /**
   * A snapshot, so later changes of the query are not seen by this instance.
   */
  private readonly query = inject(ActivatedRoute).snapshot.queryParams;

  private readonly challengeId = readRouteId(this.query, GamificationRouteParams.challengeId);
  protected readonly moduleId = readRouteId(this.query, RouteParam.moduleId);
  /**
   * Stays undefined without a challenge id, which goBack and returnToList use to choose where to
   * go.
   */
  private readonly toChallenge = this.challengeId
    ? PageActions.goToChallenge({ challengeId: this.challengeId })
    : undefined;
  private readonly toList = this.moduleId
    ? PageActions.goToChallengeList({ moduleId: this.moduleId })
    : undefined;

  /**
   * The fields below build on this one in turn, so their order matters: initialisers run from top
   * to bottom.
   */
  private readonly response = readResponse(this.location.getState());
  protected readonly results = CodeResult;
  protected readonly result = this.response && getCodeResult(this.response);
  protected readonly look = this.result && CODE_RESULT_LOOKS[this.result];
  protected readonly points = this.response && getPointsScored(this.response);
  /**
   * Other results stay on screen until the player acts.
   */
  protected readonly returnsByItself =
    this.result === CodeResult.Correct || this.result === CodeResult.AttemptLimit;

  /**
   * Set by the first step back, so that a click and the timer together do not go back twice.
   */
  private isLeaving = false;

  constructor() {
    if (this.look) this.tell(this.look);
    else this.goBack();
    // takeUntilDestroyed cancels the timer if the player leaves earlier; otherwise it would
    // navigate away from the next page.
    if (this.returnsByItself) {
      timer(RETURN_AFTER_MS)
        .pipe(takeUntilDestroyed())
        .subscribe(() => this.returnToList());
    }
  }

  /**
   * For a correct code worth 5 points the texts are label, message, '5' and the word for points.
   * The number passes through translate.instant too, which returns a key it does not know
   * unchanged.
   */
  private tell({ label, message }: { label: string; message: string }): void {
    const score =
      this.result === CodeResult.Correct ? [`${this.points}`, 'GAMIFICATION_POINTS_LOWERCASE'] : [];
    const texts = [label, message, ...score].map((text) => this.translate.instant(text));
    void this.announcer.announce(texts.join(' '));
  }

  /** The page that sent the code lies right behind its result, and a double click goes no further. */
  protected goBack(): void {
    if (!this.response)
      return this.facade.dispatch(this.toChallenge ?? this.toList ?? PageActions.goToHome());
    if (!this.isLeaving) this.location.back();
    this.isLeaving = true;
  }

  /**
   * Goes to the list only if both ids are known. With the module id alone, the player goes back
   * one step instead.
   */
  protected returnToList(): void {
    if (this.toChallenge && this.toList) this.facade.dispatch(this.toList);
    else this.goBack();
  }

  protected logIn(): void {
    this.facade.dispatch(PageActions.goToLogin());
  }
}

/**
 * The answer travels as JSON text in the history state. A missing state or entry gives undefined,
 * while malformed text makes JSON.parse throw.
 */
function readResponse(state: unknown): CodeSubmissionResponse | undefined {
  const text = (state as Record<string, string> | null)?.[GamificationRouteParams.response];
  return text ? JSON.parse(text) : undefined;
}
