import { Injectable } from '@angular/core';
import type { Howl, HowlOptions } from 'howler';

/** Makes players of sound files. Their library is loaded with the first one. */
@Injectable({ providedIn: 'root' })
export class SoundFactoryService {
  async createHowl(options: HowlOptions): Promise<Howl> {
    const { default: howler } = await import('howler');
    return new howler.Howl(options);
  }
}
