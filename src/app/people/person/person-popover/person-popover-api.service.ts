/*
 * Reads the few fields of a person that the small card needs, as a background request.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { ApiUrls } from '@core/rest/api-urls';
import { inBackground } from '@core/rest/background-request';
import { PeopleApiPaths } from '@people/people-api-paths';
import { MinimalPerson } from '@people/people.models';

/**
 * The type ties each entry to a key of MinimalPerson, but the compiler doesn't notice a key that
 * is absent here, so a field added to that type has to be added to this list too.
 */
const FIELDS: (keyof MinimalPerson)[] = [
  'id',
  'app_picture',
  'first_name',
  'last_name',
  'job_title',
  'pronouns',
  'company',
  'accepts_video_calls',
  'chat_enabled',
  'video_calls_enabled',
  'meetings_can_invite',
  'meeting_booking_enabled',
  'meeting_booking_allowed',
];

@Injectable({ providedIn: 'root' })
export class PersonPopoverApiService {
  private readonly http = inject(HttpClient);

  getMinimalPerson(appName: string, personId: number): Observable<MinimalPerson> {
    return this.http.get<MinimalPerson>(ApiUrls.fullUrl(appName, PeopleApiPaths.person(personId)), {
      ...inBackground(),
      params: { fields: FIELDS },
    });
  }
}
