import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { apiPath, ApiUrls } from '@core/rest/api-urls';

export interface MinglaRoom {
  id: number;
  name: string;
}

/** Lets one person into one networking room. */
export interface MinglaInviteToken {
  /** The room service's address, up to the place of the tenant's id. */
  host: string;
  tenant_id: string;
  room_id: string;
  token: string;
}

@Injectable({ providedIn: 'root' })
export class MinglaApiService {
  private readonly http = inject(HttpClient);

  getAllRooms(appName: string): Observable<MinglaRoom[]> {
    return this.http.get<MinglaRoom[]>(ApiUrls.fullUrl(appName, '/mingla/rooms/'));
  }

  getTokenDetails(appName: string, roomId: number): Observable<MinglaInviteToken> {
    return this.http.get<MinglaInviteToken>(
      ApiUrls.fullUrl(appName, apiPath`/mingla/rooms/${roomId}/get-invite-token/`),
    );
  }
}
