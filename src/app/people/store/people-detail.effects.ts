/*
 * Turns what happens on a person's page into requests, navigation and analytics. Entering it loads
 * the person together with the sessions, and the success of that sets off a second request, for
 * the business card, where one may be used. Leaving the page ends both, so that no late answer
 * lands in the state the reducer has emptied. The other effects pass a click on to the exchange
 * dialog, to a session's page or to the documents service.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { filter, forkJoin, map, switchMap, takeUntil, tap } from 'rxjs';
import { AgendaAnalyticsKeys } from '@agenda/agenda.models';
import { BusinessCardsActions } from '@business-cards/store/business-cards.actions';
import { DocumentsService } from '@content/documents/documents.service';
import { AnalyticsOptionsService } from '@core/analytics/analytics-options.service';
import { AnalyticsService } from '@core/analytics/analytics.service';
import { RoutePath } from '@core/routing/route-paths';
import { AppRoutingActions } from '@core/routing/store/app-routing.actions';
import { injectAppRequest } from '@core/store/app-request';
import { PeopleApiService } from '@people/people-api.service';
import { PeopleAnalyticsKeys } from '@people/people.models';
import { PersonActionService } from '@people/person-action.service';
import { PeopleApiActions } from './people-api.actions';
import { PeopleDetailActions } from './people-detail.actions';

@Injectable()
export class PeopleDetailEffects {
  private readonly actions$ = inject(Actions);
  private readonly analytics = inject(AnalyticsService);
  private readonly analyticsOptions = inject(AnalyticsOptionsService);
  private readonly api = inject(PeopleApiService);
  private readonly documents = inject(DocumentsService);
  private readonly personActions = inject(PersonActionService);
  private readonly request = injectAppRequest();

  /**
   * forkJoin brings person and sessions in one action, and the failure of either fails the pair.
   * switchMap drops the load of person 5 if the page of person 7 is entered meanwhile. takeUntil
   * belongs on the inner stream: on the outer one the first Leave Page would end the effect for
   * good, and later visits would load nothing.
   */
  readonly fetchPerson$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PeopleDetailActions.enterPage),
      tap(({ personId }) =>
        this.analytics.emit(this.analyticsOptions.viewPage(PeopleAnalyticsKeys.peoplePage, personId)),
      ),
      switchMap(({ personId }) =>
        this.request(
          (appName) =>
            forkJoin({
              person: this.api.getExpandedPerson(appName, personId),
              sessions: this.api.getPeopleSessions(appName, personId),
            }),
          PeopleApiActions.fetchDetailSuccess,
          PeopleApiActions.fetchDetailFailure,
        ).pipe(takeUntil(this.actions$.pipe(ofType(PeopleDetailActions.leavePage)))),
      ),
    ),
  );

  /**
   * Where business cards can't be used, the filter holds the false back and no request goes out.
   * takeUntil listens for Enter Page too, because switchMap restarts only with the next Fetch
   * Detail Success; until then the card of the person before could still arrive in the state
   * emptied for the next one.
   */
  readonly fetchPersonBusinessCard$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PeopleApiActions.fetchDetailSuccess),
      switchMap(({ person }) =>
        this.personActions.canUseBusinessCards(person).pipe(
          filter(Boolean),
          switchMap(() =>
            this.request(
              (appName) => this.api.getPersonPublicBusinessCard(appName, person.id),
              (businessCard) => PeopleApiActions.fetchDetailBusinessCardSuccess({ businessCard }),
              PeopleApiActions.fetchDetailBusinessCardFailure,
            ),
          ),
          takeUntil(this.actions$.pipe(ofType(PeopleDetailActions.enterPage, PeopleDetailActions.leavePage))),
        ),
      ),
    ),
  );

  readonly openExchangeBusinessCardModal$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PeopleDetailActions.openExchangeBusinessCardModal),
      map(({ personId }) => BusinessCardsActions.openExchangeModal({ personId })),
    ),
  );

  readonly navigateToSession$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PeopleDetailActions.agendaItemClick),
      tap(({ sessionId }) =>
        this.analytics.emit(this.analyticsOptions.clickItem(AgendaAnalyticsKeys.agendaListItem, sessionId)),
      ),
      map(({ sessionId }) => AppRoutingActions.goToAppPage({ urlSegments: [RoutePath.session, sessionId] })),
    ),
  );

  /**
   * The stream still carries the incoming action. If it were dispatched, Document Item Click would
   * set off this effect again without end.
   */
  readonly openDocument$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(PeopleDetailActions.documentItemClick),
        tap(({ document }) => this.documents.openDocument(document.id, document.link)),
      ),
    { dispatch: false },
  );
}
