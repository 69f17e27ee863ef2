/*
 * Opens an action sheet with camera and gallery, waits until it closes, and asks MediaService for
 * a photo from the chosen source. The promise settles after the photo has been read, not when the
 * menu closes.
 */
import { inject, Injectable, Injector } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import { MediaService, NativeImageOptions, NativeImageSource } from './media.service';

/** Lets people on phones take a new photo or choose one that they have. */
@Injectable({ providedIn: 'root' })
export class MediaMenuService {
  private readonly injector = inject(Injector);
  private readonly media = inject(MediaService);
  private readonly translate = inject(TranslateService);

  /** Gives nothing when the menu is closed without a choice. */
  async openMediaMenu(options?: NativeImageOptions): Promise<File | undefined> {
    // The controller is loaded on first use, so its class isn't known when this service is built.
    // That is why it is fetched from the injector below and not injected as a field.
    const { ActionSheetController } = await import('@ionic/angular/action-sheet-controller');
    const texts: Record<string, string> = await firstValueFrom(
      this.translate.get([
        'MEDIA_MENU_HEADER',
        'MEDIA_MENU_CAMERA',
        'MEDIA_MENU_GALLERY',
        'MEDIA_MENU_CANCEL',
      ]),
    );
    const menu = await this.injector.get(ActionSheetController).create({
      header: texts['MEDIA_MENU_HEADER'],
      buttons: [
        {
          text: texts['MEDIA_MENU_CAMERA'],
          icon: 'assets/icons/camera.svg',
          data: NativeImageSource.Camera,
        },
        {
          text: texts['MEDIA_MENU_GALLERY'],
          icon: 'assets/icons/gallery.svg',
          data: NativeImageSource.Gallery,
        },
        { text: texts['MEDIA_MENU_CANCEL'], icon: 'assets/icons/close.svg', role: 'cancel' },
      ],
    });
    await menu.present();
    // The data is that of the pressed button. Cancel carries none, so source is undefined and is
    // returned as it is, without opening the camera or the gallery.
    const { data: source } = await menu.onDidDismiss<NativeImageSource>();
    return source && firstValueFrom(this.media.getNativeImage(source, options));
  }
}
