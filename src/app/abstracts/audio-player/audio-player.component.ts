/*
 * Puts controls over an AudioPlaybackService that belongs to this player alone. Its signals come
 * out here as clock texts and a percentage, and the slider's percentages go back in as seconds.
 * The component holds no playing state itself: pressing, seeking and volume call the service, and
 * the view follows its signals. The source has to be handed over before the first loading.
 */
import { Component, computed, effect, inject, input, OnInit, untracked } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonPopover } from '@ionic/angular/ion-popover';
import { IonRange } from '@ionic/angular/ion-range';
import type { RangeCustomEvent } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { IconButtonComponent } from '@ui/frame/icon-button/icon-button.component';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { quietenSlider } from '@ui/media/quieten-slider';
import { DurationPipe } from '@ui/pipes/duration.pipe';
import { AudioPlaybackService } from './audio-playback.service';

const HOUR = 3600;
/** In seconds. The sound plays on after each step: going back by one second would lead nowhere. */
const KEY_STEP = 5;

function formatDuration(seconds: number): string {
  // Rounded before the form is chosen: 3599.6 seconds become 3600 and so get the form with hours.
  const whole = Math.round(seconds);
  return new DurationPipe().transform(whole, whole < HOUR ? 'mm:ss' : 'hh:mm:ss');
}

@Component({
  selector: 'ov-audio-player',
  imports: [IconButtonComponent, IconComponent, IonButton, IonPopover, IonRange, TranslatePipe],
  providers: [AudioPlaybackService],
  templateUrl: './audio-player.component.html',
  styleUrl: './audio-player.component.scss',
})
export class AudioPlayerComponent implements OnInit {
  protected readonly playback = inject(AudioPlaybackService);

  readonly audioSource = input.required<string>();
  /** A translation key. */
  readonly label = input<string>();
  /** Until then the sound is fetched only to be played. */
  readonly mayPreload = input(true);

  protected readonly isAvailable = computed(() => this.playback.duration() > 0);
  protected readonly totalTime = computed(() => formatDuration(this.playback.duration()));
  protected readonly currentTime = computed(() => formatDuration(this.playback.position()));
  /** In per cent. */
  protected readonly progress = computed(
    () => (this.playback.position() / this.playback.duration()) * 100 || 0,
  );

  constructor() {
    // Preloading reads the volume signal on its way. Untracked, the effect depends on mayPreload
    // alone.
    effect(() => {
      if (this.mayPreload()) untracked(() => this.playback.preload());
    });
  }

  ngOnInit(): void {
    // A required input can't be read in the constructor yet.
    this.playback.initialise(this.audioSource());
  }

  protected readonly formatTimeStamp = (percent: number): string =>
    formatDuration(this.positionFromPercent(percent));

  protected playPause(): void {
    if (this.playback.isPlaying()) this.playback.pause();
    else this.playback.play();
  }

  protected enterSlider(slider: HTMLIonRangeElement): void {
    const knob = slider.shadowRoot!.activeElement as HTMLElement;
    // The range counts in per cent, so five seconds are converted: in a sound of 200 seconds they
    // are a step of 2.5. A knob without visible focus moves by whole per cents.
    slider.step = knob.matches(':focus-visible') ? (KEY_STEP / this.playback.duration()) * 100 : 1;
    quietenSlider(knob);
    this.tellTime(slider);
  }

  protected seekProgressDrop({ detail, target }: RangeCustomEvent): void {
    // Playing starts from here even if the sound was paused before.
    this.playback.playFrom(this.positionFromPercent(Number(detail.value)));
    this.tellTime(target);
  }

  protected updateVolume({ value }: { value: unknown }): void {
    this.playback.setVolume(Number(value));
  }

  /** To who is at the slider. It would say a percentage itself. */
  private tellTime(slider: HTMLElement): void {
    const knob = slider.shadowRoot!.activeElement;
    if (!knob) return;
    // Set by hand after the slider's own value, as it concerns only a knob that has the focus.
    knob.ariaValueNow = String(this.progress());
    knob.ariaValueText = this.currentTime();
  }

  private positionFromPercent(percent: number): number {
    // Whole seconds: 33 per cent of 200 seconds give 66, and 2.5 per cent of 90 give 2.
    return Math.round((this.playback.duration() * percent) / 100);
  }
}
