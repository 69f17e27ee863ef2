/*
 * Shows a place icon and a chip for each location. A chip is a button if clicks are on and the
 * location is of a kind that a map can show, otherwise plain text. A click passes the location on
 * to the location service, which chooses the route.
 */
import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { MapElementEnum } from '@core/api-model/map.enums';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { getLocationKind, LocationReference, LocationService } from '../location.service';

type NamedLocation = LocationReference & { location_name: string };

/** Where something takes place or stands. */
@Component({
  selector: 'ov-location-chips',
  imports: [IconComponent, TranslatePipe],
  template: `
    <ov-icon name="place" />
    @for (location of locations(); track location.id) {
      @if (clickable() && isOnMap(location)) {
        <button type="button" class="chip" (click)="openLocation(location)">
          <span class="ov-visually-hidden">{{ 'LOCATION_CHIP_ARIA_LABEL' | translate }}&ngsp;</span
          >{{ location.location_name }}
        </button>
      } @else {
        <span class="chip">{{ location.location_name }}</span>
      }
    }
  `,
  styleUrl: './location-chips.component.scss',
  host: { '[class.clickable]': 'clickable()' },
})
export class LocationChipsComponent {
  private readonly locationService = inject(LocationService);

  readonly locations = input.required<readonly NamedLocation[]>();
  /** Off where a click on the chips means what lies around them. */
  readonly clickable = input(true);

  /**
   * Accepts the kinds for which the service's `openLocation` has a branch, so the two must change
   * together. A location with neither `model_type` nor `resourcetype` has no kind and becomes
   * plain text.
   */
  protected isOnMap(location: NamedLocation): boolean {
    const kind = getLocationKind(location);
    return kind === MapElementEnum.locationMap || kind === MapElementEnum.pindrop;
  }

  protected openLocation(location: NamedLocation): void {
    this.locationService.openLocation(location);
  }
}
