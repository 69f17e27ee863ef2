import { inject, Pipe, PipeTransform } from '@angular/core';
import { DomSanitizer, SafeResourceUrl } from '@angular/platform-browser';

/** Lets an address be the source of a frame when it is a web address; any other leaves the frame empty. */
@Pipe({ name: 'safeUrl' })
export class SafeUrlPipe implements PipeTransform {
  private readonly sanitizer = inject(DomSanitizer);

  transform(url: string | null | undefined): SafeResourceUrl | null {
    if (!url || !URL.canParse(url, document.baseURI)) return null;
    const { protocol, href } = new URL(url, document.baseURI);
    return /^https?:$/.test(protocol) ? this.sanitizer.bypassSecurityTrustResourceUrl(href) : null;
  }
}
