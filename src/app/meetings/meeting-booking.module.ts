/*
 * Ties the booking page to its part of the store: loading this module registers the page's route,
 * the feature's reducer and its effects together. The empty path leaves the address to the parent
 * route, and the forFeature calls rely on the root store and root effects being set up already.
 */
import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { EffectsModule } from '@ngrx/effects';
import { StoreModule } from '@ngrx/store';
import { MeetingBookingPageComponent } from './meeting-booking-page/meeting-booking-page.component';
import { MeetingAvailabilityEffects } from './store/meeting-availability.effects';
import { MeetingBookingEffects } from './store/meeting-booking.effects';
import { meetingBookingFeature } from './store/meeting-booking.reducer';
import { MeetingChangeEffects } from './store/meeting-change.effects';

@NgModule({
  imports: [
    RouterModule.forChild([{ path: '', component: MeetingBookingPageComponent }]),
    StoreModule.forFeature(meetingBookingFeature),
    EffectsModule.forFeature([MeetingBookingEffects, MeetingChangeEffects, MeetingAvailabilityEffects]),
  ],
})
export class MeetingBookingModule {}
