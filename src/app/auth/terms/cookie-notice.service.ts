/*
 * Turns the tag list fetched for the open app into a yes-or-no record per tracking type. Nothing
 * is emitted until an app name exists, and a new name drops a fetch still under way.
 */
import { inject, Injectable } from '@angular/core';
import { filter, map, Observable, switchMap } from 'rxjs';
import { AppCoreFacadeService } from '@core/store/app-core-facade.service';
import { TagManagerApiService } from '@shell/tag-manager/tag-manager-api.service';
import { TrackingTagType } from '@shell/tag-manager/tag-manager.models';

@Injectable({ providedIn: 'root' })
export class CookieNoticeService {
  private readonly appCore = inject(AppCoreFacadeService);
  private readonly tagManagerApi = inject(TagManagerApiService);

  /** Which kinds of tracking tags the open app uses. */
  getEnabledTags(): Observable<Record<TrackingTagType, boolean>> {
    return this.appCore.getAppName().pipe(
      filter((appName) => !!appName),
      switchMap((appName) => this.tagManagerApi.fetchTags(appName!)),
      map((tags) => {
        // Duplicates make no difference and absent types give false: two 'ga' entries alone yield
        // hotjar false, ga true, gtag false.
        const has = (type: TrackingTagType) => tags.some(({ tag_type }) => tag_type === type);
        return { hotjar: has('hotjar'), ga: has('ga'), gtag: has('gtag') };
      }),
    );
  }
}
