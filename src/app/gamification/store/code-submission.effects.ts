/*
 * Sends answers and codes to the API and shows what came of them. Every submission runs through
 * submit and comes back as a success action, which a second effect turns into something visible.
 * That second effect compares the page open at that moment with the one the answer belongs to: if
 * they match, a dialog or the response page follows, otherwise a toast. Trying again after a
 * dialog dispatches selectEnterCode, which leads back to the start of the code flow.
 */
import { inject, Injectable } from '@angular/core';
import { NavigationExtras } from '@angular/router';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { concatLatestFrom } from '@ngrx/operators';
import { Action } from '@ngrx/store';
import { TranslateService } from '@ngx-translate/core';
import { EMPTY, exhaustMap, filter, map, mergeMap, Observable, of, tap } from 'rxjs';
import { DialogService } from '@core/dialogs/dialog.service';
import { DialogModalOptions } from '@core/dialogs/overlay.service';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { ToastService } from '@core/notifications/toast.service';
import { RoutePath } from '@core/routing/route-paths';
import { AppRoutingActions } from '@core/routing/store/app-routing.actions';
import { injectForOpenApp } from '@core/store/app-request';
import { DraftsService } from '@core/store/drafts.service';
import { RunningWritesService } from '@core/store/running-writes.service';
import { getTextDraft } from '@core/store/text-draft';
import { CodeResponseAction, CodeResponseModalComponent } from '../code-entry/code-response-modal.component';
import { SubmitCodeModalComponent, SubmitCodeResult } from '../code-entry/submit-code-modal.component';
import { CODE_RESULT_LOOKS, CodeResult, getCodeResult } from '../code-result';
import { GamificationApiService } from '../gamification-api.service';
import { CodeSubmissionResponse, GamificationRouteParams } from '../gamification.models';
import { GamificationFacadeService } from './gamification-facade.service';
import {
  challengeAnswerKey,
  ChallengePageActions,
  GamificationApiActions,
  GamificationPageActions,
  moduleCodeKey,
} from './gamification.actions';

/** The two ways to score: the answer to one challenge, and a code that is tried against a whole module. */
@Injectable()
export class CodeSubmissionEffects {
  private readonly actions$ = inject(Actions);
  private readonly api = inject(GamificationApiService);
  private readonly authentication = inject(AuthenticationFacadeService);
  private readonly dialogs = inject(DialogService);
  private readonly drafts = inject(DraftsService);
  private readonly facade = inject(GamificationFacadeService);
  private readonly forOpenApp = injectForOpenApp();
  private readonly toasts = inject(ToastService);
  private readonly translate = inject(TranslateService);
  private readonly writes = inject(RunningWritesService);

  /**
   * mergeMap lets answers to different challenges run side by side. With switchMap a second
   * submission would drop the response to the first, though the server may already have counted
   * it. The challengeId travels along because the result effect has to know which page the
   * response belongs to.
   */
  readonly submitChallenge$ = createEffect(() =>
    this.actions$.pipe(
      ofType(ChallengePageActions.submitChallenge),
      mergeMap(({ challengeId, answer }) =>
        this.submit(challengeAnswerKey(challengeId), (appName) =>
          this.api.submitSingleChallenge(appName, challengeId, answer),
        ).pipe(
          map((response) => GamificationApiActions.submitChallengeAnswerSuccess({ response, challengeId })),
        ),
      ),
    ),
  );

  /**
   * The page state is read when the response arrives, not when the answer was sent. If challenge 7
   * was answered and the page now shows 9, or is closed and has no id, the response ends as a
   * toast. Merging the query parameters keeps those already in the address, such as the moduleId
   * that the challenge list has put there.
   */
  readonly showChallengeResult$ = createEffect(() =>
    this.actions$.pipe(
      ofType(GamificationApiActions.submitChallengeAnswerSuccess),
      concatLatestFrom(() => this.facade.getChallengePageState()),
      mergeMap(([{ response, challengeId }, page]) =>
        page?.id === challengeId
          ? of(goToResponsePage(response, { queryParams: { challengeId }, queryParamsHandling: 'merge' }))
          : this.tellInPassing(response),
      ),
    ),
  );

  /**
   * exhaustMap ignores further requests until the dialog's stream has completed, so a double tap
   * opens one dialog. The sign-in is read twice, first for the dialog and again after it has
   * closed, since it may have changed in between. A dialog closed without a result passes nothing
   * on. An answer of true leads to the login, and so does an entered code when nobody is signed in
   * any more.
   */
  readonly openSubmitCodeModal$ = createEffect(() =>
    this.actions$.pipe(
      ofType(GamificationPageActions.selectEnterCode),
      concatLatestFrom(() => this.authentication.isAuthenticated()),
      exhaustMap(([{ challengeModuleId }, isAuthenticated]) =>
        this.openDialog<SubmitCodeResult>('GAMIFICATION_FOUND_A_CODE', {
          component: SubmitCodeModalComponent,
          componentProps: { isAuthenticated, moduleId: challengeModuleId },
        }).pipe(
          filter(Boolean),
          concatLatestFrom(() => this.authentication.isAuthenticated()),
          map(([answer, isStillAuthenticated]) =>
            answer !== true && isStillAuthenticated
              ? GamificationPageActions.submitAllChallenges({ challengeModuleId, answer })
              : GamificationPageActions.goToLogin(),
          ),
        ),
      ),
    ),
  );

