/*
 * Shows one conversation, taken from the route, in the chat generation in use. The id is a signal,
 * so the detail below follows when the route changes to another conversation.
 */
import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ChatPopupService } from '@chat/chat-popup.service';
import { ChatV1DetailComponent } from '@chat/conversation/chat-v1-detail/chat-v1-detail.component';
import { ChatV2DetailComponent } from '@chat/conversation/chat-v2-detail/chat-v2-detail.component';
import { injectRouteId } from '@core/routing/route-id';

@Component({
  selector: 'ov-chat-page',
  imports: [ChatV1DetailComponent, ChatV2DetailComponent],
  template: `
    @if (useV2) {
      <ov-chat-v2-detail displayHeader [chatId]="chatId()" />
    } @else {
      <ov-chat-v1-detail [chatId]="chatId()" />
    }
  `,
  host: { class: 'ion-page' },
})
export class ChatPageComponent {
  /**
   * With requireSync the route id has to be there at once, or an error is thrown. In return the
   * signal's type has no undefined.
   */
  protected readonly chatId = toSignal(injectRouteId('chatId'), { requireSync: true });
  protected readonly useV2 = inject(ChatPopupService).useV2();
}
