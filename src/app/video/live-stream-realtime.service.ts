import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { ToastService } from '@core/notifications/toast.service';
import { RealtimeChangeKind } from '@core/realtime/realtime.models';
import { pathSegments } from '@core/routing/path-segments';
import { ModuleTypePath, RoutePath } from '@core/routing/route-paths';
import { LiveStream, LiveStreamStatus } from './video.models';

@Injectable({ providedIn: 'root' })
export class LiveStreamRealtimeService {
  private readonly router = inject(Router);
  private readonly toasts = inject(ToastService);

  /** Tells those who wait on the page of a session that its stream begins. */
  realTimeUpdate(change: RealtimeChangeKind, stream: LiveStream, known: LiveStream | null | undefined): void {
    const begins = known?.status === LiveStreamStatus.Idle && stream.status === LiveStreamStatus.Active;
    if (change === RealtimeChangeKind.Update && begins && this.shouldRespondToRealtimeEvents(stream))
      this.toasts.notify('LIVE_STREAM_ACTIVE_TOAST_MESSAGE');
  }

  /** Whether the page on screen shows the stream: its own page, or that of its session. */
  shouldRespondToRealtimeEvents({ id, agenda_session: session }: LiveStream): boolean {
    const path = pathSegments(this.router.url).slice(1).join('/');
    return (
      path === `${RoutePath.liveStream}/${id}` ||
      (!!session && path.endsWith(`/${ModuleTypePath.agenda}/${RoutePath.session}/${session.id}`))
    );
  }
}
