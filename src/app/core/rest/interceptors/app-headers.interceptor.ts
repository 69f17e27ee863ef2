/*
 * Adds the push id and the entry point to API requests, read from the store and the container at
 * the moment of sending. An attempt repeated by an interceptor further out therefore reads them
 * again.
 */
import { HttpInterceptorFn } from '@angular/common/http';
import { inject } from '@angular/core';
import { PortalService } from '@core/portals/portal.service';
import { ContainerService } from '@core/services/container.service';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { currentValue } from '@core/store/current-value';
import { isApiUrl } from '../api-urls';
import { RequestHeaders } from '../request-headers';

/** Tells the API which device to push to, and through which app somebody came to the open one. */
export const AppHeadersInterceptor: HttpInterceptorFn = (request, next) => {
  // Matches anywhere in the address, so '/api/v2/apps/demo/auth/login/' goes out without either
  // header.
  if (!isApiUrl(request.url) || /login|registration/.test(request.url)) return next(request);

  const appCore = inject(AppCoreFacadeService);
  const appName = currentValue(appCore.getAppName());
  const pushUserId = currentValue(appCore.getOneSignalUserId());
  const portal = appName && inject(PortalService).getPortalConfigForApp(appName)?.portal;
  const containerApp = inject(ContainerService).getApp();

  // Spreading an undefined value adds nothing, so a missing push id leaves its header out. For the
  // app 'demo', the entry point is 'container' if the container chose 'demo', else its portal,
  // else 'demo' itself.
  return next(
    request.clone({
      setHeaders: {
        ...(pushUserId && { 'X-ONESIGNAL-USER-ID': pushUserId }),
        ...RequestHeaders.entryPoint(appName, containerApp, portal),
      },
    }),
  );
};
