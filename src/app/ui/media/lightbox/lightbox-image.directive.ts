import { Directive, ElementRef, inject, input } from '@angular/core';
import { DialogService } from '@core/dialogs/dialog.service';
import { ImageService } from '../image.service';

/** Lets a picture, or the pictures in an element, be enlarged. */
@Directive({
  selector: '[ovLightboxImage]',
  host: {
    role: 'button',
    tabindex: '0',
    '[style.cursor]': "'zoom-in'",
    '(click)': 'enlarge($event, $event.target)',
    '(keydown.enter)': 'enlarge($event, findImage())',
    '(keydown.space)': 'enlarge($event, findImage())',
  },
})
export class LightboxImageDirective {
  private readonly dialogs = inject(DialogService);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly images = inject(ImageService);

  /** Shown instead of the pressed picture, such as a larger version of it. */
  readonly image = input<string>();

  protected enlarge(event: Event, pressed: EventTarget | null): void {
    const src =
      this.image() || (pressed instanceof HTMLImageElement ? this.images.removeDimensions(pressed.src) : '');
    if (!src) return;
    // What the picture stands in, such as a link, isn't meant.
    event.preventDefault();
    void this.open(src);
  }

  protected findImage(): HTMLImageElement | null {
    return this.host instanceof HTMLImageElement ? this.host : this.host.querySelector('img');
  }

  private async open(src: string): Promise<void> {
    const { LightboxImageDialogComponent } = await import('./lightbox-image-dialog.component');
    this.dialogs
      .openDialog({
        component: LightboxImageDialogComponent,
        componentProps: { src },
        showBackdrop: true,
        cssClass: 'lightbox-image-dialog',
      })
      .subscribe();
  }
}
