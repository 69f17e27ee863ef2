import { inject, Injectable } from '@angular/core';
import type { ClientOptions, RealtimeClient } from 'ably';
import { EnvironmentService } from '@core/services/environment.service';

@Injectable({ providedIn: 'root' })
export class RealtimeClientFactoryService {
  private readonly environment = inject(EnvironmentService);

  /** The client's code comes with the first call, so that it never delays the start. */
  async createAblyClient(options: ClientOptions): Promise<RealtimeClient> {
    const { BaseRealtime, FetchRequest, WebSocketTransport } = await import('ably/modular');
    return new BaseRealtime({
      // The browser announces the page's end before a download too, though the page stays. When it really ends,
      // the browser itself closes the connection.
      closeOnUnload: false,
      // A line that is only just back often fails once more: by itself the client would then wait for 15 seconds.
      disconnectedRetryTimeout: 3000,
      ...options,
      ...this.environment.realtime,
      plugins: { FetchRequest, WebSocketTransport },
    });
  }
}
