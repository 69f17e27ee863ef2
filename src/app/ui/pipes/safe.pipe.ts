/*
 * Picks the treatment of a value by the place it is meant for. HTML, styles and links come back
 * from Angular's sanitizer as strings, frame addresses are left to `SafeUrlPipe`, and scripts give
 * null.
 */
import { inject, Pipe, PipeTransform, SecurityContext } from '@angular/core';
import { DomSanitizer, SafeResourceUrl } from '@angular/platform-browser';
import { SafeUrlPipe } from './safe-url.pipe';

const CONTEXTS = {
  html: SecurityContext.HTML,
  style: SecurityContext.STYLE,
  url: SecurityContext.URL,
};

/** Cleans a value for the place in a template where it goes. Scripts are clean in no place. */
@Pipe({ name: 'safe' })
export class SafePipe implements PipeTransform {
  private readonly sanitizer = inject(DomSanitizer);
  /**
   * Made with `new`, yet its own `inject` call works, because this field is set while Angular
   * creates the outer pipe.
   */
  private readonly frames = new SafeUrlPipe();

  transform(
    value: string | null | undefined,
    type: 'html' | 'style' | 'script' | 'url' | 'resourceUrl',
  ): SafeResourceUrl | string | null {
    switch (type) {
      case 'html':
      case 'style':
      case 'url':
        return this.sanitizer.sanitize(CONTEXTS[type], value ?? null);
      case 'script':
        return null;
      case 'resourceUrl':
        return this.frames.transform(value);
      default:
        throw new Error(`Invalid safe type specified: ${type as string}`);
    }
  }
}
