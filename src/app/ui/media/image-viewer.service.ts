import { inject, Injectable } from '@angular/core';
import { OverlayService } from '@core/dialogs/overlay.service';

/** Shows somebody's picture on the whole screen. */
@Injectable({ providedIn: 'root' })
export class ImageViewerService {
  private readonly overlays = inject(OverlayService);

  /** Ends as soon as the picture is on screen. */
  async show(imageUrl: string): Promise<void> {
    const { ImageViewerComponent } = await import('./image-viewer/image-viewer.component');
    const modal = await this.overlays.createModal({
      component: ImageViewerComponent,
      componentProps: { imageUrl },
      cssClass: 'image-viewer',
    });
    await modal.present();
  }
}
