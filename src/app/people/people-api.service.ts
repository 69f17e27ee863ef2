/*
 * Reads people and what belongs to them from the API, and sends invitations to calls. The reads
 * share one private method, which builds the app's URL, leaves out undefined parameters and passes
 * on the read options. Nothing is kept here: a request goes out for each subscription to a
 * returned observable, and none without one.
 */
import { HttpClient, HttpParams } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';
import { BusinessCard, completeBusinessCard } from '@business-cards/business-cards.models';
import { VideoCallInvite } from '@chat/calls/video-call.models';
import { PersonTag } from '@core/api-model/person-tag';
import { ApiUrls } from '@core/rest/api-urls';
import { inBackground, ReadOptions } from '@core/rest/background-request';
import { PeopleApiPaths } from './people-api-paths';
import { PeopleModuleSettings, PeoplePage, PeopleVisibility, Person } from './people.models';
import { PersonSessions } from './person-sessions.models';

/** A list becomes one parameter for each of its elements. What is undefined isn't sent; an empty text is. */
export type PeopleQuery = Record<
  string,
  string | number | boolean | readonly (string | number | boolean)[] | undefined
>;

/**
 * What a list asks for of each person. A card that needs a further field of Person in the list has
 * to have it added here.
 */
const TABLE_FIELDS: (keyof Person)[] = [
  'last_name',
  'company',
  'title',
  'device_ids',
  'id',
  'job_title',
  'app_picture',
  'first_name',
  'pronouns',
  'tags',
  'user_tags',
];

@Injectable({ providedIn: 'root' })
export class PeopleApiService {
  private readonly http = inject(HttpClient);

  getPerson(appName: string, personId: number, options?: ReadOptions): Observable<Person> {
    return this.get(appName, PeopleApiPaths.person(personId), {}, options);
  }

  /** With the records that it refers to, such as the custom fields of its values. */
  getExpandedPerson(appName: string, personId: number): Observable<Person> {
    return this.get(appName, PeopleApiPaths.person(personId), { expand: '~all' });
  }

  getPeopleSessions(appName: string, personId: number): Observable<PersonSessions> {
    return this.get(appName, PeopleApiPaths.peopleSessions(personId));
  }

  /**
   * Callers get what completeBusinessCard makes of the response and the requested person's id, not
   * the bare response.
   */
  getPersonPublicBusinessCard(appName: string, personId: number): Observable<BusinessCard> {
    return this.get<BusinessCard>(
      appName,
      PeopleApiPaths.personPublicBusinessCard(personId),
      {},
      inBackground(),
    ).pipe(map((card) => completeBusinessCard(card, { id: personId })));
  }

  inviteToCall(appName: string, personId: number): Observable<VideoCallInvite> {
    return this.http.post<VideoCallInvite>(
      ApiUrls.fullUrl(appName, PeopleApiPaths.inviteToCall(personId)),
      {},
    );
  }

  getVisibility(appName: string): Observable<PeopleVisibility> {
    return this.get(appName, PeopleApiPaths.visibility, {}, inBackground());
  }

  getPeopleTags(appName: string): Observable<PersonTag[]> {
    return this.get(appName, PeopleApiPaths.peopleTags, {}, inBackground());
  }

  getPeopleModule(appName: string, moduleId: number): Observable<PeopleModuleSettings> {
    return this.get(appName, PeopleApiPaths.peopleModule(moduleId));
  }

  /** A page of a people module's list; pages count from 0. */
  getPaginatedPeople(
    appName: string,
    moduleId: number,
    search: string | undefined,
    page: number,
    limit: number,
    params: PeopleQuery,
  ): Observable<PeoplePage> {
    // Page 2 with a limit of 40 starts at offset 80. The params are spread last and win over the
    // keys before them, so one called offset or fields would replace the paging or the field list.
    return this.get(appName, PeopleApiPaths.table(moduleId), {
      search,
      offset: page * limit,
      limit,
      fields: TABLE_FIELDS,
      ...params,
    });
  }

  /** Some of all the app's people, as they are now. */
  getUncachedPaginatedPeople(
    appName: string,
    { search = '', offset = 0, limit = 10 }: { search?: string; offset?: number; limit?: number },
    params: PeopleQuery,
    options?: ReadOptions,
  ): Observable<PeoplePage> {
    // The defaults step in for undefined, so a missing search is sent as an empty text here,
    // whereas getPaginatedPeople leaves the parameter out.
    const query = { search, offset, limit, ...params };
    return this.get(appName, PeopleApiPaths.uncachedPaginatedPeople, query, options);
  }

  getAutocompletePaginatedPeople(
    appName: string,
    params: PeopleQuery,
  ): Observable<PeoplePage & { count: number }> {
    // No offset or limit is added, so a caller that wants paging has to put it in the params.
    return this.get(appName, PeopleApiPaths.autocompletePeople, params, inBackground());
  }

  private get<T>(
    appName: string,
    path: string,
    query: PeopleQuery = {},
    options?: ReadOptions,
  ): Observable<T> {
    // Only undefined is dropped, so false, 0 and an empty text are sent: { a: undefined, b: 0, c:
    // [1, 2] } becomes b=0&c=1&c=2. The type guard speaks of strings just to suit the types;
    // numbers, booleans and lists pass through it unchanged, and HttpParams turns them into text.
    const fromObject = Object.fromEntries(
      Object.entries(query).filter((entry): entry is [string, string] => entry[1] !== undefined),
    );
    // The params stand after the options, so the options can't replace the query.
    return this.http.get<T>(ApiUrls.fullUrl(appName, path), {
      ...options,
      params: new HttpParams({ fromObject }),
    });
  }
}
