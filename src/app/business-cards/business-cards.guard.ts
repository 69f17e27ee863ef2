/*
 * Leaves the decision on a route to the shared access check and supplies the condition: business
 * cards must be enabled for the person, who must also be allowed to exchange them.
 */
import { inject, Injectable } from '@angular/core';
import { ActivatedRouteSnapshot, CanActivate, GuardResult } from '@angular/router';
import { Observable } from 'rxjs';
import { FeatureAccessService } from '@core/routing/guards/feature-access.service';

@Injectable({ providedIn: 'root' })
export class BusinessCardsGuard implements CanActivate {
  private readonly access = inject(FeatureAccessService);

  canActivate(route: ActivatedRouteSnapshot): Observable<GuardResult> {
    return this.access.check(
      route,
      (person) => person.business_cards_enabled && person.can_exchange_business_cards,
    );
  }
}
