/*
 * Connects the password reset form with the store: it shows the form while the page state exists
 * and turns the form's outputs into actions. Requests, messages and navigation are left to the
 * effects that listen to those actions.
 */
import { Component, inject, OnDestroy } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { LoginFacadeService } from '@auth/login/store/login-facade.service';
import { PasswordResetPageActions } from '@auth/login/store/password-reset-page.actions';
import { AuthenticationActions } from '@core/login/store/authentication.actions';
import { ContentScrollbarDirective } from '@ui/directives/content-scrollbar.directive';
import { PageComponent } from '@ui/frame/page/page.component';
import { PasswordResetFormComponent } from '../password-reset-form/password-reset-form.component';

/** Where the link in a password e-mail leads. */
@Component({
  selector: 'ov-password-reset-page',
  imports: [ContentScrollbarDirective, IonContent, PageComponent, PasswordResetFormComponent],
  template: `
    <ov-page>
      <ion-content ovContentScrollbar>
        @if (state(); as state) {
          <div class="column">
            <ov-password-reset-form
              [submitting]="state.submitting"
              (submitPasswordReset)="updatePassword($event)"
              (submitCancel)="cancel()"
            />
          </div>
        }
      </ion-content>
    </ov-page>
  `,
  styleUrl: '../../forms/form-page.scss',
})
export class PasswordResetPageComponent implements OnDestroy {
  private readonly loginFacade = inject(LoginFacadeService);
  private readonly route = inject(ActivatedRoute);

  /**
   * Undefined as long as the page has not been entered in the store, and the template then shows
   * no form.
   */
  protected readonly state = toSignal(this.loginFacade.getPasswordResetPageState());

  /**
   * Creates the page state with `submitting` false. Without this action the form would not appear
   * and later patches would be ignored.
   */
  constructor() {
    this.loginFacade.dispatch(PasswordResetPageActions.enterPage());
  }

  /**
   * Drops the state, so an answer that arrives afterwards has nothing to change and the next visit
   * starts afresh.
   */
  ngOnDestroy(): void {
    this.loginFacade.dispatch(PasswordResetPageActions.leavePage());
  }

  /** A link without its codes is for the server to refuse. */
  protected updatePassword(newPassword: string): void {
    // Read at the moment of submission, from the query of the link that opened the page.
    const params = this.route.snapshot.queryParamMap;
    // `get` returns null for a parameter that is absent. The `!` only satisfies the compiler, so
    // that null goes into the action.
    const [uid, token] = ['uid', 'token'].map((name) => params.get(name)!);
    this.loginFacade.dispatch(AuthenticationActions.updatePassword({ uid, token, newPassword }));
  }

  /**
   * Doesn't navigate itself; `PasswordResetEffects` answers this action with the route to the
   * login page.
   */
  protected cancel(): void {
    this.loginFacade.dispatch(PasswordResetPageActions.cancelPasswordReset());
  }
}
