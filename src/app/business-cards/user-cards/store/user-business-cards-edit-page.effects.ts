/*
 * Connects the edit page's actions with the server. Entering the page sets off the loads that it
 * needs, and each request is given one action for success and one for failure. A successful save
 * is followed by two separate effects: one shows a toast and hands the new design on to the
 * general business card actions, the other goes to the cards page, provided that the edit page is
 * still open.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { map, mergeMap, switchMap, takeUntil, tap } from 'rxjs';
import { ToastService } from '@core/notifications/toast.service';
import { UserPagePath } from '@core/routing/route-paths';
import { AppRoutingActions } from '@core/routing/store/app-routing.actions';
import { injectAppRequest } from '@core/store/app-request';
import { RunningWritesService } from '@core/store/running-writes.service';
import { BusinessCardsApiService } from '../../business-cards-api.service';
import { BusinessCardsActions } from '../../store/business-cards.actions';
import { UserBusinessCardsApiService } from '../user-business-cards-api.service';
import { CardWrites, UserBusinessCardsEditPageActions as EditActions } from './user-business-cards.actions';

@Injectable()
export class UserBusinessCardsEditPageEffects {
  private readonly actions$ = inject(Actions);
  private readonly api = inject(UserBusinessCardsApiService);
  private readonly cardsApi = inject(BusinessCardsApiService);
  private readonly request = injectAppRequest();
  private readonly toasts = inject(ToastService);
  private readonly writes = inject(RunningWritesService);

  /**
   * Each effect that uses this subscribes separately, and a single success action reaches them
   * all.
   */
  private readonly saved$ = this.actions$.pipe(ofType(EditActions.saveMyCardSuccess));

  /**
   * mergeMap flattens the array, so that entering the page sends out three actions in this order,
   * each handled by an effect of its own.
   */
  readonly enterPage$ = createEffect(() =>
    this.actions$.pipe(
      ofType(EditActions.enterPage),
      mergeMap(() => [
        BusinessCardsActions.completeMyCard(),
        EditActions.getAppBusinessCardDesign(),
        EditActions.getAppBusinessCardSettings(),
      ]),
    ),
  );

  /**
   * With switchMap a repeated action drops the answer still on its way, so an older one can't
   * arrive last.
   */
  readonly getAppBusinessCardDesign$ = createEffect(() =>
    this.actions$.pipe(
      ofType(EditActions.getAppBusinessCardDesign),
      switchMap(() =>
        this.request(
          (appName) => this.api.getAppDesign(appName),
          (design) => EditActions.getAppBusinessCardDesignSuccess({ design }),
          EditActions.getAppBusinessCardDesignFailure,
        ),
      ),
    ),
  );

  /**
   * Kept apart from enterPage$ because the page also dispatches this action by itself to load the
   * settings again.
   */
  readonly getAppBusinessCardSettings$ = createEffect(() =>
    this.actions$.pipe(
      ofType(EditActions.getAppBusinessCardSettings),
      switchMap(() =>
        this.request(
          (appName) => this.cardsApi.getAppSettings(appName),
          (settings) => EditActions.getAppBusinessCardSettingsSuccess({ settings }),
          EditActions.getAppBusinessCardSettingsFailure,
        ),
      ),
    ),
  );

  /**
   * Uses mergeMap, as switchMap would unsubscribe from a save under way when another action comes
   * in. The write runs under CardWrites.myCard, the same key that the page checks in canSave(), so
   * the two must stay in step.
   */
  readonly saveMyCard$ = createEffect(() =>
    this.actions$.pipe(
      ofType(EditActions.saveMyCard),
      mergeMap(({ payload }) =>
        this.writes.once(
          CardWrites.myCard,
          this.request(
            (appName) => this.api.saveMyCard(appName, payload),
            (design) => EditActions.saveMyCardSuccess({ design }),
            EditActions.saveMyCardFailure,
          ),
        ),
      ),
    ),
  );

  /**
   * Passes on the design from the server's answer and not the payload that was sent, so whatever
   * the server changed in it is taken over.
   */
  readonly saveMyCardSuccess$ = createEffect(() =>
    this.saved$.pipe(
      tap(() => this.toasts.success('USER_BUSINESS_CARDS_EDIT_SAVED_SUCCESS_TOAST')),
      map(({ design }) => BusinessCardsActions.getMyCardDesignSuccess({ design })),
    ),
  );

  /** Who has gone on to another page in the meantime stays there. */
  readonly saveMyCardSuccessRedirect$ = createEffect(() =>
    this.actions$.pipe(
      ofType(EditActions.enterPage),
      switchMap(() => this.saved$.pipe(takeUntil(this.actions$.pipe(ofType(EditActions.leavePage))))),
      map(() => AppRoutingActions.goToAppUserPage({ urlSegments: [UserPagePath.businessCards] })),
    ),
  );

  /**
   * Without "dispatch: false" the effect would send the failure action out again and so trigger
   * itself without end.
   */
  readonly saveMyCardFailureToast$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(EditActions.saveMyCardFailure),
        tap(({ error }) => this.toasts.failure(error, 'USER_BUSINESS_CARDS_EDIT_SAVED_FAILURE_TOAST')),
      ),
    { dispatch: false },
  );
}
