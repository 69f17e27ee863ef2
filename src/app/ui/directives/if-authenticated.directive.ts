/*
 * Creates the element's view when the sign-in state turns true and destroys it when it turns
 * false. Repeated values are dropped, as a second true would add a second copy.
 */
import { Directive, inject, TemplateRef, ViewContainerRef } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { distinctUntilChanged } from 'rxjs';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';

/** Shows its element while somebody is signed in. */
@Directive({ selector: '[ovIfAuthenticated]' })
export class IfAuthenticatedDirective {
  constructor() {
    const template = inject(TemplateRef);
    const container = inject(ViewContainerRef);
    inject(AuthenticationFacadeService)
      .isAuthenticated()
      .pipe(distinctUntilChanged(), takeUntilDestroyed())
      .subscribe((isAuthenticated) => {
        // The view is made in a subscription, so it is marked for checking to get drawn under an
        // `OnPush` parent too.
        if (isAuthenticated) container.createEmbeddedView(template).markForCheck();
        else container.clear();
      });
  }
}
