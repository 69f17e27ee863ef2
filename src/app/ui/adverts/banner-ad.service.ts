/*
 * Counts a click on an advert that has an address and then opens it. The count comes first and
 * doesn't depend on the opening.
 */
import { inject, Injectable } from '@angular/core';
import { AnalyticsOptionsService } from '@core/analytics/analytics-options.service';
import { AnalyticsService } from '@core/analytics/analytics.service';
import { UrlUtilityService } from '@core/rest/url-utility.service';
import { BannerAd } from './banner-ad.models';

@Injectable({ providedIn: 'root' })
export class BannerAdService {
  private readonly analytics = inject(AnalyticsService);
  private readonly analyticsOptions = inject(AnalyticsOptionsService);
  private readonly urls = inject(UrlUtilityService);

  handleBannerClick({ id, url }: BannerAd): void {
    if (!url) return;
    this.analytics.emit(this.analyticsOptions.clickItem('banner_ad', id));
    // Any other address, such as a relative path, is counted but not opened.
    if (url.startsWith('http')) this.urls.open(url);
  }
}
