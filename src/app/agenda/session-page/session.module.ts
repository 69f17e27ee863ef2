/*
 * Routes a bare session id through the guard; the empty `children` satisfy the router, which
 * rejects a route without any target.
 */
import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { SessionRedirectGuard } from './session-redirect.guard';

@NgModule({
  // The guard always sends elsewhere.
  imports: [
    RouterModule.forChild([{ path: ':sessionId', canActivate: [SessionRedirectGuard], children: [] }]),
  ],
})
export class SessionModule {}
