/*
 * Loads the login page's state and effects together with its route, which sits at the empty child
 * path.
 */
import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { LoginPageComponent } from './login-page/login-page.component';
import { LoginStoreModule } from './store/login-store.module';

@NgModule({
  imports: [LoginStoreModule, RouterModule.forChild([{ path: '', component: LoginPageComponent }])],
})
export class LoginModule {}
