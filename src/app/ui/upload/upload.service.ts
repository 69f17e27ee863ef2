import { HttpClient, HttpErrorResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import type { UpChunk } from '@mux/upchunk';
import {
  catchError,
  defer,
  filter,
  from,
  fromEvent,
  last,
  map,
  merge,
  Observable,
  startWith,
  switchMap,
  throwError,
  timer,
} from 'rxjs';
import { ajax, AjaxError } from 'rxjs/ajax';
import { ApiUrls } from '@core/rest/api-urls';
import { failWhenSilent, LONGEST_FILE_SILENCE_MS } from '@core/rest/fail-when-silent';
import { UploadUrlResponse, UploadUrlService } from './upload-url.service';

export type VideoUploadEvent =
  /** `abort` of the instance is the only way to stop the upload. */
  | { name: 'start'; instance: UpChunk }
  /** In percent. */
  | { name: 'progress'; progress: number }
  /** With the platform's id of the video. */
  | { name: 'success'; id: number };

/** The platform's record of an uploaded picture. */
export interface UploadedImage {
  app_image: { image_url: string };
}

/** Puts people's files on the platform. */
@Injectable({ providedIn: 'root' })
export class UploadService {
  private readonly aws = inject(UploadUrlService);
  private readonly http = inject(HttpClient);

  /** Gives the picture's public address. */
  image(appName: string, file: File): Observable<string> {
    return defer(() => {
      const key = file.name
        ? `${crypto.randomUUID()}-${encodeURIComponent(file.name)}`
        : this.getKey(appName, this.getExtension(file.type));
      return this.aws.getUploadUrl(appName, key).pipe(
        switchMap((form) => this.sendToStorage(form, file).pipe(map(() => form.url))),
        switchMap((url) => this.getFromTempUrl(appName, this.getDestination(url, key))),
        map(({ app_image }) => app_image.image_url),
      );
    });
  }

  video(appName: string, file: File): Observable<VideoUploadEvent> {
    return from(import('@mux/upchunk')).pipe(
      switchMap(({ createUpload }) =>
        this.http
          .post<{ id: number; upload_url: string }>(ApiUrls.fullUrl(appName, '/videos/'), {
            title: file.name,
          })
          .pipe(
            switchMap(({ id, upload_url }) => followUpload(createUpload({ endpoint: upload_url, file }), id)),
          ),
      ),
    );
  }

  /** Makes a picture of the app out of a file that lies in the storage for the moment. */
  getFromTempUrl(appName: string, url: string): Observable<UploadedImage> {
    const body = { app: appName, url, name: 'unused' };
    return this.http.post<UploadedImage>(ApiUrls.fullUrl(appName, '/images/from-temp-url/'), body);
  }

  /** The key of a file that has no name. */
  getKey(appName: string, extension: string): string {
    return `${appName}-${Date.now()}${extension}`;
  }

  getExtension(mimeType: string): string {
    return `.${mimeType.split('/').at(-1)}`;
  }

  getDestination(storageUrl: string, key: string): string {
    return `${storageUrl}temp/${key}`;
  }

  private sendToStorage({ url, fields }: UploadUrlResponse, file: File): Observable<unknown> {
    const form = new FormData();
    Object.entries(fields).forEach(([name, value]) => form.append(name, value));
    form.append('file', file);
    // Unlike the client's own requests it tells its progress, and the storage gets none of their headers.
    return ajax({ url, method: 'POST', body: form, responseType: 'text', includeUploadProgress: true }).pipe(
      failWhenSilent(url, LONGEST_FILE_SILENCE_MS),
      last(),
      catchError(({ status }: AjaxError | HttpErrorResponse) =>
        throwError(() => new HttpErrorResponse({ url, status })),
      ),
    );
  }
}

function followUpload(instance: UpChunk, id: number): Observable<VideoUploadEvent> {
  return new Observable((subscriber) => {
    instance.on('progress', ({ detail }) => subscriber.next({ name: 'progress', progress: detail }));
    instance.on('success', () => {
      subscriber.next({ name: 'success', id });
      subscriber.complete();
    });
    instance.on('error', ({ detail }) => subscriber.error(new Error(detail.message)));
    subscriber.add(
      merge(fromEvent(instance, 'progress'), fromEvent(instance, 'online'))
        .pipe(
          startWith(undefined),
          switchMap(() => timer(LONGEST_FILE_SILENCE_MS)),
          // Without a connection it waits for one by itself.
          filter(() => !instance.offline),
        )
        .subscribe(() => subscriber.error(new Error('The storage no longer answers.'))),
    );
    subscriber.next({ name: 'start', instance });
  });
}
