import { computed, inject, Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Breakpoints, BreakpointService } from '@core/services/breakpoint.service';
import { DeviceService } from '@core/services/device.service';

/** An open keyboard makes the viewport of an upright phone wider than high, but never this wide. */
const LANDSCAPE = '(orientation: landscape) and (min-aspect-ratio: 13/9)';

/** How much room a page has: enough for a column beside its content, or that of a phone lying on its side. */
export function injectPageArrangement(): {
  isLarge: Signal<boolean | undefined>;
  isMobileLandscape: Signal<boolean>;
} {
  const breakpoints = inject(BreakpointService);
  const device = inject(DeviceService);
  const isLarge = toSignal(breakpoints.is(({ width }) => width >= Breakpoints.Large));
  const isLandscape = toSignal(breakpoints.matches(LANDSCAPE));
  return { isLarge, isMobileLandscape: computed(() => !isLarge() && !!isLandscape() && device.isMobile()) };
}
