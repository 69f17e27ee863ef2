import { inject, Injectable } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { BehaviorSubject, combineLatest, distinctUntilChanged, filter, map, take } from 'rxjs';
import { AuthenticationActions } from '@auth/store/authentication.actions';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { ToastService } from '@ui/frame/toast.service';
import { TimezoneMode } from './timezone-mode';
import { getTimezoneOffset } from './timezone-offset';

/** Whether times are shown as clocks at the event show them, or as the device's own clock does. */
@Injectable({ providedIn: 'root' })
export class SelectedTimezoneService {
  private readonly appCore = inject(AppCoreFacadeService);
  private readonly toasts = inject(ToastService);

  private readonly mode = new BehaviorSubject<TimezoneMode>(TimezoneMode.Local);

  readonly currentTimezoneDisplay$ = this.mode.asObservable();

  readonly eventTimezone$ = this.appCore.getAppSettings().pipe(
    map((settings) => settings?.timezone || undefined),
    distinctUntilChanged(),
  );

  /** How far the event's clocks are ahead of the device's now. */
  readonly eventTimezoneOffsetHours$ = this.eventTimezone$.pipe(
    filter((timezone) => timezone !== undefined),
    map((timezone) => this.getLead(timezone, new Date()) / 60),
  );

  /** Now. A clock change may make it otherwise for a time that is shown: ask `differAt`. */
  readonly eventAndLocalTimezonesDiffer$ = this.eventTimezoneOffsetHours$.pipe(map((hours) => hours !== 0));

  readonly activeTimezone$ = combineLatest([
    this.eventTimezone$,
    this.currentTimezoneDisplay$,
    this.eventAndLocalTimezonesDiffer$,
  ]).pipe(
    map(([timezone, mode, differ]) =>
      timezone && mode !== TimezoneMode.Local && differ ? timezone : this.localTimezone,
    ),
    distinctUntilChanged(),
  );

  private deviceTimezone?: string;
  private readonly eventTimezone = toSignal(this.eventTimezone$);
  readonly currentTimezoneDisplay = toSignal(this.currentTimezoneDisplay$, { requireSync: true });

  /** Found out on first use: it makes the browser load all that it knows of calendars, which takes long. */
  get localTimezone(): string {
    return (this.deviceTimezone ??= new Intl.DateTimeFormat().resolvedOptions().timeZone);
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

  /** The zone to write times in. */
  chosenTimezone(): string {
    const eventTimezone = this.eventTimezone();
    return eventTimezone && this.currentTimezoneDisplay() !== TimezoneMode.Local
      ? eventTimezone
      : this.localTimezone;
  }

  /** Whether clocks at the event show another hour than the device's at that moment. */
  differAt(moment: Date): boolean {
    const eventTimezone = this.eventTimezone();
    return !!eventTimezone && this.getLead(eventTimezone, moment) !== 0;
  }

  private getLead(timezone: string, moment: Date): number {
    return getTimezoneOffset(timezone, moment) - getTimezoneOffset(this.localTimezone, moment);
  }
}
