/*
 * Opens a route only to people who may book meetings, and prepares the sidebar's state once access
 * is granted.
 */
import { inject, Injectable } from '@angular/core';
import { ActivatedRouteSnapshot, CanActivate, GuardResult } from '@angular/router';
import { Store } from '@ngrx/store';
import { Observable, tap } from 'rxjs';
import { FeatureAccessService } from '@core/routing/guards/feature-access.service';
import { initialiseSidebar } from './store/initialise-sidebar.action';

@Injectable({ providedIn: 'root' })
export class MeetingBookingGuard implements CanActivate {
  private readonly access = inject(FeatureAccessService);
  private readonly store = inject(Store);

  canActivate(route: ActivatedRouteSnapshot): Observable<GuardResult> {
    // A guard's result may also be a redirect, which is an object and thus truthy. Comparing with
    // true keeps the sidebar from being initialised for somebody who is sent elsewhere.
    return this.access
      .check(
        route,
        (person, app) =>
          app.mbookings_enabled && person.meeting_booking_enabled && person.meeting_booking_allowed,
      )
      .pipe(tap((result) => result === true && this.store.dispatch(initialiseSidebar())));
  }
}
