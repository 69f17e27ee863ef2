import { Component, input, output } from '@angular/core';
import { IonCard } from '@ionic/angular/ion-card';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { ImageDimensionsPipe } from '@ui/pipes/image-dimensions.pipe';
import { LocationMap } from '../map.models';

@Component({
  selector: 'ov-map-list',
  imports: [IconComponent, ImageDimensionsPipe, IonCard, IonItem, IonLabel],
  template: `
    @for (map of maps(); track map.id) {
      <ion-card role="listitem">
        <ion-item button lines="none" [class]="'ov-map-list-item-' + map.id" (click)="viewMap.emit(map.id)">
          <span slot="start" class="picture" aria-hidden="true">
            @if (map.image) {
              <img loading="lazy" [src]="map.image | imageDimensions: 56" [alt]="map.location_name" />
            } @else {
              <ov-icon name="place" />
            }
          </span>
          <ion-label
            ><h2 class="ov-own-direction">{{ map.location_name }}</h2></ion-label
          >
        </ion-item>
      </ion-card>
    }
  `,
  styleUrl: '../../_card-list.scss',
  styles: 'img { object-fit: contain }',
  host: { role: 'list' },
})
export class MapListComponent {
  readonly maps = input.required<LocationMap[]>();
  readonly viewMap = output<number>();
}
