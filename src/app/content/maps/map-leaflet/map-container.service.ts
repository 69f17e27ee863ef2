/*
 * Builds the leaflet view, the pins and their popups for a picture measured in map units, with its
 * middle at [0, 0] and its longer side 100 long. The view and the markers must be made with the
 * same size, or the pins miss their places on the picture. The service keeps no view itself:
 * callers own what they get and have to remove it.
 */
import { DOCUMENT, inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import {
  control,
  CRS,
  DivIcon,
  divIcon,
  imageOverlay,
  LatLngBoundsLiteral,
  Map,
  map,
  Marker,
  marker,
} from 'leaflet';
import { getPinPoint, Size } from '../map-geometry';
import { Pindrop } from '../map.models';

const DEFAULT_PIN_COLOUR = '#583470';

/** Every picture, with a margin. */
const WHOLE_VIEW: LatLngBoundsLiteral = [
  [-55, -55],
  [55, 55],
];

/**
 * Makes what the map library draws. It takes texts for HTML, so whatever an organiser has written is handed
 * over inside an element.
 */
@Injectable({ providedIn: 'root' })
export class MapContainerService {
  private readonly document = inject(DOCUMENT);
  private readonly translate = inject(TranslateService);

  /**
   * Expects the size in map units, not pixels: 100 by 50 puts the picture between [-25, -50] and
   * [25, 50]. In `CRS.Simple` one unit is one pixel at zoom 0 and twice as many with each further
   * level.
   */
  createView(element: HTMLElement, { width, height }: Size, imageUrl: string, animate: boolean): Map {
    const picture = imageOverlay(imageUrl, [
      [-height / 2, -width / 2],
      [height / 2, width / 2],
    ]);
    const zoomButtons = control.zoom({
      zoomInTitle: this.translate.instant('VIEWER_ZOOM_IN'),
      zoomOutTitle: this.translate.instant('VIEWER_ZOOM_OUT'),
    });
    return map(element, {
      crs: CRS.Simple,
      layers: [picture],
      center: [0, 0],
      zoom: 0,
      maxZoom: 7,
      zoomSnap: 0.1,
      attributionControl: false,
      zoomControl: false,
      // While it takes its time for one step, the library ignores the next.
      zoomAnimation: animate,
      trackResize: false,
    }).addControl(zoomButtons);
  }

  /**
   * Leaves out pins whose position can't be read, so there may be fewer markers than pins, and
   * their indexes needn't match.
   */
  createMarkers(pins: Pindrop[], mapSize: Size): Marker[] {
    return pins.flatMap((pin) => {
      const point = getPinPoint(pin, mapSize);
      if (!point) return [];
      const name = this.createElement('bdi', pin.location_name);
      return marker(point, { icon: this.createDivIcon(pin) }).bindPopup(name, { closeButton: false });
    });
  }

  /**
   * The bounds are the same for every picture: 110 units each way, which leaves 5 beyond both ends
   * of the longer side.
   */
  fitMapInView(view: Map, animate: boolean): void {
    view.fitBounds(WHOLE_VIEW, { animate });
  }

  private createDivIcon({ color, location_name }: Pindrop): DivIcon {
    const glyph = this.createElement('i', 'room', 'material-icons map-marker');
    glyph.role = 'img';
    glyph.ariaLabel = this.translate.instant('MAP_MARKER');
    // The icon font draws the word 'room' as a symbol; translated by the browser, it would no
    // longer match.
    glyph.translate = false;
    // A missing colour, or one that the browser can't parse, gives the default.
    glyph.style.color = color && CSS.supports('color', color) ? color : DEFAULT_PIN_COLOUR;

    const html = this.createElement('div');
    html.append(glyph, this.createElement('span', location_name, 'ov-visually-hidden'));
    // The anchor is the spot in the 30 by 30 box that sits on the pin's point: the middle, 2
    // pixels above the lower edge. The popup opens 28 pixels higher, at the icon's top.
    return divIcon({
      html,
      className: 'map-marker',
      iconSize: [30, 30],
      iconAnchor: [15, 28],
      popupAnchor: [0, -28],
    });
  }

  /**
   * `textContent` isn't parsed, so a name such as 'A <b>' shows as typed.
   */
  private createElement(tag: string, textContent = '', className = ''): HTMLElement {
    return Object.assign(this.document.createElement(tag), { textContent, className });
  }
}
