import {
  afterNextRender,
  Component,
  computed,
  effect,
  ElementRef,
  inject,
  input,
  OnDestroy,
  signal,
  ViewEncapsulation,
} from '@angular/core';
import { layerGroup, Map, Marker } from 'leaflet';
import { WindowToken } from '@core/services/window.token';
import { Size } from '../map-geometry';
import { LocationMap, Pindrop } from '../map.models';
import { MapContainerService } from './map-container.service';

const PIN_ZOOM = 3;
/** The library ends a zoom by a timer of its own, which throws when the map has been removed. */
const ZOOM_SETTLED_MS = 500;

/** A picture with pins, to be moved and zoomed. It stays with the map that it was made for. */
@Component({
  selector: 'ov-map-leaflet',
  template: '',
  styleUrl: './map-leaflet.component.scss',
  // The library makes the elements.
  encapsulation: ViewEncapsulation.None,
  host: { role: 'group', dir: 'ltr', '[attr.aria-label]': 'map().location_name' },
})
export class MapLeafletComponent implements OnDestroy {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly maps = inject(MapContainerService);

  readonly map = input.required<LocationMap>();
  readonly mapSize = input.required<Size>();
  readonly pindrops = input.required<Pindrop[]>();
  /** Whether it opens on the first pin. */
  readonly focused = input.required<boolean>();

  private readonly animate = !inject(WindowToken).matchMedia('(prefers-reduced-motion: reduce)').matches;
  private readonly view = signal<Map | undefined>(undefined);
  /** The pin that the view is on its way to. */
  private target?: Marker;
  private readonly pindropLayers = computed(() => this.maps.createMarkers(this.pindrops(), this.mapSize()));

  // The library sees the window's size change, but not a sidebar open.
  private readonly sizeObserver = new ResizeObserver(() => {
    if (this.view()) this.view()?.invalidateSize();
    else if (this.element.clientHeight > 0) this.open();
  });

  constructor() {
    afterNextRender(() => this.sizeObserver.observe(this.element));
    effect((onCleanup) => {
      const view = this.view();
      if (!view) return;
      const markers = this.pindropLayers();
      const pins = layerGroup(markers).addTo(view);
      onCleanup(() => pins.remove());
      if (this.focused() && markers.length) this.flyTo(markers[0], view);
    });
  }

  ngOnDestroy(): void {
    this.sizeObserver.disconnect();
    const view = this.view()?.stop();
    setTimeout(() => view?.remove(), ZOOM_SETTLED_MS);
  }

  showWholePicture(): void {
    // Out of a flight it jumps: the library would leave the new pins beside their places.
    const animate = this.animate && !this.target;
    this.target = undefined;
    const view = this.view();
    if (view) this.maps.fitMapInView(view.closePopup(), animate);
  }

  private open(): void {
    const view = this.maps.createView(this.element, this.mapSize(), this.map().image ?? '', this.animate);
    this.view.set(view);
    this.maps.fitMapInView(view, false);
  }

  private flyTo(pin: Marker, view: Map): void {
    if (!this.animate) {
      view.setView(pin.getLatLng(), PIN_ZOOM);
      pin.openPopup();
      return;
    }
    this.target = pin;
    view.once('zoomend', () => {
      this.target?.openPopup();
      this.target = undefined;
    });
    view.flyTo(pin.getLatLng(), PIN_ZOOM, { duration: 0.6 });
  }
}
