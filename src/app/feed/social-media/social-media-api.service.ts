/*
 * Fetches a module's network names and its tweets over HTTP. Tweets pass through completeTweet
 * first, so that callers find a text, names and entities even where the response left them out.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';
import { apiPath, ApiUrls } from '@core/rest/api-urls';
import {
  completeTweet,
  SocialMediaModuleData,
  TweetId,
  TweetPage,
  TwitterPageMode,
} from './social-media.models';

@Injectable({ providedIn: 'root' })
export class SocialMediaApiService {
  private readonly http = inject(HttpClient);

  getSocialMediaModule(appName: string, moduleId: number): Observable<SocialMediaModuleData> {
    return this.http.get<SocialMediaModuleData>(
      ApiUrls.fullUrl(appName, apiPath`/modules/${moduleId}/socialmedia/`),
    );
  }

  /** Without an id to go on from, the newest. */
  getTweets(
    appName: string,
    moduleId: number,
    mode: TwitterPageMode,
    params?: { max_id: TweetId } | { since_id: TweetId },
  ): Observable<TweetPage> {
    // User mode reads the account's tweets, the other mode those with the hashtags.
    const feed = mode === TwitterPageMode.User ? 'username-tweets' : 'hashtag-tweets';
    // The params become the query: { max_id: 5 } asks with max_id=5, and without params there is
    // no query. The page's own ids are passed on unchanged.
    return this.http
      .get<TweetPage>(ApiUrls.fullUrl(appName, apiPath`/modules/${moduleId}/socialmedia/${feed}/`), {
        params,
      })
      .pipe(map((page) => ({ ...page, statuses: page.statuses.map(completeTweet) })));
  }
}
