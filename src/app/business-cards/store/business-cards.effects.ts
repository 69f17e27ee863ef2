/*
 * Turns the cards' actions into requests, dialogs and toasts. Completing one's card fans out into
 * at most two load actions, whose results reach the reducer as success or failure actions. An
 * exchange takes its own path: one action opens the dialog, another sends the card, and the
 * outcome ends in a toast.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { exhaustMap, map, mergeMap, switchMap, tap } from 'rxjs';
import { ToastService } from '@core/notifications/toast.service';
import { injectAppRequest } from '@core/store/app-request';
import { CurrentPersonService } from '@core/store/current-person.service';
import { currentValue } from '@core/store/current-value';
import { DraftsService } from '@core/store/drafts.service';
import { RunningWritesService } from '@core/store/running-writes.service';
import { getTextDraft } from '@core/store/text-draft';
import { BusinessCardsApiService } from '../business-cards-api.service';
import { BusinessCardsModalService } from '../exchange-modal/business-cards-modal.service';
import { BusinessCardsFacadeService } from './business-cards-facade.service';
import { BusinessCardsActions, exchangeWrite } from './business-cards.actions';

@Injectable()
export class BusinessCardsEffects {
  private readonly actions$ = inject(Actions);
  private readonly api = inject(BusinessCardsApiService);
  private readonly currentPerson = inject(CurrentPersonService);
  private readonly drafts = inject(DraftsService);
  private readonly facade = inject(BusinessCardsFacadeService);
  private readonly modals = inject(BusinessCardsModalService);
  private readonly request = injectAppRequest();
  private readonly toasts = inject(ToastService);
  private readonly writes = inject(RunningWritesService);

  /**
   * Looks at what is held when the action arrives: with the design held and the links undefined,
   * only `getSocialInfo` goes out, and with both held nothing does. An empty list of links counts
   * as held.
   */
  readonly completeMyCard$ = createEffect(() =>
    this.actions$.pipe(
      ofType(BusinessCardsActions.completeMyCard),
      mergeMap(() => [
        ...(currentValue(this.facade.getMyCardDesign()) ? [] : [BusinessCardsActions.getMyCardDesign()]),
        ...(currentValue(this.facade.getMySocialInfo()) ? [] : [BusinessCardsActions.getSocialInfo()]),
      ]),
    ),
  );

  /**
   * A newer request unsubscribes from the one before, so an older answer can't overwrite a newer
   * one.
   */
  readonly getMyCardDesign$ = createEffect(() =>
    this.actions$.pipe(
      ofType(BusinessCardsActions.getMyCardDesign),
      switchMap(() =>
        this.request(
          (appName) => this.api.getMyCardDesign(appName),
          (design) => BusinessCardsActions.getMyCardDesignSuccess({ design }),
          BusinessCardsActions.getMyCardDesignFailure,
        ),
      ),
    ),
  );

  readonly getSocialInfo$ = createEffect(() =>
    this.actions$.pipe(
      ofType(BusinessCardsActions.getSocialInfo),
      switchMap(() =>
        this.request(
          (appName) => this.api.getSocialInfo(appName),
          (socialInfo) => BusinessCardsActions.getSocialInfoSuccess({ socialInfo }),
          BusinessCardsActions.getSocialInfoFailure,
        ),
      ),
    ),
  );

  /**
   * Further openings are ignored until the dialog's stream ends, so a double tap can't stack two
   * dialogs. Without `dispatch: false`, the dialog's result would be sent to the store as an
   * action.
   */
  readonly openExchangeModal$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(BusinessCardsActions.openExchangeModal),
        exhaustMap(({ personId, isCompany }) =>
          this.modals.openExchangeBusinessCardModal(personId, isCompany),
        ),
      ),
    { dispatch: false },
  );

  /**
   * Exchanges with different people run side by side; `switchMap` would drop the first answer when
   * a second exchange starts.
   */
  readonly exchange$ = createEffect(() =>
    this.actions$.pipe(
      ofType(BusinessCardsActions.exchangeBusinessCard),
      mergeMap(({ personId, message, isCompany }) => {
        // One key names both the running write and the text draft. For person 7 it is
        // `business-card-exchange-7`, so messages to different people stay apart.
        const key = exchangeWrite(personId);
        // Emptied only when the server has answered: a failure skips the `tap`, and the message is
        // kept for another try.
        const draft = getTextDraft(this.drafts, key);
        return this.writes.once(
          key,
          this.request(
            (appName) =>
              this.api
                .exchangeBusinessCards(appName, personId, { message, is_company: isCompany })
                .pipe(tap(() => draft.set(undefined))),
            () => BusinessCardsActions.exchangeBusinessCardSuccess({ personId }),
            BusinessCardsActions.exchangeBusinessCardFailure,
          ),
        );
      }),
    ),
  );

  readonly confirmExchange$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(BusinessCardsActions.exchangeBusinessCardSuccess),
        tap(() => this.toasts.success('BUSINESS_CARDS_EXCHANGE_SUCCESS_TOAST')),
      ),
    { dispatch: false },
  );

  readonly reportFailure$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(BusinessCardsActions.exchangeBusinessCardFailure),
        tap(({ error }) => this.toasts.failure(error)),
      ),
    { dispatch: false },
  );

  /**
   * Without this, `completeMyCard` would take the design and links of the person before for held
   * and not load the new ones.
   */
  readonly reset$ = createEffect(() =>
    this.currentPerson.changed$.pipe(map(() => BusinessCardsActions.reset())),
  );
}
