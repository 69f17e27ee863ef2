import { Type } from '@angular/core';

/** An element that comes alive in an HTML text. Its component gets the attributes that it has inputs for. */
export interface EmbeddableElement {
  /** Attributes that no plain element has. */
  attributes?: string[];
  load: () => Promise<Type<unknown>>;
}

/** By name. A feature adds its element here. */
export const embeddableElements: Record<string, EmbeddableElement> = {
  'ov-open-module': {
    attributes: ['options'],
    load: async () => (await import('./elements/open-module.component')).OpenModuleComponent,
  },
  'ov-countdown-timer': {
    attributes: ['target'],
    load: async () => (await import('./elements/countdown-timer.component')).CountdownTimerComponent,
  },
  'ov-open-agenda-filter': {
    load: async () => (await import('@agenda/open-agenda-filter.component')).OpenAgendaFilterComponent,
  },
  'ov-video': {
    attributes: ['videoid'],
    load: async () => (await import('@video/embedded-video/video.component')).VideoComponent,
  },
  'ov-tag': { load: async () => (await import('@people/person/tag.component')).TagComponent },
  'ov-custom-html-element': {
    attributes: ['options', 'type'],
    load: async () => (await import('./elements/custom-html-element.component')).CustomHtmlElementComponent,
  },
  a: { load: async () => (await import('./elements/html-link.component')).HtmlLinkComponent },
  'ov-banner-ad': {
    attributes: ['moduleid'],
    load: async () => (await import('@ui/adverts/banner-ad.component')).BannerAdComponent,
  },
};
