/*
 * Fills a dialog with one picture and a round button that closes it. The picture has an empty
 * `alt`, so screen readers pass over it; the button shows only a glyph and takes its name from the
 * translated `aria-label`.
 */
import { Component, input, ViewEncapsulation } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { injectCloseDialog } from '@core/dialogs/close-dialog';
import { IconComponent } from '@ui/frame/icon/icon.component';

@Component({
  selector: 'ov-image-viewer',
  imports: [IconComponent, IonButton, TranslatePipe],
  template: `
    <img alt="" [src]="imageUrl()" />
    <ion-button shape="round" [attr.aria-label]="'LIGHTBOX_IMAGE_CLOSE' | translate" (click)="close()">
      <ov-icon slot="icon-only" name="close" />
    </ion-button>
  `,
  styleUrls: ['../full-screen-picture.scss', './image-viewer.component.scss'],
  // The styles also reach the dialog around the picture.
  encapsulation: ViewEncapsulation.None,
})
export class ImageViewerComponent {
  protected readonly close = injectCloseDialog();

  readonly imageUrl = input.required<string>();
}
