/*
 * Carries out what the abstracts actions ask of the server and answers with further actions, which
 * the reducer turns into state. A loaded poster sets off three more steps: its opening tab, the
 * size of its image and whether the signed-in person likes it. A newer read replaces an older one
 * of its kind, while likes and unlikes are not cut off by later ones. Failures come back as
 * actions and end in one shared toast.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { concatLatestFrom } from '@ngrx/operators';
import { catchError, EMPTY, filter, from, map, mergeMap, of, switchMap, takeUntil, tap } from 'rxjs';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { ToastService } from '@core/notifications/toast.service';
import { injectAppRequest } from '@core/store/app-request';
import { RunningWritesService } from '@core/store/running-writes.service';
import { injectOpeningTab } from '@engagement/panels/opening-tab';
import { ImageService } from '@ui/media/image.service';
import { AbstractsApiService } from '../abstracts-api.service';
import { PosterFileType } from '../abstracts.models';
import { toPanelOwner } from '../panel-owner';
import { abstractLikeKey, AbstractsActions } from './abstracts.actions';

@Injectable()
export class AbstractsEffects {
  private readonly actions$ = inject(Actions);
  private readonly api = inject(AbstractsApiService);
  private readonly authentication = inject(AuthenticationFacadeService);
  private readonly getOpeningTab = injectOpeningTab();
  private readonly images = inject(ImageService);
  /**
   * Takes the call, what to make of its answer and what to make of its error, and hands the call
   * the app's name.
   */
  private readonly request = injectAppRequest();
  private readonly toasts = inject(ToastService);
  private readonly writes = inject(RunningWritesService);

  /**
   * Ends what still runs for a loaded poster. Without the second action, a late tab or image size
   * could land in the state of the next poster while that one is loading, since switchMap alone
   * would wait for the next success.
   */
  private readonly posterLeft$ = this.actions$.pipe(
    ofType(AbstractsActions.leavePage, AbstractsActions.getDetail),
  );

  /**
   * The reducer stores a module's answer without comparing its id, so an older request must not
   * answer after a newer one: switchMap drops it.
   */
  readonly getAbstractsModule$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AbstractsActions.getModule),
      switchMap(({ moduleId }) =>
        this.request(
          (appName) => this.api.getAbstractModule(appName, moduleId),
          (module) => AbstractsActions.getModuleSuccess({ module }),
          AbstractsActions.httpError,
        ),
      ),
    ),
  );

  readonly getFilters$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AbstractsActions.getFilters),
      switchMap(({ moduleId }) =>
        this.request(
          (appName) => this.api.getTags(appName, moduleId),
          (filters) => AbstractsActions.getFiltersSuccess({ filters }),
          AbstractsActions.httpError,
        ),
      ),
    ),
  );

  /**
   * Asking for another poster drops the running request, and so does leaving the page. The
   * takeUntil sits on the inner stream: on the outer one, the first departure would end the effect
   * for good and no later poster would load.
   */
  readonly getAbstractSubmissionDetail$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AbstractsActions.getDetail),
      switchMap(({ moduleId, submissionId }) =>
        this.request(
          (appName) => this.api.getSubmission(appName, moduleId, submissionId),
          (submission) => AbstractsActions.getDetailSuccess({ submission }),
          AbstractsActions.getDetailFailure,
        ).pipe(takeUntil(this.actions$.pipe(ofType(AbstractsActions.leavePage)))),
      ),
    ),
  );

  /**
   * The tab depends on the loaded submission, so this waits for the success. It may answer with
   * null, which the state keeps as "no column of tabs".
   */
  readonly goToInitialTab$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AbstractsActions.getDetailSuccess),
      switchMap(({ submission }) =>
        this.getOpeningTab(toPanelOwner(submission)).pipe(
          map((newTab) => AbstractsActions.changeTab({ newTab })),
          takeUntil(this.posterLeft$),
        ),
      ),
    ),
  );

  /**
   * Other kinds of poster, and those without an image, yield no action at all. The error is caught
   * on the inner stream, so that an image that can't be measured costs a toast but the next poster
   * is still measured.
   */
  readonly imageContentDimensions$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AbstractsActions.getDetailSuccess),
      switchMap(({ submission: { displayed_media_type: type, displayed_image: image } }) =>
        type === PosterFileType.Img && image
          ? from(this.images.getImageDetail(image)).pipe(
              map((imageDetails) => AbstractsActions.imageDetailSuccess({ imageDetails })),
              catchError((error: unknown) => of(AbstractsActions.httpError({ error }))),
              takeUntil(this.posterLeft$),
            )
          : EMPTY,
      ),
    ),
  );

  /**
   * Looks for the person among the submission's likes. Without a person, a list of likes or a
   * match it stays silent, and has_liked remains as the server sent it; it never sets it to false.
   */
  readonly setHasLikedState$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AbstractsActions.getDetailSuccess),
      concatLatestFrom(() => this.authentication.getAuthenticatedPerson()),
      filter(([{ submission }, me]) => !!me && !!submission.likes?.some(({ person }) => person === me.id)),
      map(() => AbstractsActions.hasLikedAbstract({ hasLiked: true })),
    ),
  );

  /**
   * With mergeMap, likes of different submissions run side by side; switchMap would give up the
   * first one's answer. Leaving the page doesn't stop it either, so the answer may come late, and
   * the reducer compares the id before it counts.
   */
  readonly likeAbstract$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AbstractsActions.likeAbstract),
      mergeMap(({ moduleId, submissionId }) =>
        this.writes.once(
          abstractLikeKey(submissionId),
          this.request(
            (appName) => this.api.likeSubmission(appName, moduleId, submissionId),
            () => AbstractsActions.likeAbstractSuccess({ submissionId }),
            AbstractsActions.httpError,
          ),
        ),
      ),
    ),
  );

  /**
   * Runs under the same key as a like of this submission, so the two are not independent writes.
   */
  readonly unlikeAbstract$ = createEffect(() =>
    this.actions$.pipe(
      ofType(AbstractsActions.unlikeAbstract),
      mergeMap(({ moduleId, submissionId }) =>
        this.writes.once(
          abstractLikeKey(submissionId),
          this.request(
            (appName) => this.api.unlikeSubmission(appName, moduleId, submissionId),
            () => AbstractsActions.unlikeAbstractSuccess({ submissionId }),
            AbstractsActions.httpError,
          ),
        ),
      ),
    ),
  );

  /**
   * Nothing may be dispatched here: the stream still carries the error action itself, which would
   * come back to this effect and repeat without end.
   */
  readonly onGenericError$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(AbstractsActions.httpError, AbstractsActions.getDetailFailure),
        tap(({ error }) => this.toasts.failure(error, 'ABSTRACTS_ERROR_GENERIC')),
      ),
    { dispatch: false },
  );
}
