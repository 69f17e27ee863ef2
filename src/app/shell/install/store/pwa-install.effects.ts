/*
 * Decides where somebody goes who chooses the web version on the install page: home with access to
 * the app, otherwise to its login page.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { concatLatestFrom } from '@ngrx/operators';
import { map } from 'rxjs';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { RoutePath } from '@core/routing/route-paths';
import { AppRoutingActions } from '@core/routing/store/app-routing.actions';
import { AppCoreActions } from '@core/store/app-core.actions';
import { PwaInstallActions } from './pwa-install.actions';

@Injectable()
export class PwaInstallEffects {
  private readonly actions$ = inject(Actions);
  private readonly authentication = inject(AuthenticationFacadeService);

  /**
   * Access is read anew for each action, not when the effect is set up, so somebody who has logged
   * in meanwhile is sent home.
   */
  readonly goToWebVersion$ = createEffect(() =>
    this.actions$.pipe(
      ofType(PwaInstallActions.goToWebVersion),
      concatLatestFrom(() => this.authentication.hasAppAccess()),
      map(([, hasAccess]) =>
        hasAccess
          ? AppCoreActions.navigateHome()
          : AppRoutingActions.goToAppPage({ urlSegments: [RoutePath.login] }),
      ),
    ),
  );
}
