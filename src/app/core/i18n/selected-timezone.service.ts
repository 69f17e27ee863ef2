import { computed, DOCUMENT, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { BehaviorSubject, combineLatest, distinctUntilChanged, filter, fromEvent, map, take } from 'rxjs';
import { AuthenticationActions } from '@core/login/store/authentication.actions';
import { ToastService } from '@core/notifications/toast.service';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { AppSettings } from '@core/store/app-settings.models';
import { TimezoneMode } from './timezone-mode';
import { getTimezoneOffset, readTimezone } from './timezone-offset';

const LAST_MOMENT_OF_DAY = 24 * 60 * 60 * 1000 - 1;

const getEventTimezone = (settings?: AppSettings): string | undefined =>
  settings && readTimezone(settings.timezone);

/** Whether times are shown as clocks at the event show them, or as the device's own clock does. */
@Injectable({ providedIn: 'root' })
export class SelectedTimezoneService {
  private readonly appCore = inject(AppCoreFacadeService);
  private readonly toasts = inject(ToastService);

  private readonly mode = new BehaviorSubject<TimezoneMode>(TimezoneMode.Local);

  readonly currentTimezoneDisplay$ = this.mode.asObservable();

  readonly eventTimezone$ = this.appCore.getAppSettings().pipe(map(getEventTimezone), distinctUntilChanged());

  /** Counts how often the page has come back into sight: the device may have travelled meanwhile. */
  private readonly returns = new BehaviorSubject(0);
  private readonly returnCount = toSignal(this.returns);
  private readonly settings = toSignal(this.appCore.getAppSettings());
  private readonly eventTimezone = computed(() => getEventTimezone(this.settings()));
  readonly currentTimezoneDisplay = toSignal(this.currentTimezoneDisplay$, { requireSync: true });

  /** Found out on first use: it makes the browser load all that it knows of calendars, which takes long. */
  readonly localTimezone = computed(() => {
    this.returnCount();
    return new Intl.DateTimeFormat().resolvedOptions().timeZone;
  });

  /** The zone to write times in, and in which days begin. */
  readonly chosenTimezone = computed(
    () =>
      (this.currentTimezoneDisplay() !== TimezoneMode.Local && this.eventTimezone()) || this.localTimezone(),
  );

  /** The same as a stream, from the moment when the event's zone is known. */
  readonly activeTimezone$ = combineLatest([
    this.eventTimezone$.pipe(filter(Boolean)),
    this.mode,
    this.returns,
  ]).pipe(
    map(() => this.chosenTimezone()),
    distinctUntilChanged(),
  );

  /** How far clocks at the event are ahead of the device's at present. For another moment ask `differAt`. */
  readonly eventTimezoneOffsetHours$ = combineLatest([
    this.eventTimezone$.pipe(filter(Boolean)),
    this.returns,
  ]).pipe(
    map(([timezone]) => this.getMinutesAhead(timezone, new Date()) / 60),
    distinctUntilChanged(),
  );
  readonly eventAndLocalTimezonesDiffer$ = this.eventTimezoneOffsetHours$.pipe(
    map(Boolean),
    distinctUntilChanged(),
  );

  constructor() {
    fromEvent(inject(DOCUMENT), 'visibilitychange')
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.returns.next(this.returns.value + 1));
  }

  /** Takes over the choice that a person has saved. */
  setInitialTimezone(mode: TimezoneMode): void {
    this.mode.next(mode);
  }

  /** The person's own switch: saved with their profile, and told in a toast. */
  setTimezone(mode: TimezoneMode): void {
    this.mode.next(mode);
    this.appCore.dispatch(
      AuthenticationActions.patchAuthenticatedPerson({ patch: { timezone_preference: mode } }),
    );
    this.activeTimezone$.pipe(take(1)).subscribe((timezone) =>
      this.toasts.notify(mode === TimezoneMode.Event ? 'TIMEZONE_TOAST_EVENT' : 'TIMEZONE_TOAST_LOCAL', {
        title: 'TIMEZONE_TOAST_TITLE',
        translateParams: { timezone },
      }),
    );
  }

  /** Whether clocks at the event show another hour than the device's at that moment. */
  differAt(moment: Date): boolean {
    const eventTimezone = this.eventTimezone();
    return !!eventTimezone && this.getMinutesAhead(eventTimezone, moment) !== 0;
  }

  /** Whether they do at any time of the day that begins at that midnight: clocks may change during it. */
  differOn(midnight: number): boolean {
    return this.differAt(new Date(midnight)) || this.differAt(new Date(midnight + LAST_MOMENT_OF_DAY));
  }

  private getMinutesAhead(eventTimezone: string, moment: Date): number {
    return getTimezoneOffset(eventTimezone, moment) - getTimezoneOffset(this.localTimezone(), moment);
  }
}
