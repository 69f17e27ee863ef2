import { inject, Pipe, PipeTransform } from '@angular/core';
import { ImageService } from '@ui/media/image.service';

/** The address of a picture in the size that is needed, where its host can resize. */
@Pipe({ name: 'imageDimensions' })
export class ImageDimensionsPipe implements PipeTransform {
  private readonly images = inject(ImageService);

  transform<T extends string | null | undefined>(url: T, width?: number, height = width): T | string {
    return url && width && height ? this.images.applyDimensions(url, width, height) : url;
  }
}