  /**
   * Codes for different modules may run side by side, and the module's id goes along so that
   * showCodeResult$ can compare it with the open page.
   */
  readonly submitAllChallenges$ = createEffect(() =>
    this.actions$.pipe(
      ofType(GamificationPageActions.submitAllChallenges),
      mergeMap(({ challengeModuleId: id, answer }) =>
        this.submit(moduleCodeKey(id), (appName) => this.api.submitAllChallenges(appName, id, answer)).pipe(
          map((response) => GamificationApiActions.submitCodeSuccess({ response, gamificationModuleId: id })),
        ),
      ),
    ),
  );

  readonly showCodeResult$ = createEffect(() =>
    this.actions$.pipe(
      ofType(GamificationApiActions.submitCodeSuccess),
      concatLatestFrom(() => this.facade.getGamificationPageState()),
      mergeMap(([{ response, gamificationModuleId: moduleId }, page]) => {
        // A closed page has no id, so it counts as another page here.
        if (page?.id !== moduleId) return this.tellInPassing(response);
        const result = getCodeResult(response);
        // The dialog knows two outcomes, correct and incorrect. Whatever else getCodeResult
        // returns goes to the response page, with the module's id as a query parameter.
        if (result !== CodeResult.Correct && result !== CodeResult.Incorrect) {
          return of(goToResponsePage(response, { queryParams: { moduleId } }));
        }
        const title =
          result === CodeResult.Correct ? 'GAMIFICATION_CONGRATULATION' : 'GAMIFICATION_INCORRECT_CAPS';
        // Closing the dialog in another way than by trying again dispatches nothing. TryAgain goes
        // back through openSubmitCodeModal$, which reads the sign-in afresh.
        return this.openDialog<CodeResponseAction>(title, {
          component: CodeResponseModalComponent,
          componentProps: { response },
        }).pipe(
          filter((choice) => choice === CodeResponseAction.TryAgain),
          map(() => GamificationPageActions.selectEnterCode({ challengeModuleId: moduleId })),
        );
      }),
    ),
  );

  /** One at a time, because attempts may be limited. What could not be judged stays in its field. */
  private submit(
    key: string,
    send: (appName: string) => Observable<CodeSubmissionResponse>,
  ): Observable<CodeSubmissionResponse> {
    // The key under which the write runs is also the key of the text draft, so both belong to the
    // same input field.
    return this.writes.once(key, this.forOpenApp(send)).pipe(
      tap((response) => {
        // Correct, incorrect and the other judged results clear the draft, while Error keeps the
        // text for another attempt. This happens before the callers map the response to a success
        // action, so the field is already empty when the result is shown.
        if (getCodeResult(response) !== CodeResult.Error) getTextDraft(this.drafts, key).set(undefined);
      }),
    );
  }

  /** Whoever has gone elsewhere meanwhile isn't fetched back. */
  private tellInPassing(response: CodeSubmissionResponse): Observable<never> {
    const result = getCodeResult(response);
    // A correct answer has a message of its own here. For the other results the text comes from
    // the table of looks, so a new CodeResult needs an entry there.
    if (result === CodeResult.Correct) this.toasts.success('GAMIFICATION_COMPLETE_CHALLENGE');
    else this.toasts.error(CODE_RESULT_LOOKS[result].message);
    // The toast has been shown as soon as the method is called. EMPTY then adds no action to the
    // stream of the calling effect.
    return EMPTY;
  }

  private openDialog<Result>(name: string, options: DialogModalOptions): Observable<Result | undefined> {
    // The options are spread first, so the class and the label set here win over those of a
    // caller. The name is a translation key that is looked up at the moment of opening, and it
    // gives the dialog its accessible name.
    return this.dialogs.openDialog<Result>({
      ...options,
      cssClass: ['rounded-modal', 'small-gamification-modal'],
      htmlAttributes: { 'aria-label': this.translate.instant(name) },
    });
  }
}

/**
 * Only builds the action, and the effect that returns it has it dispatched. The response travels
 * as JSON text in the navigation state and not in the address. A state given in the extras would
 * be replaced, while query parameters are kept.
 */
function goToResponsePage(response: CodeSubmissionResponse, extras: NavigationExtras): Action {
  return AppRoutingActions.goToAppPage({
    urlSegments: [RoutePath.response],
    extras: { ...extras, state: { [GamificationRouteParams.response]: JSON.stringify(response) } },
  });
}
