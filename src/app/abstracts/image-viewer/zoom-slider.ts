import { register, SwiperContainer } from 'swiper/element';
import { Zoom } from 'swiper/modules';

register();

/** Lets the slider's picture be zoomed by pinching and double taps, and dragged around. */
export function startZoomSlider(
  slider: SwiperContainer,
  maxRatio: number,
  zoomChange: (ratio: number) => void,
): void {
  Object.assign(slider, {
    modules: [Zoom],
    zoom: { maxRatio },
    centeredSlides: true,
    centeredSlidesBounds: true,
    on: { zoomChange: (_: unknown, ratio: number) => zoomChange(ratio) },
  });
  slider.initialize();
}
