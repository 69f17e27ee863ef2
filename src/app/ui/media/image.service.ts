import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { firstValueFrom } from 'rxjs';
import { EnvironmentService } from '@core/services/environment.service';

export const ImageOrientation = { Portrait: 0, Landscape: 1, Square: 2 } as const;
export type ImageOrientation = (typeof ImageOrientation)[keyof typeof ImageOrientation];

export interface ImageDetail {
  /** The picture's own size in pixels. */
  width: number;
  height: number;
  orientation: ImageOrientation;
  /** The address that was measured. */
  source: string;
}

@Injectable({ providedIn: 'root' })
export class ImageService {
  private readonly environment = inject(EnvironmentService);
  private readonly translate = inject(TranslateService);

  /**
   * The address of a picture in the given size, if its host can resize; else the address as it is. None for a picture
   * that lies in the address itself: a drawing of a few lines could hold up the browser of everybody who sees it.
   */
  applyDimensions(url: string | null | undefined, width: number, height = width): string {
    if (!url || /^\s*data:/i.test(url)) return '';
    if (!(width || height) || !this.isMediaUrl(url)) return url;
    return `${url.split('?')[0]}?d=${width}x${height}`;
  }

  /** The address of the same picture in its full size. */
  removeDimensions(url: string): string {
    return this.isMediaUrl(url) ? url.split('?')[0] : url;
  }

  async getImageDetail(url: string): Promise<ImageDetail> {
    const image = new Image();
    image.src = url;
    try {
      await image.decode();
    } catch {
      throw new Error(await firstValueFrom(this.translate.get('IMAGE_SERVICE_FAILED_TO_LOAD')));
    }
    const { naturalWidth: width, naturalHeight: height } = image;
    return { width, height, orientation: getOrientation(width, height), source: url };
  }

  private isMediaUrl(url: string): boolean {
    const { OV_MEDIA_URL } = this.environment;
    return !!OV_MEDIA_URL && url.includes(OV_MEDIA_URL);
  }
}

function getOrientation(width: number, height: number): ImageOrientation {
  if (width === height) return ImageOrientation.Square;
  return width > height ? ImageOrientation.Landscape : ImageOrientation.Portrait;
}
