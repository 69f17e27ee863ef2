import { isPlatformBrowser } from '@angular/common';
import { inject, InjectionToken, PLATFORM_ID } from '@angular/core';

/** The browser's window; an empty object on any other platform. */
export const WindowToken = new InjectionToken<Window & typeof globalThis>('WindowToken', {
  providedIn: 'root',
  factory: () => (isPlatformBrowser(inject(PLATFORM_ID)) ? window : ({} as Window & typeof globalThis)),
});
