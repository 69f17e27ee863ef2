import { inject } from '@angular/core';
import { CanActivateFn } from '@angular/router';
import { NEVER } from 'rxjs';
import { AppConfigService } from '@core/startup/app-config.service';
import { FailedStartService } from '@core/startup/failed-start.service';

/** Opens nothing while no address of the platform is known. The failed page takes this navigation's place. */
export const configuredGuard: CanActivateFn = (_, { url }) => {
  if (inject(AppConfigService).isLoaded) return true;
  void inject(FailedStartService).showFailedPage(url);
  return NEVER;
};
