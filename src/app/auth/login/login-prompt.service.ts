import { Location } from '@angular/common';
import { inject, Injectable } from '@angular/core';
import { NavigationExtras } from '@angular/router';
import { DialogService } from '@core/dialogs/dialog.service';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { AuthenticationActions } from '@core/login/store/authentication.actions';
import { NavigationHistoryService } from '@core/routing/navigation-history/navigation-history.service';
import { RoutePath } from '@core/routing/route-paths';
import { AppRoutingFacadeService } from '@core/routing/store/app-routing-facade.service';
import { AppRoutingActions } from '@core/routing/store/app-routing.actions';

/** Asks visitors to log in for what needs a login, and brings them back to it. */
@Injectable({ providedIn: 'root' })
export class LoginPromptService {
  private readonly authentication = inject(AuthenticationFacadeService);
  private readonly dialogs = inject(DialogService);
  private readonly history = inject(NavigationHistoryService);
  private readonly location = inject(Location);
  private readonly routing = inject(AppRoutingFacadeService);

  /** The message is a translation key or a plain text. Without a redirect people come back to this page. */
  showPrompt(message: string, redirect?: string): void {
    this.dialogs
      .showConfirm({
        title: 'AUTHENTICATION_LOGIN_PROMPT_TITLE',
        message,
        cancelText: 'CANCEL',
        confirmText: 'AUTHENTICATION_LOGIN',
      })
      .subscribe(() => this.navigateToLoginWithRedirect(redirect));
  }

  navigateToLoginWithRedirect(redirect = this.location.path()): void {
    this.navigateToLogin(redirect);
  }

  /** For a page that sends people on by itself: going back to it would only lead to the login again. */
  replaceWithLogin(): void {
    this.history.forget();
    this.navigateToLogin(this.location.path(), { replaceUrl: true });
  }

  navigateToLogin(redirectUrl?: string, extras?: NavigationExtras): void {
    if (redirectUrl) {
      this.authentication.dispatch(AuthenticationActions.setRedirectUrl({ redirectUrl }));
    }
    this.routing.dispatch(AppRoutingActions.goToAppPage({ urlSegments: [RoutePath.login], extras }));
  }
}
