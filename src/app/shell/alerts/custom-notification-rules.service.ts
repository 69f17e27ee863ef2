import { inject, Injectable } from '@angular/core';
import { WindowToken } from '@core/services/window.token';

@Injectable({ providedIn: 'root' })
export class CustomNotificationRulesService {
  private readonly window = inject(WindowToken);

  /** Nobody needs to be told of a chat message while reading the chat. */
  shouldDisplayNotification(eventType: string): boolean {
    return !(eventType === 'chatmessage_sent' && this.window.location.href.includes('/chat/'));
  }
}
