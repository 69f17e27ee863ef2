/*
 * Turns what the login form asks for into store actions, and what the store holds into signals for
 * the template. On creation it enters the first step that the app's requirements call for,
 * requests the identity providers and resumes a login that was left halfway. Choosing the login
 * page in the menu while it is open enters the first step again, and so does cancelling when there
 * is access without this login. Leaving the page is told to the store as well.
 */
import { Component, computed, inject, OnDestroy } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { Actions, ofType } from '@ngrx/effects';
import { Action } from '@ngrx/store';
import { filter, from, skip } from 'rxjs';
import { DialogService } from '@core/dialogs/dialog.service';
import { I18nService } from '@core/i18n/i18n.service';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { AuthenticationActions } from '@core/login/store/authentication.actions';
import { PortalService } from '@core/portals/portal.service';
import { RoutePath } from '@core/routing/route-paths';
import { AppRoutingActions } from '@core/routing/store/app-routing.actions';
import { ContainerService } from '@core/services/container.service';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { currentValue } from '@core/store/current-value';
import { ContentScrollbarDirective } from '@ui/directives/content-scrollbar.directive';
import { PageComponent } from '@ui/frame/page/page.component';
import { CompileHtmlDirective } from '@ui/rich-html/compile-html.directive';
import { LoginFormComponent, Registration } from '../login-form/login-form.component';
import { LoginIdentityProvidersComponent } from '../login-identity-providers/login-identity-providers.component';
import { LoginStep } from '../login.models';
import { LoginFacadeService } from '../store/login-facade.service';
import { LoginPageActions } from '../store/login-page.actions';

const STEPS_WITH_PROVIDERS: LoginStep[] = [LoginStep.CheckEmail, LoginStep.Login];

/** Joins the login form to the store. Its template tells which decision leads to which action. */
@Component({
  selector: 'ov-login-page',
  imports: [
    CompileHtmlDirective,
    ContentScrollbarDirective,
    IonContent,
    LoginFormComponent,
    LoginIdentityProvidersComponent,
    PageComponent,
  ],
  templateUrl: './login-page.component.html',
  styleUrls: ['../../forms/form-page.scss', './login-page.component.scss'],
})
export class LoginPageComponent implements OnDestroy {
  private readonly authentication = inject(AuthenticationFacadeService);
  private readonly dialogs = inject(DialogService);
  private readonly i18n = inject(I18nService);
  private readonly loginFacade = inject(LoginFacadeService);
  private readonly portals = inject(PortalService);

  protected readonly actions = AuthenticationActions;
  protected readonly loginPage = LoginPageActions;

  /**
   * Undefined until the store has answered, so readers have to allow for that.
   */
  protected readonly state = toSignal(this.loginFacade.getLoginPageState());
  protected readonly app = toSignal(inject(AppCoreFacadeService).getAppSettings());
  protected readonly language = toSignal(this.i18n.language$);
  protected readonly isPortalApp = computed(
    () => !!this.portals.getPortalConfigForApp(this.app()?.url_name ?? ''),
  );
  /** Only a native build can be the container itself. */
  protected readonly isContainerApp = toSignal(from(inject(ContainerService).isContainerApp('')), {
    initialValue: false,
  });

  private readonly person = toSignal(this.authentication.getAuthenticatedPerson());
  private readonly user = toSignal(this.authentication.getUser());
  /**
   * requireSync throws if the observable has no value at the moment of subscribing. In return the
   * signal is never undefined for want of a first value.
   */
  protected readonly isLoginInTheWay = toSignal(this.authentication.isLoginInTheWay(), { requireSync: true });
  /**
   * An empty address counts as missing too and gives way to the user name.
   */
  protected readonly ownEmail = computed(() => this.person()?.email || this.user()?.username);

  // What the store holds before the answer may belong to another app.
  private readonly providers = toSignal(this.authentication.selectAppIdentityProviders().pipe(skip(1)), {
    initialValue: [],
  });
  /**
   * Empty during a request, so that no second login can be begun through a provider beside it, and
   * at steps that come after the address and the password.
   */
  protected readonly identityProviders = computed(() => {
    const state = this.state();
    const mayShow = state && !state.submitting && STEPS_WITH_PROVIDERS.includes(state.loginStep);
    return mayShow ? this.providers() : [];
  });

