import { Component, computed, inject, input } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { EMPTY, map, switchMap, takeWhile, timer } from 'rxjs';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';

const SECOND = 1000;
const MINUTE = 60 * SECOND;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;

/** Counts down to a moment, by default to the event's start, and disappears for good when it has come. */
@Component({
  selector: 'ov-countdown-timer',
  imports: [TranslatePipe],
  templateUrl: './countdown-timer.component.html',
  styleUrl: './countdown-timer.component.scss',
})
export class CountdownTimerComponent {
  /** A date and time, or milliseconds since the epoch. */
  readonly target = input<string>();
  /** A translation key, or a text that is shown as it stands. */
  readonly title = input<string>();

  private readonly app = toSignal(inject(AppCoreFacadeService).getAppSettings());
  private readonly targetTime = computed(() => parseTime(this.target() || this.app()?.start || ''));

  private readonly remaining = toSignal(
    toObservable(this.targetTime).pipe(
      switchMap((time) => (Number.isNaN(time) ? EMPTY : timer(0, SECOND).pipe(map(() => time - Date.now())))),
      takeWhile((remaining) => remaining > 0, true),
    ),
    { initialValue: 0 },
  );

  protected readonly units = computed(() => {
    const remaining = this.remaining();
    if (remaining <= 0) return undefined;
    return [
      { label: 'HTML_COUNTDOWN_DAYS', count: Math.floor(remaining / DAY) },
      { label: 'HTML_COUNTDOWN_HOURS', count: Math.floor((remaining % DAY) / HOUR) },
      { label: 'HTML_COUNTDOWN_MINUTES', count: Math.floor((remaining % HOUR) / MINUTE) },
      // Rounded up, so that the last second shows 1.
      { label: 'HTML_COUNTDOWN_SECONDS', count: Math.ceil((remaining % MINUTE) / SECOND) },
    ];
  });
}

function parseTime(text: string): number {
  const time = text.trim() ? Number(text) : NaN;
  return Number.isNaN(time) ? Date.parse(text) : Math.trunc(time);
}
