import { InjectionToken } from '@angular/core';
import { Environment, environment } from '@core/startup/environment';

/** Read-only access to the build's settings as the start-up configuration left them. */
export const EnvironmentService = new InjectionToken<Readonly<Environment>>('EnvironmentService', {
  providedIn: 'root',
  factory: () => environment,
});
