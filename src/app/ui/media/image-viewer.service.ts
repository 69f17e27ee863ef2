/*
 * Loads the viewer component when it is first asked for, then opens it as a dialog with the
 * address as its `imageUrl` input.
 */
import { inject, Injectable } from '@angular/core';
import { DialogService } from '@core/dialogs/dialog.service';

/** Shows somebody's picture on the whole screen. */
@Injectable({ providedIn: 'root' })
export class ImageViewerService {
  private readonly dialogs = inject(DialogService);

  async show(imageUrl: string): Promise<void> {
    const { ImageViewerComponent } = await import('./image-viewer/image-viewer.component');
    // The promise doesn't wait for the dialog to be closed.
    this.dialogs
      .openDialog({
        component: ImageViewerComponent,
        componentProps: { imageUrl },
        cssClass: 'image-viewer',
      })
      .subscribe();
  }
}
