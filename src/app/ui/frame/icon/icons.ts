import { InjectionToken } from '@angular/core';

const NAMES = [
  'facebook',
  'instagram',
  'linkedin',
  'snapchat',
  'twitterOld',
  'youtube',
  'googleplus',
  'document',
  'excel',
  'image',
  'pdf',
  'powerpoint',
  'website',
  'crown',
  'twitter',
  'voting-chip',
];

/** The drawings that `ov-svg-icon` knows. Those of social networks are named like the `site` of a social link. */
export const icons = new InjectionToken<Record<string, string>>('icons', {
  providedIn: 'root',
  factory: () => Object.fromEntries(NAMES.map((name) => [name, `/assets/icons/${name}.svg`])),
});
