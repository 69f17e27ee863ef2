import { Component, input, output } from '@angular/core';
import { IonCard } from '@ionic/angular/ion-card';
import { IonItem } from '@ionic/angular/ion-item';
import { IonLabel } from '@ionic/angular/ion-label';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { ImageDimensionsPipe } from '@ui/pipes/image-dimensions.pipe';
import { InfoPage, InfoPageIconToggle } from '../info-page.models';

@Component({
  selector: 'ov-info-page-list',
  imports: [IconComponent, ImageDimensionsPipe, IonCard, IonItem, IonLabel],
  template: `
    @for (page of infoPages(); track page.id) {
      <ion-card role="listitem">
        <ion-item
          button
          lines="none"
          [class]="'ov-info-page-list-item-' + page.id"
          (click)="pageAction.emit(page)"
        >
          @if (page.icon_toggle !== iconToggle.None) {
            <span slot="start" class="picture" aria-hidden="true">
              @if (page.icon_toggle === iconToggle.Text) {
                <ov-icon [name]="page.icon_text ?? ''" />
              } @else if (page.icon_img) {
                <img alt="" loading="lazy" [src]="page.icon_img | imageDimensions: 56" />
              }
            </span>
          }
          <ion-label
            ><h2 class="ov-own-direction">{{ page.title }}</h2></ion-label
          >
        </ion-item>
      </ion-card>
    }
  `,
  styleUrl: '../../_card-list.scss',
  styles: 'img { padding: 8px; border-radius: 50%; object-fit: cover }',
  host: { role: 'list' },
})
export class InfoPageListComponent {
  readonly infoPages = input.required<InfoPage[]>();
  readonly pageAction = output<InfoPage>();

  protected readonly iconToggle = InfoPageIconToggle;
}
