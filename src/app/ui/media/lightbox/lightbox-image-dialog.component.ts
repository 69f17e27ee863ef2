import { Component, input, ViewEncapsulation } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { injectCloseDialog } from '@core/dialogs/close-dialog';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { ImageDimensionsPipe } from '@ui/pipes/image-dimensions.pipe';

/** A picture above a blurred copy of itself. */
@Component({
  selector: 'ov-lightbox-image-dialog',
  imports: [IconComponent, ImageDimensionsPipe, IonButton, TranslatePipe],
  templateUrl: './lightbox-image-dialog.component.html',
  styleUrls: ['../full-screen-picture.scss', './lightbox-image-dialog.component.scss'],
  // The styles also reach the dialog around the picture.
  encapsulation: ViewEncapsulation.None,
})
export class LightboxImageDialogComponent {
  protected readonly close = injectCloseDialog();

  readonly src = input.required<string>();
}
