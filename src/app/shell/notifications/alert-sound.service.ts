/*
 * Plays the sound of an incoming alert if the person's preference, read anew at each call, allows
 * it. The sound code is imported only then, which is why its service comes from the injector and
 * not from a field.
 */
import { inject, Injectable, Injector } from '@angular/core';
import { AuthenticationFacadeService } from '@auth/store/authentication-facade.service';
import { NotificationPreferenceEnum } from '@core/api-model/person.enums';
import { currentValue } from '@core/store/current-value';
import { SoundName } from '@ui/media/sound-name';

const VOLUME = 0.2;

/** The sound of toasts and popups, for everybody who hasn't turned it off. */
@Injectable({ providedIn: 'root' })
export class AlertSoundService {
  private readonly authentication = inject(AuthenticationFacadeService);
  private readonly injector = inject(Injector);

  async play(): Promise<void> {
    const person = currentValue(this.authentication.getAuthenticatedPerson());
    const preference = person?.in_app_notification_preference;
    // With nobody signed in the sound plays. A person without any preference hears nothing, since
    // undefined differs from `soundNotifications` too.
    if (person && preference !== NotificationPreferenceEnum.soundNotifications) return;
    try {
      const { SoundService } = await import('@ui/media/sound.service');
      await this.injector.get(SoundService).play(SoundName.incomingAlert, VOLUME);
    } catch {
      // What it announces shows all the same.
    }
  }
}
