/*
 * Reads and writes the video library over HTTP. Each method builds a path from the module's or the
 * video's id, has `ApiUrls.fullUrl` combine it with the app's name, and returns a cold stream:
 * nothing is sent before it is subscribed to, and each subscription sends again. The paged reads
 * go through `getPage`, so they share their parameters and defaults.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';
import { apiPath, ApiUrls } from '@core/rest/api-urls';
import { PageRequest, PageResult } from '@ui/lists/list.models';
import { Video } from '../video.models';
import { VideoLibraryModuleData, VideoSection, VodDisplayMode } from './vod.models';

/**
 * The slash at the end is needed, because the longer paths are appended to this one as they are.
 */
const library = (moduleId: number) => apiPath`/modules/${moduleId}/videolibrary/`;

const VodApiPaths = {
  module: library,
  videos: (moduleId: number) => `${library(moduleId)}videos/table/`,
  videoSections: (moduleId: number) => `${library(moduleId)}sections/table/`,
  // The slug is a value like the ids and so goes through the `apiPath` tag; the plain templates
  // add nothing but fixed words.
  sectionVideos: (moduleId: number, sectionSlug: string) =>
    library(moduleId) + apiPath`sections/${sectionSlug}/videos/table/`,
  search: (moduleId: number) => `${library(moduleId)}search/`,
  like: (videoId: number) => apiPath`/videos/${videoId}/like/`,
  unlike: (videoId: number) => apiPath`/videos/${videoId}/unlike/`,
} as const;

@Injectable({ providedIn: 'root' })
export class VodApiService {
  private readonly http = inject(HttpClient);

  getVodModule(appName: string, moduleId: number): Observable<VideoLibraryModuleData> {
    // A missing or empty display mode becomes `list`. One that this client doesn't know passes
    // through unchanged.
    return this.http
      .get<VideoLibraryModuleData>(ApiUrls.fullUrl(appName, VodApiPaths.module(moduleId)))
      .pipe(map((module) => ({ ...module, display_mode: module.display_mode || VodDisplayMode.List })));
  }

  getModuleVideos(appName: string, moduleId: number, query: PageRequest): Observable<PageResult<Video>> {
    return this.getPage(appName, VodApiPaths.videos(moduleId), query);
  }

  getVodSections(
    appName: string,
    moduleId: number,
    query: PageRequest,
  ): Observable<PageResult<VideoSection>> {
    return this.getPage(appName, VodApiPaths.videoSections(moduleId), query);
  }

  getSectionVideos(
    appName: string,
    moduleId: number,
    sectionSlug: string,
    query: PageRequest,
  ): Observable<PageResult<Video>> {
    return this.getPage(appName, VodApiPaths.sectionVideos(moduleId, sectionSlug), query);
  }

  search(appName: string, moduleId: number, query: PageRequest): Observable<PageResult<Video>> {
    return this.getPage(appName, VodApiPaths.search(moduleId), query);
  }

  likeVideo(appName: string, videoId: number): Observable<Video> {
    return this.http.post<Video>(ApiUrls.fullUrl(appName, VodApiPaths.like(videoId)), {});
  }

  /**
   * Typed as `unknown`: a caller learns that the write succeeded, not what the video looks like
   * now.
   */
  unlikeVideo(appName: string, videoId: number): Observable<unknown> {
    return this.http.post(ApiUrls.fullUrl(appName, VodApiPaths.unlike(videoId)), {});
  }

  /**
   * The position is sent as `offset`; `page` isn't sent. A request with offset 20 and neither
   * limit nor search asks for `offset=20` and `limit=10` with an empty `search`.
   */
  private getPage<T>(appName: string, path: string, { search = '', offset, limit = 10 }: PageRequest) {
    return this.http.get<PageResult<T>>(ApiUrls.fullUrl(appName, path), {
      params: { search, offset, limit },
    });
  }
}
