import { Component, computed, input } from '@angular/core';
import { EnumValue } from '@core/api-model/enum';
import { LightboxImageDirective } from '@ui/media/lightbox/lightbox-image.directive';
import { parseOptions } from './options';

export const CustomHtmlElementType = { LightboxImage: 'lightbox-image' } as const;
export type CustomHtmlElementType = EnumValue<typeof CustomHtmlElementType>;

/** Gives its content a behaviour of the client's own, and shows nothing of a kind that it doesn't know. */
@Component({
  selector: 'ov-custom-html-element',
  imports: [LightboxImageDirective],
  template: `
    @if (type() === CustomHtmlElementType.LightboxImage) {
      <div ovLightboxImage [image]="image()"><ng-content /></div>
    }
  `,
})
export class CustomHtmlElementComponent {
  protected readonly CustomHtmlElementType = CustomHtmlElementType;

  readonly type = input<string>();
  /** JSON with the `image` to enlarge instead of the one that is shown. */
  readonly options = input<string>();

  protected readonly image = computed(() => parseOptions<{ image: string }>(this.options())?.image);
}
