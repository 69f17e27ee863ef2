/*
 * Sets the countdown's target against a stopped clock and reads the day, hour, minute and second
 * counts from the page; an empty list means that nothing is shown.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { of } from 'rxjs';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { CountdownTimerComponent } from './countdown-timer.component';

describe('CountdownTimerComponent', () => {
  const now = Date.parse('2030-05-01T10:00:00Z');
  const getAppSettings = () => of({ start: '2030-05-03T10:00:00Z' });

  beforeEach(() => {
    vi.useFakeTimers({ now });
    TestBed.configureTestingModule({
      providers: [provideTranslateService(), { provide: AppCoreFacadeService, useValue: { getAppSettings } }],
    });
  });
  afterEach(() => void vi.useRealTimers());

  // Seconds are rounded up but minutes down, so 59,500 ms gives 0 minutes and 60 seconds. An
  // unreadable target never starts a timer, and the initial 0 hides the counts.
  it.each([
    ['the last part of a minute', `${now + 59_500}`, [0, 0, 0, 60]],
    ['a whole minute', `${now + 60_000}`, [0, 0, 1, 0]],
    ['the last moment', `${now + 1}`, [0, 0, 0, 1]],
    ['a moment that has come', `${now}`, []],
    ['a date', '2030-05-02T10:00:00Z', [1, 0, 0, 0]],
    ['no target, for the start of the event', undefined, [2, 0, 0, 0]],
    ['a target that cannot be read', 'tomorrow', []],
  ])('counts down to %s', (_, target, counts) => {
    const fixture = TestBed.createComponent(CountdownTimerComponent);
    fixture.componentRef.setInput('target', target);
    fixture.detectChanges();
    // The first detectChanges starts the timer, and this fires its first tick. Moving on by even 1
    // ms would end "the last moment".
    vi.advanceTimersByTime(0);
    fixture.detectChanges();

    const shown = [...fixture.nativeElement.querySelectorAll('dd')].map(({ textContent }) =>
      Number(textContent),
    );
    expect(shown).toEqual(counts);
  });
});
