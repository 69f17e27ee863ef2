import { Component, ElementRef, inject, input, ViewEncapsulation } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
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
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly src = input.required<string>();

  protected close(): void {
    void this.host.closest('ion-modal')?.dismiss();
  }
}
