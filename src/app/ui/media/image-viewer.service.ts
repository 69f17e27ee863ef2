import { inject, Injectable, Injector } from '@angular/core';

/** Shows one picture on the whole screen. */
@Injectable({ providedIn: 'root' })
export class ImageViewerService {
  private readonly injector = inject(Injector);

  /** Ends as soon as the picture is on screen. */
  async show(imageUrl: string): Promise<void> {
    const [{ ModalController }, { ImageViewerComponent }] = await Promise.all([
      import('@ionic/angular/modal-controller'),
      import('./image-viewer/image-viewer.component'),
    ]);
    const modal = await this.injector
      .get(ModalController)
      .create({ component: ImageViewerComponent, componentProps: { imageUrl }, cssClass: 'image-viewer' });
    await modal.present();
  }
}
