/*
 * Shows the list of conversations in the chat generation in use. The choice is read once, when the
 * page is created, so an open page does not switch over.
 */
import { Component, inject } from '@angular/core';
import { ChatPopupService } from '@chat/chat-popup.service';
import { ChatV1ListComponent } from '@chat/list/chat-v1-list/chat-v1-list.component';
import { ChatV2ListComponent } from '@chat/list/chat-v2-list/chat-v2-list.component';

@Component({
  selector: 'ov-chat-list-page',
  imports: [ChatV1ListComponent, ChatV2ListComponent],
  template: `
    @if (useV2) {
      <ov-chat-v2-list />
    } @else {
      <ov-chat-v1-list />
    }
  `,
  host: { class: 'ion-page' },
})
export class ChatListPageComponent {
  protected readonly useV2 = inject(ChatPopupService).useV2();
}
