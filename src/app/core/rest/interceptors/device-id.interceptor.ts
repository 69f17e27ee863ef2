/*
 * Sends the stored device id along with API requests, and only with these.
 */
import { HttpInterceptorFn } from '@angular/common/http';
import { inject } from '@angular/core';
import { DeviceService } from '@core/services/device.service';
import { StorageService } from '@core/services/storage.service';
import { isApiUrl } from '../api-urls';
import { RequestHeaders } from '../request-headers';

export const DeviceIdInterceptor: HttpInterceptorFn = (request, next) => {
  if (!isApiUrl(request.url)) return next(request);
  const deviceId = inject(StorageService).getFromStorage<string>(inject(DeviceService).deviceIdKey);
  // Without a stored id the request passes unchanged, rather than with an empty or "null" header.
  return next(deviceId ? request.clone({ setHeaders: RequestHeaders.device(deviceId) }) : request);
};
