/*
 * Lists maps as buttons, with a thumbnail where there is an image and an icon where there is none.
 * A click emits the map's id, and the parent decides what happens next.
 */
import { Component, input, output } from '@angular/core';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { ImageDimensionsPipe } from '@ui/pipes/image-dimensions.pipe';
import { LocationMap } from '../map.models';

/**
 * Rows are tracked by id, so ids must be unique within the list. The thumbnail is hidden from
 * screen readers because the name follows as text and would be read twice.
 */
@Component({
  selector: 'ov-map-list',
  imports: [IconComponent, ImageDimensionsPipe],
  template: `
    <ul>
      @for (map of maps(); track map.id) {
        <li [attr.data-row]="map.id">
          <h2>
            <button type="button" [class]="'ov-map-list-item-' + map.id" (click)="viewMap.emit(map.id)">
              @if (map.image) {
                <img
                  aria-hidden="true"
                  loading="lazy"
                  [src]="map.image | imageDimensions: 56"
                  alt="{{ map.location_name }}"
                />
              } @else {
                <span class="badge"><ov-icon name="place" /></span>
              }
              <bdi>{{ map.location_name }}</bdi>
            </button>
          </h2>
        </li>
      }
    </ul>
  `,
  styleUrl: './map-list.component.scss',
})
export class MapListComponent {
  readonly maps = input.required<LocationMap[]>();
  readonly viewMap = output<number>();
}
