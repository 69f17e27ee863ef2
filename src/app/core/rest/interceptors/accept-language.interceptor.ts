/*
 * Asks the API for texts in the language chosen for the open app, or else in the one from its
 * settings. Other sites get the request unchanged, and so does the API while there are no
 * settings.
 */
import { HttpInterceptorFn } from '@angular/common/http';
import { inject } from '@angular/core';
import { I18nTokenService } from '@core/i18n/i18n-token.service';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { currentValue } from '@core/store/current-value';
import { isApiUrl } from '../api-urls';
import { RequestHeaders } from '../request-headers';

export const AcceptLanguageInterceptor: HttpInterceptorFn = (request, next) => {
  if (!isApiUrl(request.url)) return next(request);
  const settings = currentValue(inject(AppCoreFacadeService).getAppSettings());
  if (!settings) return next(request);
  // Only null or undefined falls back to the language of the settings.
  const language = inject(I18nTokenService).get(settings.url_name) ?? settings.language;
  return next(request.clone({ setHeaders: RequestHeaders.language(language) }));
};
