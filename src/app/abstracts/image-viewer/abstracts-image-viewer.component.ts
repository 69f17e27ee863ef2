/*
 * Shows the picture first and fetches the zooming code after the first rendering. From then on the
 * slider reports each new ratio to the zoom signal, and the controls act on the slider, not on the
 * signal. So pinching and the range stay in step.
 */
import {
  afterNextRender,
  Component,
  CUSTOM_ELEMENTS_SCHEMA,
  DestroyRef,
  ElementRef,
  inject,
  input,
  signal,
  viewChild,
} from '@angular/core';
import { IonRange } from '@ionic/angular/ion-range';
import { TranslatePipe } from '@ngx-translate/core';
import type { SwiperContainer } from 'swiper/element';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { LoadFailureComponent } from '@ui/frame/load-failure/load-failure.component';

/** A poster that is a picture. It shows at once, and can be zoomed when the code for that has come. */
@Component({
  selector: 'ov-abstracts-image-viewer',
  imports: [IconComponent, IonRange, LoadFailureComponent, TranslatePipe],
  schemas: [CUSTOM_ELEMENTS_SCHEMA],
  templateUrl: './abstracts-image-viewer.component.html',
  styleUrl: './abstracts-image-viewer.component.scss',
})
export class AbstractsImageViewerComponent {
  private readonly destroyRef = inject(DestroyRef);

  readonly image = input.required<string>();
  readonly name = input.required<string>();

  private readonly slider = viewChild.required<ElementRef<SwiperContainer>>('slider');

  protected readonly minimumZoom = 1;
  protected readonly maximumZoom = 5;
  /** None until it can be changed. */
  protected readonly zoom = signal<number | undefined>(undefined);
  protected readonly hasFailed = signal(false);

  constructor() {
    afterNextRender(async () => {
      const { startZoomSlider } = await import('./zoom-slider');
      // The page may have been left during the import. Then there is no slider left to start.
      if (this.destroyRef.destroyed) return;
      startZoomSlider(this.slider().nativeElement, this.maximumZoom, (ratio) => this.zoom.set(ratio));
      // The slider reports only changes, so the starting ratio is set by hand. This also ends the
      // undefined state.
      this.zoom.set(this.minimumZoom);
    });
  }

  protected zoomTo(ratio: number): void {
    const { zoom } = this.slider().nativeElement.swiper;
    // With limits of 1 and 5, a wish for 0 zooms out fully and one for 7 zooms in to 5.
    if (ratio <= this.minimumZoom) zoom.out();
    else zoom.in(Math.min(ratio, this.maximumZoom));
  }

  protected zoomToRange({ value }: { value: unknown }): void {
    // Whole steps only: 2.7 becomes 2.
    this.zoomTo(Math.trunc(Number(value)));
  }
}
