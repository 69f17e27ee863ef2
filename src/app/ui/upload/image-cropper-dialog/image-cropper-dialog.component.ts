/*
 * Shows a cropper for the picture in a file input's event and closes with what it cuts out. The
 * crop is made at the moment of confirming, not while the user moves the frame.
 */
import { Component, input, signal, viewChild } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { TranslatePipe } from '@ngx-translate/core';
import { ImageCroppedEvent, ImageCropperComponent } from 'ngx-image-cropper';
import { injectCloseDialog } from '@core/dialogs/close-dialog';
import { ModalComponent } from '@ui/frame/modal/modal.component';

/** Closes with the cropped picture, or without a result. */
@Component({
  selector: 'ov-image-cropper-dialog',
  imports: [ImageCropperComponent, IonButton, IonContent, IonFooter, ModalComponent, TranslatePipe],
  templateUrl: './image-cropper-dialog.component.html',
  styleUrl: './image-cropper-dialog.component.scss',
})
export class ImageCropperDialogComponent {
  protected readonly close = injectCloseDialog<ImageCroppedEvent | null>();

  /** The event of the file input that holds the picture. */
  readonly imageChangedEvent = input.required<Event>();
  /**
   * Width divided by height, so 1 gives a square.
   */
  readonly aspectRatio = input(1);
  /** In pixels. */
  readonly resizeToWidth = input(0);
  readonly roundCropper = input(false);

  protected readonly hasFailed = signal(false);
  /**
   * Starts as false, like hasFailed: until the cropper has reported something, the picture is
   * neither usable nor broken.
   */
  protected readonly isReady = signal(false);
  private readonly cropper = viewChild(ImageCropperComponent);

  protected upload(): void {
    // The base64 form is returned directly, whereas a blob would come as a promise. If the cropper
    // isn't rendered, the dialog closes with undefined, which callers treat as no choice.
    this.close(this.cropper()?.crop('base64'));
  }
}
