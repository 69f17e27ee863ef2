import { inject, Injectable } from '@angular/core';
import type { Howl } from 'howler';
import { SoundFactoryService } from './sound-factory.service';
import { SoundName } from './sound-name';

/** The client's alert sounds. Each has one player, so that a sound never overlaps itself in another volume. */
@Injectable({ providedIn: 'root' })
export class SoundService {
  private readonly factory = inject(SoundFactoryService);
  private readonly players = new Map<SoundName, Promise<Howl>>();

  /** `volume` lies between 0 and 1. */
  async get(name: SoundName, volume: number): Promise<Howl> {
    const player = await (this.players.get(name) ?? this.create(name));
    player.volume(volume);
    return player;
  }

  async play(name: SoundName, volume: number): Promise<Howl> {
    const player = await this.get(name, volume);
    player.play();
    return player;
  }

  async stop(name: SoundName, volume: number): Promise<Howl> {
    const player = await this.get(name, volume);
    player.stop();
    return player;
  }

  private create(name: SoundName): Promise<Howl> {
    const player = this.factory.createHowl({ src: [`assets/sounds/${name}.mp3`] });
    this.players.set(name, player);
    // The next call tries again.
    player.catch(() => this.players.delete(name));
    return player;
  }
}
