import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { ApiUrls } from '@core/rest/api-urls';
import { UserAuthInfo } from './auth.models';

@Injectable({ providedIn: 'root' })
export class SsoAuthService {
  private readonly http = inject(HttpClient);

  /** Changes the one-time token of an identity provider's login into a login of the platform. */
  validate(token: string): Observable<UserAuthInfo & { otp_signature?: string }> {
    return this.http.post<UserAuthInfo & { otp_signature?: string }>(
      ApiUrls.baseUrl('/auth/exchange-token/'),
      { token },
    );
  }
}
