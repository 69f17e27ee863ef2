import { inject, Pipe, PipeTransform } from '@angular/core';
import { toAttendeePicture } from '@ui/media/attendee-picture';
import { ImageService } from '@ui/media/image.service';

/** `@if (post.photo | attendeePicture: 960; as photo) { <img [src]="photo" /> }`: in the size that is needed. */
@Pipe({ name: 'attendeePicture' })
export class AttendeePicturePipe implements PipeTransform {
  private readonly images = inject(ImageService);

  transform(address: string | null | undefined, width: number): string {
    return this.images.applyDimensions(toAttendeePicture(address), width);
  }
}
