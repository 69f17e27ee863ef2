/*
 * Opens the password reset page at the module's empty path and imports the login store module
 * along with it.
 */
import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { LoginStoreModule } from '@auth/login/store/login-store.module';
import { PasswordResetPageComponent } from './password-reset-page/password-reset-page.component';

@NgModule({
  imports: [LoginStoreModule, RouterModule.forChild([{ path: '', component: PasswordResetPageComponent }])],
})
export class PasswordResetModule {}
