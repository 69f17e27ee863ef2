/*
 * Reads a video before its route opens and hands it over as the route's resolved data. A failed
 * read is shown as a message and turned into a redirect.
 */
import { inject, Injectable } from '@angular/core';
import { ActivatedRouteSnapshot, createUrlTreeFromSnapshot, RedirectCommand, Resolve } from '@angular/router';
import { catchError, Observable, of } from 'rxjs';
import { readRouteId } from '@core/routing/route-id';
import { RouteParam } from '@core/routing/route-paths';
import { ToastService } from '@ui/frame/toast.service';
import { VideoApiService } from '../video-api.service';
import { Video } from '../video.models';

/** A video that can't be read doesn't open its page: people stay in, or come to, the library. */
@Injectable({ providedIn: 'root' })
export class VodVideoResolver implements Resolve<Video> {
  private readonly api = inject(VideoApiService);
  private readonly toasts = inject(ToastService);

  resolve(route: ActivatedRouteSnapshot): Observable<Video | RedirectCommand> {
    return this.api.getVideo(route.params[RouteParam.appName], readRouteId(route.params, 'videoId')).pipe(
      catchError((error: unknown) => {
        this.toasts.failure(error);
        // The command is emitted as a value, so the stream ends normally and the router follows
        // it. From `video/12`, two steps up reach the library's own path, to which `display` is
        // added.
        return of(new RedirectCommand(createUrlTreeFromSnapshot(route, ['../../display'])));
      }),
    );
  }
}
