/*
 * Routes a single path segment to the verification page. The parameter name must stay the same as
 * the key the page reads, or its token would be undefined.
 */
import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { LoginStoreModule } from '@auth/login/store/login-store.module';
import { VerifyEmailPageComponent } from './verify-email-page/verify-email-page.component';

@NgModule({
  imports: [
    LoginStoreModule,
    RouterModule.forChild([{ path: ':verificationToken', component: VerifyEmailPageComponent }]),
  ],
})
export class VerifyEmailModule {}
