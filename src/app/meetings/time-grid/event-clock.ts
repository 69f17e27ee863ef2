import { computed, inject, Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { SelectedTimezoneService } from '@core/i18n/selected-timezone.service';
import { getTimezoneLabel } from '@core/i18n/timezone-offset';
import { atTime } from './times-of-day';

/** The event's zone with its short name, on a day on which its clocks differ from the device's. */
export function injectEventClock(date: () => string): Signal<{ zone: string; label: string } | undefined> {
  const timezones = inject(SelectedTimezoneService);
  const eventTimezone = toSignal(timezones.eventTimezone$);
  return computed(() => {
    const zone = eventTimezone();
    const noon = atTime(date(), '12:00').toJSDate();
    return zone && timezones.differAt(noon)
      ? { zone, label: getTimezoneLabel(navigator.language, zone, noon) }
      : undefined;
  });
}
