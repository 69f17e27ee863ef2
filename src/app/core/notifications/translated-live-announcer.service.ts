import { AriaLivePoliteness, LiveAnnouncer } from '@angular/cdk/a11y';
import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';

const DURATION = 6000;

export interface AnnouncementOptions {
  translateParams?: Record<string, unknown>;
  politeness?: AriaLivePoliteness;
}

/** Lets screen readers say a text that isn't on screen. */
@Injectable({ providedIn: 'root' })
export class TranslatedLiveAnnouncerService {
  private readonly announcer = inject(LiveAnnouncer);
  private readonly translate = inject(TranslateService);
  private latest = '';

  async announce(key: string, { translateParams, politeness }: AnnouncementOptions = {}): Promise<void> {
    const text: string = await firstValueFrom(this.translate.get(key, translateParams));
    // Browsers don't notice a text that goes and comes back at once: the same one again differs by a space.
    this.latest = text === this.latest ? `${text}\u00a0` : text;
    await this.announcer.announce(this.latest, politeness, DURATION);
  }
}
