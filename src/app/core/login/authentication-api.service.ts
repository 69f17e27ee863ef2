/*
 * Sends the requests around signing in, from checking an address and registering to renewing a
 * token and logging out. A method here just builds its request: HttpClient sends nothing until
 * somebody subscribes, and sends it again for a second subscription. `login` and
 * `refreshAuthToken` pass their answer through `withLocalExpiry`, so its expiry can be compared
 * with this device's clock. A failed request reaches the subscriber as an `HttpErrorResponse`, and
 * `getAuthenticatedPerson` raises one too for an answer without a person.
 */
import { HttpClient, HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';
import { apiPath, ApiUrls } from '@core/rest/api-urls';
import { inBackground, ReadOptions } from '@core/rest/background-request';
import { RequestHeaders } from '@core/rest/request-headers';
import { AuthenticatedPerson, BasicAuth, IdentityProvider, UserAuthInfo, UserEmailInfo } from './auth.models';

/**
 * A header that the answer lacks is `undefined` here, so tokens have to be checked before they are
 * taken over.
 */
export interface AuthenticatedPersonResponse {
  body: AuthenticatedPerson;
  headers: { Authorization?: string; RefreshToken?: string; 'X-OV-MFA-Valid'?: string };
}

@Injectable({ providedIn: 'root' })
export class AuthenticationApiService {
  private readonly http = inject(HttpClient);

  /** Its page tells of a refusal, as long as it waits for the answer. */
  login(appName: string, email: string, password: string): Observable<UserAuthInfo> {
    return this.http
      .post<UserAuthInfo>(ApiUrls.fullUrlV2(appName, '/auth/login/'), { email, password }, inBackground())
      .pipe(map((info) => ({ ...info, auth: withLocalExpiry(info.auth) })));
  }

  /** Ends this login, whichever is held. */
  logout({ auth }: UserAuthInfo): Observable<unknown> {
    // Signed with the login that was passed in, as `LoginEndService.endEverywhere` has already
    // removed it from storage and another may be in use by now.
    const options = { ...inBackground(), headers: RequestHeaders.login(auth.token) };
    // `LoginEndService.abandon` leaves `refresh_token` undefined while another app holds the
    // login. The key then drops out of the JSON body.
    return this.http.post(ApiUrls.baseUrl('/auth/logout/'), { refresh_token: auth.refresh_token }, options);
  }

  refreshAuthToken(appName: string, refreshToken: string, options?: ReadOptions): Observable<BasicAuth> {
    return this.http
      .post<BasicAuth>(ApiUrls.fullUrl(appName, '/refresh-token/'), { refresh_token: refreshToken }, options)
      .pipe(map(withLocalExpiry));
  }

  getDownloadToken(): Observable<{ token: string; expires: string }> {
    return this.http.get<{ token: string; expires: string }>(ApiUrls.downloadTokenFullUrl());
  }

  submitPasscode(appName: string, passcode: string): Observable<unknown> {
    return this.http.post(ApiUrls.fullUrl(appName, '/verify-passcode/'), { passcode });
  }

  submitForgotPassword(appName: string, email: string): Observable<unknown> {
    return this.http.post(ApiUrls.baseUrl('/users/forgot-password/'), { email, app: appName });
  }

  checkEmailAddress(appName: string, email: string): Observable<UserEmailInfo> {
    return this.http.post<UserEmailInfo>(ApiUrls.fullUrl(appName, '/check-email/'), { email });
  }

  requestSendVerificationEmail(appName: string, email: string): Observable<unknown> {
    return this.http.post(ApiUrls.fullUrl(appName, '/send-email-verification/'), { email });
  }

  register(
    appName: string,
    email: string,
    password: string,
    firstName: string,
    lastName: string,
  ): Observable<UserAuthInfo> {
    const registration = { email: email.toLowerCase(), password, first_name: firstName, last_name: lastName };
    return this.http.post<UserAuthInfo>(
      ApiUrls.fullUrlV2(appName, '/auth/register/'),
      registration,
      inBackground(),
    );
  }

  updatePassword(uid: string, newPassword: string, token: string): Observable<unknown> {
    return this.http.post(ApiUrls.baseUrl('/users/update-password/'), {
      uid,
      new_password: newPassword,
      token,
    });
  }

  verifyEmailAddress(token: string): Observable<unknown> {
    return this.http.get(ApiUrls.baseUrl(apiPath`/users/verify-email/${token}/`));
  }

  getIdentityProviders(appName: string): Observable<IdentityProvider[]> {
    return this.http.get<IdentityProvider[]>(
      ApiUrls.fullUrl(appName, '/identity-providers/'),
      inBackground(),
    );
  }

  getAuthenticatedPerson(appName: string, options?: ReadOptions): Observable<AuthenticatedPersonResponse> {
    // `observe` follows the spread options so that they can't replace it: without the whole
    // response there would be no headers and no status to read.
    return this.http
      .get<AuthenticatedPerson>(ApiUrls.fullUrl(appName, ApiUrls.editProfile), {
        ...options,
        observe: 'response',
      })
      .pipe(
        map(({ body, headers, status }) => {
          // Anybody's server between here and there may say "OK".
          if (!body?.id)
            throw new HttpErrorResponse({ status, url: ApiUrls.fullUrl(appName, ApiUrls.editProfile) });
          return {
            body,
            headers: {
              Authorization: headers.get('Authorization') ?? undefined,
              RefreshToken: headers.get('RefreshToken') ?? undefined,
              'X-OV-MFA-Valid': headers.get('X-OV-MFA-Valid') ?? undefined,
            },
          };
        }),
      );
  }
}

/** The server counts by its own clock, which may differ from this device's. */
function withLocalExpiry<T extends BasicAuth>(auth: T): T {
  // Keeps the lifetime and moves it to this device's clock, in seconds. With `iat` 1000, `exp`
  // 1300 and a device that reads 1060, the result is 1300 - (1000 - 1060) = 1360, which is 300
  // seconds from now. That holds for an answer that has just come in, and only once: `iat` stays
  // as it was, so a second pass would shift `exp` again.
  return { ...auth, exp: auth.exp - (auth.iat - Date.now() / 1000) };
}
