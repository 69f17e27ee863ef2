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
      // A page hears of its end also before a download that replaces nothing, and before the browser keeps it
      // for a return. The browser closes the connection of one that really ends.
      closeOnUnload: false,
      ...options,
      ...this.environment.realtime,
      plugins: { FetchRequest, WebSocketTransport },
    });
  }
}
