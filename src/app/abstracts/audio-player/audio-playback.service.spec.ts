/*
 * Tests how audio playback recovers from failures, using fake timers and a fake sound in place of
 * Howler. The service asks the faked factory for a sound, and each one it gets is added to a list,
 * so the length of that list counts the loading attempts and its last entry is the current sound.
 * The tests then trigger loads and errors by hand and move the clock to see what the service does
 * next.
 */
import { TestBed } from '@angular/core/testing';
import type { HowlOptions } from 'howler';
import { ToastService } from '@core/notifications/toast.service';
import { DeviceService } from '@core/services/device.service';
import { SoundFactoryService } from '@core/sound/sound-factory.service';
import { AudioPlaybackService, AudioPlayerErrorCode } from './audio-playback.service';

class FakeSound {
  at = 0;
  isOn = false;
  status = 'loading';

  constructor(readonly options: HowlOptions) {}

  /**
   * The status changes before the callback runs, so a handler that asks for the state already sees
   * a loaded sound.
   */
  arrive = () => ((this.status = 'loaded'), this.options.onload?.(0));
  fail = (code: number) => this.options.onloaderror?.(0, code);
  state = () => this.status;
  playing = () => this.isOn;
  duration = () => 75;
  /**
   * Reads and writes like Howler's: without an argument the default is the current position, so it
   * returns that unchanged.
   */
  seek = (to = this.at) => (this.at = to);
  play = () => ((this.isOn = true), this.options.onplay?.(0));
  pause = () => (this.isOn = false);
  unload = this.pause;
}

describe('AudioPlaybackService', () => {
  let sounds: FakeSound[];
  let playback: AudioPlaybackService;
  const error = vi.fn();
  const sound = () => sounds.at(-1)!;

  beforeEach(async () => {
    vi.useFakeTimers();
    error.mockClear();
    sounds = [];
    const createHowl = async (options: HowlOptions) => (sounds.push(new FakeSound(options)), sound());
    TestBed.configureTestingModule({
      providers: [
        AudioPlaybackService,
        { provide: SoundFactoryService, useValue: { createHowl } },
        { provide: ToastService, useValue: { error } },
        { provide: DeviceService, useValue: { isIosSafari: () => false } },
      ],
    });
    playback = TestBed.inject(AudioPlaybackService);
    playback.initialise('commentary');
    playback.preload();
    // Creating a sound is asynchronous; this lets the pending promises settle, so that the first
    // one exists when a test begins.
    await vi.advanceTimersByTimeAsync(0);
  });
  afterEach(() => vi.useRealTimers());

  it.each([
    ['network', AudioPlayerErrorCode.NetworkErrorInterupt, 0],
    ['decoding', AudioPlayerErrorCode.UnknownDecodingError, 5],
  ])('waits longer after each %s error, and gives up at the fifth', async (_, code, toasts) => {
    // One millisecond short of each wait the failed sound is still the current one. Four retries
    // after the first attempt make five sounds. Decoding errors show a toast each time, network
    // errors none.
    for (const wait of [500, 1000, 2000, 4000]) {
      const failed = sound();
      failed.fail(code);
      await vi.advanceTimersByTimeAsync(wait - 1);
      expect(sound()).toBe(failed);
      await vi.advanceTimersByTimeAsync(1);
      expect(playback.errorState()).toBe(false);
    }
    sound().fail(code);
    await vi.runAllTimersAsync();
    expect([playback.errorState(), sounds.length, error.mock.calls.length]).toEqual([true, 5, toasts]);
  });

  it('goes on after a reload only if it was playing, and where it was', async () => {
    const breakAndReload = async () => {
      sound().fail(AudioPlayerErrorCode.NetworkErrorInterupt);
      // Long enough for a first wait of 500 ms and for a second of 1000.
      await vi.advanceTimersByTimeAsync(1000);
      sound().arrive();
    };
    await breakAndReload();
    expect(sound().isOn).toBe(false);

    playback.play();
    // Set without a callback, so the service can learn of it only by asking the sound; the second
    // that follows gives it time to.
    sound().at = 31;
    await vi.advanceTimersByTimeAsync(1000);
    await breakAndReload();
    expect(sound()).toMatchObject({ isOn: true, at: 31 });

    // Zero has to count as a real position, not as a missing one.
    playback.playFrom(0);
    expect([sound().at, playback.position()]).toEqual([0, 0]);
  });

  it('stops at a file that is no sound, and tries anew when asked to', async () => {
    playback.play();
    sound().fail(AudioPlayerErrorCode.MediaNotSuitable);
    // A preload doesn't retry an unsuitable file, so there is still one sound; only the later
    // `play` creates another.
    playback.preload();
    await vi.runAllTimersAsync();
    expect(error).toHaveBeenCalledWith('AUDIO_PLAYER_ERROR');
    expect([playback.isPlaying(), playback.errorState(), sounds.length]).toEqual([false, false, 1]);

    playback.play();
    await vi.advanceTimersByTimeAsync(0);
    sound().arrive();
    expect(sound().isOn).toBe(true);
  });
});
