import { NgModule } from '@angular/core';
import { LocalisedTimezonePipe } from './localised-timezone.pipe';
import { TimezoneTooltipComponent } from './timezone-tooltip.component';

/** A time in the chosen zone, and the hint beside it that names the zone. */
@NgModule({
  imports: [LocalisedTimezonePipe, TimezoneTooltipComponent],
  exports: [LocalisedTimezonePipe, TimezoneTooltipComponent],
})
export class TimezoneModule {}
