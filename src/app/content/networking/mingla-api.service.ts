/*
 * Reads networking rooms and invite tokens for a given app over HTTP. The methods return cold
 * streams, so a request goes out on subscription, and again for each further subscriber.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { apiPath, ApiUrls } from '@core/rest/api-urls';
import { MinglaInviteToken, MinglaRoom } from './mingla.models';

@Injectable({ providedIn: 'root' })
export class MinglaApiService {
  private readonly http = inject(HttpClient);

  getRooms(appName: string, moduleId: number): Observable<MinglaRoom[]> {
    return this.http.get<MinglaRoom[]>(ApiUrls.fullUrl(appName, apiPath`/modules/${moduleId}/mingla/rooms/`));
  }

  getAllRooms(appName: string): Observable<MinglaRoom[]> {
    return this.http.get<MinglaRoom[]>(ApiUrls.fullUrl(appName, '/mingla/rooms/'));
  }

  /**
   * Returns the parts of an invite link, which MinglaService joins into an address.
   */
  getTokenDetails(appName: string, roomId: number): Observable<MinglaInviteToken> {
    return this.http.get<MinglaInviteToken>(
      ApiUrls.fullUrl(appName, apiPath`/mingla/rooms/${roomId}/get-invite-token/`),
    );
  }
}
