/*
 * Draws a module's icon in a box of 1.5rem that is hidden from screen readers, so a name has to
 * come from the element around it. `icon_toggle` decides: 'text' hands `icon_text` to the icon
 * component, 'img' shows `icon_img` sized for 24, and with another value the box stays empty but
 * keeps its width.
 */
import { Component, input } from '@angular/core';
import { Module } from '@core/modules/module.models';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { ImageDimensionsPipe } from '@ui/pipes/image-dimensions.pipe';

/** The picture or glyph that the organiser gave a module. Some have neither. */
@Component({
  selector: 'ov-module-icon',
  imports: [IconComponent, ImageDimensionsPipe],
  template: `
    @if (module().icon_toggle === 'text') {
      <ov-icon [name]="module().icon_text ?? ''" />
    } @else if (module().icon_toggle === 'img') {
      <img alt="" [src]="module().icon_img | imageDimensions: 24" />
    }
  `,
  styles: `
    :host {
      display: block;
      flex: none;
      inline-size: 1.5rem;
      block-size: 1.5rem;
      overflow: hidden;
    }

    ov-icon {
      display: block;
    }

    img {
      inline-size: 100%;
      block-size: 100%;
      object-fit: contain;
    }
  `,
  host: { 'aria-hidden': 'true' },
})
export class ModuleIconComponent {
  readonly module = input.required<Module>();
}
