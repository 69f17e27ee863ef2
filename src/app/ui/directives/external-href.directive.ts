import { Directive, inject, input } from '@angular/core';
import { UrlUtilityService } from '@core/rest/url-utility.service';

/** Opens an address from a click on an element that isn't a link. */
@Directive({ selector: '[ovExternalHref]', host: { '(click)': 'open()' } })
export class ExternalHrefDirective {
  private readonly urls = inject(UrlUtilityService);

  readonly ovExternalHref = input.required<string>();

  protected open(): void {
    this.urls.open(this.ovExternalHref());
  }
}
