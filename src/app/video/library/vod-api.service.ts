import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';
import { apiPath, ApiUrls } from '@core/rest/api-urls';
import { PageRequest, PageResult } from '@ui/lists/list.models';
import { Video } from '../video.models';
import { VideoLibraryModuleData, VideoSection } from './vod.models';

const library = (moduleId: number) => apiPath`/modules/${moduleId}/videolibrary/`;

@Injectable({ providedIn: 'root' })
export class VodApiService {
  private readonly http = inject(HttpClient);

  getVodModule(appName: string, moduleId: number): Observable<VideoLibraryModuleData> {
    return this.http.get<VideoLibraryModuleData>(ApiUrls.fullUrl(appName, library(moduleId)));
  }

  getModuleVideos(appName: string, moduleId: number, query: PageRequest): Observable<PageResult<Video>> {
    return this.getPage(appName, `${library(moduleId)}videos/table/`, query);
  }

  getVodSections(
    appName: string,
    moduleId: number,
    query: PageRequest,
  ): Observable<PageResult<VideoSection>> {
    return this.getPage(appName, `${library(moduleId)}sections/table/`, query);
  }

  getSectionVideos(
    appName: string,
    moduleId: number,
    sectionSlug: string,
    query: PageRequest,
  ): Observable<PageResult<Video>> {
    return this.getPage(appName, library(moduleId) + apiPath`sections/${sectionSlug}/videos/table/`, query);
  }

  search(appName: string, moduleId: number, query: PageRequest): Observable<PageResult<Video>> {
    return this.getPage(appName, `${library(moduleId)}search/`, query);
  }

  likeVideo(appName: string, videoId: number): Observable<Video> {
    return this.http.post<Video>(ApiUrls.fullUrl(appName, apiPath`/videos/${videoId}/like/`), {});
  }

  unlikeVideo(appName: string, videoId: number): Observable<unknown> {
    return this.http.post(ApiUrls.fullUrl(appName, apiPath`/videos/${videoId}/unlike/`), {});
  }

  private getPage<T>(appName: string, path: string, { search = '', offset, limit = 10 }: PageRequest) {
    return this.http.get<PageResult<T>>(ApiUrls.fullUrl(appName, path), {
      params: { search, offset, limit },
    });
  }
}
