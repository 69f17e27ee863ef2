import { Component, DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { Actions, ofType } from '@ngrx/effects';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { take } from 'rxjs';
import { I18nService } from '@core/i18n/i18n.service';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { AuthenticationActions } from '@core/login/store/authentication.actions';
import { getNavigationInfo } from '@core/routing/navigation-info';
import { AppPagePath, RouteParam } from '@core/routing/route-paths';
import { AppRoutingFacadeService } from '@core/routing/store/app-routing-facade.service';
import { AppRoutingActions } from '@core/routing/store/app-routing.actions';
import { ContainerService } from '@core/services/container.service';
import { SplashScreenService } from '@core/services/splash-screen.service';
import { WindowToken } from '@core/services/window.token';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { AppCoreActions } from '@core/store/app-core.actions';
import { currentValue } from '@core/store/current-value';

const RETRY_PAUSE_MS = 1000;

/** Shown when an event app's settings, or the files of the first page, can't be loaded. */
@Component({
  selector: 'ov-app-failed',
  imports: [TranslatePipe],
  templateUrl: './app-failed.component.html',
  styleUrl: './app-failed.component.scss',
  // Its texts are English, whichever language the app before it had.
  host: { lang: 'en', dir: 'ltr' },
})
export class AppFailedComponent {
  private readonly actions$ = inject(Actions);
  private readonly appCore = inject(AppCoreFacadeService);
  private readonly container = inject(ContainerService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly routing = inject(AppRoutingFacadeService);
  private readonly window = inject(WindowToken);

  private readonly appName: string = inject(ActivatedRoute).snapshot.params[RouteParam.appName];

  /** The address of a first page whose file is missing. Only a new start makes every browser ask for that again. */
  private readonly failedUrl?: string;

  protected readonly isRunningInContainer = this.container.isRunningInContainer(this.appName);
  protected readonly retrying = signal(false);
  /** It may be this person's profile alone that can't be read. */
  protected readonly isSignedIn = toSignal(inject(AuthenticationFacadeService).isAuthenticated());

  constructor() {
    const { currentNavigation, lastSuccessfulNavigation } = inject(Router);
    this.failedUrl = getNavigationInfo(currentNavigation() ?? lastSuccessfulNavigation()).failedUrl;
    const translate = inject(TranslateService);
    const { language$ } = inject(I18nService);
    translate.use('en');
    // Back leads to an app that may have stayed open, and doesn't set its language again.
    this.destroyRef.onDestroy(() => {
      const language = currentValue(language$);
      if (language) translate.use(language);
    });
    inject(SplashScreenService).hide();

    // Without an open app somebody has reloaded this page, which is a retry.
    if (!this.failedUrl && !currentValue(this.appCore.getAppName())) this.retry();
  }

  protected retry(): void {
    if (this.retrying()) return;
    this.retrying.set(true);
    if (this.failedUrl) return this.window.location.assign(this.failedUrl);
    this.actions$
      .pipe(
        ofType(AppCoreActions.initialiseAppSuccess, AppCoreActions.initialiseAppFailure),
        take(1),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe(({ type }) => {
        if (type === AppCoreActions.initialiseAppSuccess.type)
          this.routing.dispatch(AppRoutingActions.goToPage({ urlSegments: [this.appName] }));
        else setTimeout(() => this.retrying.set(false), RETRY_PAUSE_MS);
      });
    this.appCore.dispatch(AppCoreActions.initialiseApp({ appName: this.appName }));
  }

  protected logOut(): void {
    this.appCore.dispatch(AuthenticationActions.logout());
  }

  protected returnToContainer(): void {
    this.container.resetApp();
    this.routing.dispatch(AppRoutingActions.goToPage({ urlSegments: [AppPagePath.container] }));
  }
}
