import { Injectable } from '@angular/core';
import { filter, map, Observable, take } from 'rxjs';
import { PageResult } from '@ui/lists/list.models';
import { Video } from '../video.models';

@Injectable({ providedIn: 'root' })
export class VodService {
  /** The video for the banner, if the first of these pages that isn't empty has one. Later pages change nothing. */
  getFeatured(page$: Observable<PageResult<Video>>): Observable<Video | undefined> {
    return page$.pipe(
      filter(({ results }) => results.length > 0),
      take(1),
      map(({ results }) => results.find(({ featured }) => featured)),
    );
  }
}
