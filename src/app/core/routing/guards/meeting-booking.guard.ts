/*
 * Lets a route open only if the app has bookings enabled and the person has them both enabled and
 * allowed; `FeatureAccessService` evaluates this condition and redirects where it fails.
 */
import { inject, Injectable } from '@angular/core';
import { ActivatedRouteSnapshot, CanActivate, GuardResult } from '@angular/router';
import { Observable } from 'rxjs';
import { FeatureAccessService } from './feature-access.service';

@Injectable({ providedIn: 'root' })
export class MeetingBookingGuard implements CanActivate {
  private readonly access = inject(FeatureAccessService);

  canActivate(route: ActivatedRouteSnapshot): Observable<GuardResult> {
    return this.access.check(
      route,
      (person, app) =>
        app.mbookings_enabled && person.meeting_booking_enabled && person.meeting_booking_allowed,
    );
  }
}
