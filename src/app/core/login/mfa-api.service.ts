/*
 * Manages somebody's second factors on the server: lists, renames and removes devices, links a new
 * authenticator and checks codes. To link one, `getQr` fetches what the authenticator needs and
 * `calibrate` sends back the code it then shows. Both `calibrate` and `validate` answer with an
 * `otp_signature`.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { apiPath, ApiUrls } from '@core/rest/api-urls';
import { inBackground } from '@core/rest/background-request';
import { MfaDevice, MfaQrCode } from './auth.models';

@Injectable({ providedIn: 'root' })
export class MfaApiService {
  private readonly http = inject(HttpClient);

  getDevices(appName: string): Observable<MfaDevice[]> {
    return this.http.get<MfaDevice[]>(devicesUrl(appName), inBackground());
  }

  updateDevice(
    appName: string,
    deviceId: number,
    device: Partial<Pick<MfaDevice, 'device_name'>>,
  ): Observable<MfaDevice> {
    // Just the name can be changed, and the answer is the whole device.
    return this.http.patch<MfaDevice>(devicesUrl(appName, apiPath`${deviceId}/`), device);
  }

  getQr(appName: string): Observable<MfaQrCode> {
    return this.http.get<MfaQrCode>(devicesUrl(appName, 'qr-code/'), inBackground());
  }

  /** Links the authenticator that shows this code. */
  calibrate(appName: string, code: string): Observable<MfaDevice & { otp_signature: string }> {
    return this.http.post<MfaDevice & { otp_signature: string }>(devicesUrl(appName, 'calibrate/'), {
      otp_token: code,
    });
  }

  validate(appName: string, code: string, rememberDevice: boolean): Observable<{ otp_signature: string }> {
    return this.http.post<{ otp_signature: string }>(devicesUrl(appName, 'validate-token/'), {
      otp_token: code,
      remember_device: rememberDevice,
    });
  }

  deleteDevice(appName: string, deviceId: number): Observable<unknown> {
    return this.http.delete(devicesUrl(appName, apiPath`${deviceId}/`));
  }

  /**
   * Goes to an address of its own beside the devices, with an empty object as its body.
   */
  sendEmail(appName: string): Observable<unknown> {
    return this.http.post(ApiUrls.fullUrl(appName, '/send-mfa-email/'), {});
  }
}

function devicesUrl(appName: string, path = ''): string {
  // Without a path this is the list itself. A path brings its closing slash but no leading one:
  // "qr-code/" gives "/me/mfa-devices/qr-code/".
  return ApiUrls.fullUrl(appName, `/me/mfa-devices/${path}`);
}
