import { inject, Pipe, PipeTransform } from '@angular/core';
import { DomSanitizer, SafeResourceUrl } from '@angular/platform-browser';
import { toFrameAddress } from '@core/rest/outside-link';

/** `@if (page.address | safeUrl; as url) { <iframe [src]="url"></iframe> }`: nothing but web pages is framed. */
@Pipe({ name: 'safeUrl' })
export class SafeUrlPipe implements PipeTransform {
  private readonly sanitizer = inject(DomSanitizer);

  transform(url: string | null | undefined): SafeResourceUrl | null {
    const address = toFrameAddress(url);
    return address ? this.sanitizer.bypassSecurityTrustResourceUrl(address) : null;
  }
}
