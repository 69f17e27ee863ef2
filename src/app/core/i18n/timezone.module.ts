import { LocalisedTimezonePipe } from './localised-timezone.pipe';
import { TimezoneTooltipComponent } from './timezone-tooltip.component';

/** What shows times in the chosen zone, for a component's `imports`. */
export const TimezoneModule = [LocalisedTimezonePipe, TimezoneTooltipComponent] as const;
