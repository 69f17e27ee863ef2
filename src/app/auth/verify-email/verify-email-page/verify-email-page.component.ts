/*
 * Hands the token from the address to the login store as soon as the page is created, and shows a
 * spinner meanwhile. The page holds no result of its own.
 */
import { Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { AuthenticationActions } from '@core/login/store/authentication.actions';
import { LoadingSpinnerComponent } from '@ui/frame/loading-spinner/loading-spinner.component';
import { PageComponent } from '@ui/frame/page/page.component';

/** Where the link in a verification e-mail leads. The answer decides where people go from here. */
@Component({
  selector: 'ov-verify-email-page',
  imports: [LoadingSpinnerComponent, PageComponent],
  template: `
    <ov-page>
      <ov-loading-spinner />
    </ov-page>
  `,
})
export class VerifyEmailPageComponent {
  constructor() {
    // The snapshot is read once, so a token that changed while this page stayed in place would not
    // be sent.
    const token = inject(ActivatedRoute).snapshot.params['verificationToken'] as string;
    inject(AuthenticationFacadeService).dispatch(AuthenticationActions.verifyEmailAddress({ token }));
  }
}
