/*
 * Gives other features the booking rules of the open app without showing them the shape of the
 * store. Reading sends no request; the streams follow whatever the state holds.
 */
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { map, Observable } from 'rxjs';
import { MeetingBookingConfig } from './global-settings.models';
import { globalSettingsFeature } from './global-settings.reducer';

@Injectable({ providedIn: 'root' })
export class GlobalSettingsFacadeService {
  private readonly store = inject(Store);

  /** Nothing until it is loaded, which happens for people who can book meetings. */
  getMeetingConfig(): Observable<MeetingBookingConfig | undefined> {
    return this.store.select(globalSettingsFeature.selectMeetingBookingConfig);
  }

  /**
   * `undefined` means that the rules aren't loaded, `false` that they forbid such meetings.
   */
  getCanCreateDelegateMeetings(): Observable<boolean | undefined> {
    return this.getMeetingConfig().pipe(map((config) => config?.delegate_to_delegate));
  }

  getCanCreateExhibitorMeetings(): Observable<boolean | undefined> {
    return this.getMeetingConfig().pipe(map((config) => config?.delegate_to_exhibitor));
  }
}
