/*
 * Plays the alert sound at a fixed volume if the current person's setting allows it. The player is
 * loaded only when a sound is due, and a failure to load or play it is swallowed.
 */
import { inject, Injectable, Injector } from '@angular/core';
import { NotificationPreferenceEnum } from '@core/api-model/person.enums';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { currentValue } from '@core/store/current-value';
import { SoundName } from './sound-name';

const VOLUME = 0.2;

/** The sound of toasts and popups, for everybody who hasn't turned it off. */
@Injectable({ providedIn: 'root' })
export class AlertSoundService {
  private readonly authentication = inject(AuthenticationFacadeService);
  private readonly injector = inject(Injector);

  async play(): Promise<void> {
    const person = currentValue(this.authentication.getAuthenticatedPerson());
    const preference = person?.in_app_notification_preference;
    // With nobody logged in the sound plays; a person without a stored preference hears nothing.
    if (person && preference !== NotificationPreferenceEnum.soundNotifications) return;
    try {
      const { SoundService } = await import('./sound.service');
      await this.injector.get(SoundService).play(SoundName.incomingAlert, VOLUME);
    } catch {
      // What it announces shows all the same.
    }
  }
}
