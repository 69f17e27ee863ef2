/*
 * Takes the addresses of a note's pictures and reports uploads and deletions to its parent,
 * without changing the list or the uploading state itself. Both are inputs, so a new picture or
 * the end of an upload shows only once the parent passes it back in.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { booleanAttribute, Component, inject, input, output } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import { ToastService } from '@core/notifications/toast.service';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { ImageViewerService } from '@ui/media/image-viewer.service';
import { ImageDimensionsPipe } from '@ui/pipes/image-dimensions.pipe';
import { UploadImageComponent } from '@ui/upload/upload-image/upload-image.component';

/** A note's pictures, and the tile that adds one. */
@Component({
  selector: 'ov-note-images',
  imports: [IconComponent, ImageDimensionsPipe, IonSpinner, TranslatePipe, UploadImageComponent],
  templateUrl: './note-images.component.html',
  styleUrl: './note-images.component.scss',
})
export class NoteImagesComponent {
  private readonly toasts = inject(ToastService);
  protected readonly imageViewer = inject(ImageViewerService);

  readonly imageUrls = input.required<readonly string[]>();
  readonly uploadingImage = input(false);
  /**
   * The bare attribute `silent` counts as true, and so does any text but "false".
   */
  readonly silent = input(false, { transform: booleanAttribute });
  readonly imageUploadStart = output();
  readonly imageUploadFail = output();
  readonly imageUploadSuccess = output<string>();
  readonly deleteImage = output<string>();

  /**
   * Undefined until the store gives a name.
   */
  protected readonly appName = toSignal(inject(AppCoreFacadeService).getAppName());

  /**
   * Tells the parent of every failure, even a cancelled choice, so that it can end its uploading
   * state. Only a failed request also shows a message.
   */
  protected giveUpUpload(error: unknown): void {
    this.imageUploadFail.emit();
    // Anything else is a choice that was cancelled.
    if (error instanceof HttpErrorResponse) this.toasts.failure(error, 'IMAGE_UPLOAD_ERROR');
  }
}
