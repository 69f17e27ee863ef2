/*
 * Turns what the Capacitor camera plugin returns into File objects that can be uploaded like those
 * of a file input. The plugin gives paths, so each file is read through readFile and then named
 * and typed. The plugin is imported on use, and the observables start nothing until they are
 * subscribed to.
 */
import { Injectable } from '@angular/core';
import type { MediaResult, TakePhotoOptions } from '@capacitor/camera';
import { defer, filter, Observable } from 'rxjs';
import { EnumValue } from '@core/api-model/enum';

export const NativeImageSource = { Camera: 'camera', Gallery: 'gallery' } as const;
export type NativeImageSource = EnumValue<typeof NativeImageSource>;

export type NativeImageOptions = Pick<
  TakePhotoOptions,
  'quality' | 'targetWidth' | 'targetHeight' | 'correctOrientation' | 'editable'
>;

/** What the camera's plugin calls a gallery that was closed without a choice. */
const GALLERY_CANCELLED = 'OS-PLUG-CAMR-0020';

/** Reads photos and videos on phones. */
@Injectable({ providedIn: 'root' })
export class MediaService {
  getNativeImage(source: NativeImageSource, options?: NativeImageOptions): Observable<File> {
    return defer(async () => {
      const { Camera } = await import('@capacitor/camera');
      // The caller's options come last and win over these defaults. The metadata is asked for
      // because getNativeImageFile takes the format from it.
      const settings: NativeImageOptions & { includeMetadata: true } = {
        editable: 'no',
        correctOrientation: true,
        quality: 60,
        includeMetadata: true,
        ...options,
      };
      // The camera gives one photo, the gallery a list, of which the first is used.
      const photo =
        source === NativeImageSource.Camera
          ? await Camera.takePhoto(settings)
          : (await Camera.chooseFromGallery(settings)).results[0];
      return this.getNativeImageFile(photo);
    });
  }

  async getNativeImageFile({ webPath, metadata }: MediaResult): Promise<File> {
    const data = await readFile(webPath);
    // The format serves as file ending and as media type, and the type for JPEG is image/jpeg:
    // "jpg" becomes "jpeg", "png" stays. Without metadata, JPEG is assumed.
    const format = metadata?.format.replace(/^jpg$/, 'jpeg') ?? 'jpeg';
    return new File([data], `native-upload-${Date.now()}.${format}`, { type: `image/${format}` });
  }

  /** Ends without a value when nothing is chosen. */
  getNativeVideoFromGallery(): Observable<File> {
    return defer(async () => {
      const { Camera, MediaTypeSelection } = await import('@capacitor/camera');
      const { results } = await Camera.chooseFromGallery({ mediaType: MediaTypeSelection.Video }).catch(
        (error: { code?: string }) => {
          // Only a closed gallery counts as an empty choice; other failures reach the subscriber.
          if (error.code !== GALLERY_CANCELLED) throw error;
          return { results: [] };
        },
      );
      return results[0] && this.getNativeVideoFile(results[0]);
    }).pipe(filter((file) => !!file));
  }

  async getNativeVideoFile({ uri, webPath }: MediaResult): Promise<File> {
    const data = await readFile(webPath);
    const name = uri?.split('/').at(-1) || `native-upload-${Date.now()}`;
    return new File([data], name, { type: data.type || 'video/mp4' });
  }
}

async function readFile(path = ''): Promise<Blob> {
  return (await fetch(path)).blob();
}
