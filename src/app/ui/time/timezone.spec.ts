/*
 * Tests the pipe, the tooltip and the timezone service together, with a device in Abidjan and an
 * event whose zone the test chooses. openEventIn sets up the store with that zone and returns the
 * service, so it has to run before a component is created. Today is fixed in January, when London
 * and Abidjan show the same time.
 */
import { Component, input } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { MockStore, provideMockStore } from '@ngrx/store/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { SelectedTimezoneService } from '@core/i18n/selected-timezone.service';
import { TimezoneMode } from '@core/i18n/timezone-mode';
import { AuthenticationActions } from '@core/login/store/authentication.actions';
import { ToastService } from '@core/notifications/toast.service';
import { selectAppSettings } from '@core/store/app-core.reducer';
import { AppSettings } from '@core/store/app-settings.models';
import { currentValue } from '@core/store/current-value';
import { TimezoneModule } from './timezone.module';

/**
 * Puts the pipe and the tooltip side by side as a page would, so that one text holds both the hour
 * and the label.
 */
@Component({
  imports: [TimezoneModule],
  template: `{{ time() | localisedTimezone: { hour: '2-digit', hourCycle: 'h23' }
    }}<ov-timezone-tooltip [time]="time()" />`,
})
class SessionTimeComponent {
  readonly time = input.required<string>();
}

describe('time zones', () => {
  const notify = vi.fn();

  function openEventIn(timezone: string): SelectedTimezoneService {
    TestBed.configureTestingModule({
      providers: [
        provideMockStore({
          selectors: [{ selector: selectAppSettings, value: { timezone } as AppSettings }],
        }),
        provideTranslateService(),
        { provide: ToastService, useValue: { notify } },
      ],
    });
    return TestBed.inject(SelectedTimezoneService);
  }

  beforeEach(() => {
    // Only Date is faked. Timers stay real, so that waiting for the fixture to become stable isn't
    // held up.
    vi.useFakeTimers({ toFake: ['Date'], now: new Date('2030-01-15T12:00:00Z') });
    // The real options are read before the spy replaces the method; just the zone in them is
    // changed.
    const device = { ...new Intl.DateTimeFormat().resolvedOptions(), timeZone: 'Africa/Abidjan' };
    vi.spyOn(Intl.DateTimeFormat.prototype, 'resolvedOptions').mockReturnValue(device);
  });

  afterEach(() => {
    vi.useRealTimers();
    vi.restoreAllMocks();
  });

  // Abidjan keeps to GMT all the year, London only in winter.
  it.each([
    { mode: TimezoneMode.Event, time: '2030-01-20T12:00:00Z', shown: '12' },
    { mode: TimezoneMode.Event, time: '2030-07-20T12:00:00Z', shown: '13 (GMT+1)' },
    { mode: TimezoneMode.Local, time: '2030-07-20T12:00:00Z', shown: '12 (GMT)' },
  ])('shows $time by the $mode clock as $shown, though both agree today', async ({ mode, time, shown }) => {
    const timezones = openEventIn('Europe/London');
    const fixture = TestBed.createComponent(SessionTimeComponent);
    fixture.componentRef.setInput('time', time);
    await fixture.whenStable();

    // The mode is set after the first rendering, so the test also shows that an already rendered
    // time follows the switch although its input stays the same.
    timezones.setInitialTimezone(mode);
    await fixture.whenStable();

    expect(fixture.nativeElement.textContent.trim()).toBe(shown);
  });

  // Kolkata is five and a half hours ahead of the device, so the half must not be rounded away.
  // London is at 0 in January and counts as not differing.
  it.each([
    ['Asia/Kolkata', 5.5, true],
    ['Europe/London', 0, false],
  ])('counts the hours to %s', (timezone, hours, differ) => {
    const { eventTimezoneOffsetHours$, eventAndLocalTimezonesDiffer$ } = openEventIn(timezone);
    expect(currentValue(eventTimezoneOffsetHours$)).toBe(hours);
    expect(currentValue(eventAndLocalTimezonesDiffer$)).toBe(differ);
  });

  it('tells the zones apart on the day when the clocks of one of them change', () => {
    const timezones = openEventIn('Europe/London');
    // London's clocks go forward on 31 March 2030 at 01:00 UTC. At midnight UTC, the moment passed
    // in, both zones still agree, so the answer true depends on looking at the whole day.
    const days = ['2030-03-30', '2030-03-31'].map((day) => timezones.differOn(Date.parse(day)));
    expect(days).toEqual([false, true]);
  });

  it('saves a switch and names the zone that now holds', () => {
    const timezones = openEventIn('America/New_York');
    const dispatch = vi.spyOn(TestBed.inject(MockStore), 'dispatch');

    timezones.setTimezone(TimezoneMode.Event);

    const patch = { timezone_preference: TimezoneMode.Event };
    // Comparing the complete list of calls also proves that the switch is saved once, and below
    // that a single toast is shown.
    expect(dispatch.mock.calls).toEqual([[AuthenticationActions.patchAuthenticatedPerson({ patch })]]);
    expect(notify.mock.calls).toEqual([
      [
        'TIMEZONE_TOAST_EVENT',
        { title: 'TIMEZONE_TOAST_TITLE', translateParams: { timezone: 'America/New_York' } },
      ],
    ]);
  });
});