  /**
   * The fields above are set up before this body runs. The providers are thus already being
   * listened to when they are requested, and the one value that is skipped is what the store held
   * before.
   */
  constructor() {
    this.begin();
    this.dispatch(AuthenticationActions.getAppIdentityProviders());
    // Comes after begin(), so that the resumed login reaches the store later than the first step
    // and isn't overwritten by it.
    this.resumeLogin();
    // The menu's "Login" leads to the page that is open.
    inject(Actions)
      .pipe(
        ofType(AppRoutingActions.goToAppPage),
        filter(({ urlSegments }) => urlSegments[0] === RoutePath.login),
        takeUntilDestroyed(),
      )
      .subscribe(() => {
        // Only an unfinished login that blocks the app is abandoned. In other cases the page
        // merely goes back to its first step.
        if (this.isLoginInTheWay()) this.dispatch(AuthenticationActions.abandonLogin());
        this.begin();
      });
  }

  ngOnDestroy(): void {
    this.dispatch(LoginPageActions.leavePage());
  }

  protected dispatch(action: Action): void {
    this.loginFacade.dispatch(action);
  }

  /** Who has access without this login, as a visitor or as who is signed in, keeps it. */
  protected cancelLogin(): void {
    // Asked at the moment of cancelling, because access may have changed since the page was
    // opened. Without access there is nothing to go back to, so the login is ended by a logout.
    if (currentValue(this.authentication.hasAppAccess())) this.begin();
    else this.dispatch(AuthenticationActions.logout());
  }

  /** Names that weren't asked for are left out of the request. */
  protected register(registration: Registration): void {
    // The cast only satisfies the action's type. At run time both names may be undefined, as in a
    // secure app, where the form doesn't ask for them.
    this.dispatch(AuthenticationActions.registerUser(registration as Required<Registration>));
  }

  protected setLanguage(code: string): void {
    this.i18n.setLanguage(this.app()?.url_name ?? '', code);
  }

  /**
   * Nothing is sent until the dialog emits, since the action is dispatched inside the
   * subscription.
   */
  protected offerToResendCode(): void {
    this.dialogs
      .showConfirm({
        title: 'AUTHENTICATION_MFA_RESEND_EMAIL_ALERT_HEADING',
        message: 'AUTHENTICATION_MFA_RESEND_EMAIL_ALERT_MESSAGE',
        cancelText: 'AUTHENTICATION_MFA_RESEND_EMAIL_ALERT_CANCEL_BUTTON',
        confirmText: 'AUTHENTICATION_MFA_RESEND_EMAIL_ALERT_BUTTON',
      })
      .subscribe(() => this.dispatch(AuthenticationActions.mfaSendEmail()));
  }

  /**
   * Merely informs; no action follows, so the login stays at its step.
   */
  protected explainLostDevice(): void {
    this.dialogs
      .showSuccess({
        title: 'AUTHENTICATION_MFA_LOST_ALERT_HEADING',
        message: 'AUTHENTICATION_MFA_LOST_ALERT_MESSAGE',
      })
      .subscribe();
  }

  /**
   * Works out the first step anew on each call, as the requirements may have changed since the
   * last one.
   */
  private begin(): void {
    this.dispatch(LoginPageActions.enterPage({ loginStep: this.getFirstStep() }));
  }

  /** Who has got past the password, or has come through a provider, isn't asked for an address. */
  private resumeLogin(): void {
    const userAuthInfo = currentValue(this.authentication.getUserAuthInfo());
    // Login data alone isn't enough to resume. It takes a person who isn't known yet, or a second
    // factor that is still due; somebody who is fully signed in stays at the first step.
    if (userAuthInfo && (!this.person() || currentValue(this.authentication.isMfaRequired()))) {
      this.dispatch(AuthenticationActions.resumeLogin({ userAuthInfo }));
    }
  }

  /**
   * The first requirement that holds wins. An app that asks for both a login and a passcode starts
   * with the address, and one that asks for a passcode and a verified e-mail starts with the
   * passcode.
   */
  private getFirstStep(): LoginStep {
    if (currentValue(this.authentication.isLoginRequired())) return LoginStep.CheckEmail;
    if (currentValue(this.authentication.isPasscodeRequired())) return LoginStep.EnterPasscode;
    if (currentValue(this.authentication.isEmailVerificationRequired())) return LoginStep.VerifyEmail;
    // Nothing is required, as for a visitor who opens the login by choice.
    return LoginStep.CheckEmail;
  }
}
