import { inject, Injectable } from '@angular/core';
import type { ClientOptions, Realtime } from 'ably';
import { EnvironmentService } from '@core/services/environment.service';

@Injectable({ providedIn: 'root' })
export class RealtimeClientFactoryService {
  private readonly environment = inject(EnvironmentService);

  /** The client's code comes with the first call, so that it never delays the start. */
  async createAblyClient(options: ClientOptions): Promise<Realtime> {
    const { Realtime } = await import('ably');
    return new Realtime({ ...options, ...this.environment.realtime });
  }
}
