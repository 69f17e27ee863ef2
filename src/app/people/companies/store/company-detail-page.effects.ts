/*
 * Carries out what happens on the company detail page: loading the company, loading its bookable
 * representatives, and answering the user's clicks. Some effects turn a page action into a chat,
 * business card or routing action, others call a service and dispatch nothing. Actions that don't
 * name the company are joined with the one in the store by two private helpers, which ignore the
 * action while no company is loaded.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { concatLatestFrom } from '@ngrx/operators';
import { ActionCreator } from '@ngrx/store';
import { EMPTY, filter, forkJoin, map, Observable, switchMap, takeUntil, tap } from 'rxjs';
import { BusinessCardsActions } from '@business-cards/store/business-cards.actions';
import { ChatActions } from '@chat/store/chat.actions';
import { DocumentsService } from '@content/documents/documents.service';
import { LocationService } from '@content/maps/location.service';
import { AnalyticsOptionsService } from '@core/analytics/analytics-options.service';
import { AnalyticsService } from '@core/analytics/analytics.service';
import { inBackground } from '@core/rest/background-request';
import { UrlUtilityService } from '@core/rest/url-utility.service';
import { RoutePath, UserPagePath } from '@core/routing/route-paths';
import { AppRoutingActions } from '@core/routing/store/app-routing.actions';
import { injectAppRequest } from '@core/store/app-request';
import { PeopleApiService } from '@people/people-api.service';
import { PeopleAnalyticsKeys } from '@people/people.models';
import { PersonActionService } from '@people/person-action.service';
import { CompaniesApiService } from '../companies-api.service';
import { Company } from '../companies.models';
import { CompaniesFacadeService } from './companies-facade.service';
import { CompaniesApiActions, CompanyDetailPageActions } from './companies.actions';

const MAP_SEARCH = 'https://www.google.com/maps';

@Injectable()
export class CompanyDetailPageEffects {
  private readonly actions$ = inject(Actions);
  private readonly analytics = inject(AnalyticsService);
  private readonly analyticsOptions = inject(AnalyticsOptionsService);
  private readonly api = inject(CompaniesApiService);
  private readonly documents = inject(DocumentsService);
  private readonly facade = inject(CompaniesFacadeService);
  private readonly locations = inject(LocationService);
  private readonly peopleApi = inject(PeopleApiService);
  private readonly personActions = inject(PersonActionService);
  private readonly request = injectAppRequest();
  private readonly urls = inject(UrlUtilityService);

  /**
   * The page view is counted on entry, whether or not the load succeeds. Entering another company
   * cancels the request for the previous one.
   */
  readonly load$ = createEffect(() =>
    this.actions$.pipe(
      ofType(CompanyDetailPageActions.enterPage),
      tap(({ companyId }) => this.analytics.emit(this.analyticsOptions.viewPage('companies', companyId))),
      switchMap(({ companyId }) =>
        this.request(
          (appName) =>
            forkJoin({
              company: this.api.getCompany(appName, companyId),
              companyFieldVisibility: this.api.getCompanyFieldVisibility(appName),
            }),
          CompaniesApiActions.getCompanyDetailPageDataSuccess,
          CompaniesApiActions.getCompanyDetailPageDataFailure,
        ).pipe(takeUntil(this.actions$.pipe(ofType(CompanyDetailPageActions.leavePage)))),
      ),
    ),
  );

  /**
   * Driven by state instead of an action: it runs when the id of the company to meet changes. An
   * undefined id switches to EMPTY, which also cancels a request for the company shown before.
   */
  readonly loadBookableRepresentatives$ = createEffect(() =>
    this.facade.getDetailCompanyIdToMeet().pipe(
      switchMap((companyId) => {
        if (companyId === undefined) return EMPTY;
        const filters = { meeting_booking_allowed: true, reps_for_company_id: companyId };
        // Only the results of the paginated response go into the action.
        return this.request(
          (appName) => this.peopleApi.getUncachedPaginatedPeople(appName, {}, filters, inBackground()),
          ({ results }) =>
            CompaniesApiActions.getBookableRepresentativesSuccess({ representatives: results }),
          CompaniesApiActions.getBookableRepresentativesFailure,
        );
      }),
    ),
  );

  /**
   * Does nothing if the company has no main representative, since the helper lets only a truthy id
   * through.
   */
  readonly chatWithMainRepresentative$ = createEffect(() =>
    this.mainRepresentativeOn(CompanyDetailPageActions.mainRepresentativeChat).pipe(
      map((personId) => ChatActions.openChat({ personId })),
    ),
  );

  /**
   * The id is that of the main representative, but isCompany marks the exchange as one with a
   * company.
   */
  readonly leaveBusinessCard$ = createEffect(() =>
    this.mainRepresentativeOn(CompanyDetailPageActions.openExchangeBusinessCardModal).pipe(
      map((personId) => BusinessCardsActions.openExchangeModal({ personId, isCompany: true })),
    ),
  );

  /**
   * The company's id travels as a query parameter: a company with id 12 opens the meetings page
   * with companyId=12.
   */
  readonly scheduleMeeting$ = createEffect(() =>
    this.companyOn(CompanyDetailPageActions.scheduleMeetingWithCompany).pipe(
      map(({ id }) =>
        AppRoutingActions.goToAppUserPage({
          urlSegments: [UserPagePath.meetings],
          extras: { queryParams: { companyId: id } },
        }),
      ),
    ),
  );

  /**
   * Counted under the same key as a click in the list of people, then opened on the person's page.
   */
  readonly viewRepresentative$ = createEffect(() =>
    this.actions$.pipe(
      ofType(CompanyDetailPageActions.viewRepresentative),
      tap(({ personId }) =>
        this.analytics.emit(this.analyticsOptions.clickItem(PeopleAnalyticsKeys.peopleListItem, personId)),
      ),
      map(({ personId }) => AppRoutingActions.goToAppPage({ urlSegments: [RoutePath.person, personId] })),
    ),
  );

  /**
   * The action already carries the id, so the store isn't consulted, unlike in the chat with the
   * main representative.
   */
  readonly messageRepresentative$ = createEffect(() =>
    this.actions$.pipe(
      ofType(CompanyDetailPageActions.messageRepresentative),
      map(({ personId }) => ChatActions.openChat({ personId })),
    ),
  );

  /**
   * tap passes the same action on, so without dispatch: false it would be dispatched again and
   * start the call in an endless loop.
   */
  readonly callRepresentative$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(CompanyDetailPageActions.callRepresentative),
        tap(({ person }) => this.personActions.videoCall(person)),
      ),
    { dispatch: false },
  );

  /**
   * Encoding keeps the address in one parameter: 'A & B' becomes 'A%20%26%20B', whereas a bare &
   * would end the value of q. The stream emits a Company, which is not an action, hence dispatch:
   * false.
   */
  readonly openAddress$ = createEffect(
    () =>
      this.companyOn(CompanyDetailPageActions.openAddress).pipe(
        tap(({ address }) => this.urls.open(`${MAP_SEARCH}?q=${encodeURIComponent(address)}`)),
      ),
    { dispatch: false },
  );

  /**
   * Needs dispatch: false for the same reason as the call: its output is the very action it
   * listens to.
   */
  readonly openDocument$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(CompanyDetailPageActions.openDocument),
        tap(({ documentId, documentLink }) => this.documents.openDocument(documentId, documentLink)),
      ),
    { dispatch: false },
  );

  readonly openLocation$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(CompanyDetailPageActions.openLocation),
        tap(({ location }) => this.locations.openLocation(location)),
      ),
    { dispatch: false },
  );

  /**
   * Emits the company held in the store when the action arrives. concatLatestFrom reads it per
   * action, not once at the start, so it is the company currently shown. While the page loads the
   * company is undefined, and the filter drops the action instead of queuing it.
   */
  private companyOn(action: ActionCreator): Observable<Company> {
    return this.actions$.pipe(
      ofType(action),
      concatLatestFrom(() => this.facade.getDetailCompany()),
      map(([, company]) => company),
      filter(Boolean),
    );
  }

  /**
   * Builds on companyOn and narrows the company to the id of its main representative. A missing
   * id, or 0, stops here, so the effects that use it need no check of their own.
   */
  private mainRepresentativeOn(action: ActionCreator): Observable<number> {
    return this.companyOn(action).pipe(
      map((company) => company.main_representative),
      filter(Boolean),
    );
  }
}
