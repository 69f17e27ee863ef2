import { Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';
import { LiveStream, LiveStreamStatus } from '../video.models';

type StreamListGroups = Record<LiveStreamStatus, LiveStream[]>;

@Injectable({ providedIn: 'root' })
export class LiveStreamService {
  /** Those that are live apart from those that wait. Nothing while there is no list. */
  mapListStreams(streams$: Observable<LiveStream[] | undefined>): Observable<StreamListGroups | undefined> {
    return streams$.pipe(
      map(
        (streams) =>
          streams && {
            active: streams.filter(({ status }) => status === LiveStreamStatus.Active),
            idle: streams.filter(({ status }) => status === LiveStreamStatus.Idle),
          },
      ),
    );
  }
}
