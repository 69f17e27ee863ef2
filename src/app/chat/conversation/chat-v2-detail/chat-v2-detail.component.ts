/*
 * Shows a conversation in the second generation's look, with the messages in the thread, the
 * writing in the footer and the state from injectConversation.
 */
import { booleanAttribute, Component, input } from '@angular/core';
import { PersonHeaderComponent } from '@people/person/person-header/person-header.component';
import { LoadFailureComponent } from '@ui/frame/load-failure/load-failure.component';
import { LoadingSpinnerComponent } from '@ui/frame/loading-spinner/loading-spinner.component';
import { ChatThreadComponent } from '../chat-thread/chat-thread.component';
import { ChatV2DetailFooterComponent } from '../chat-v2-detail-footer/chat-v2-detail-footer.component';
import { injectConversation } from '../conversation';

@Component({
  selector: 'ov-chat-v2-detail',
  imports: [
    ChatThreadComponent,
    ChatV2DetailFooterComponent,
    LoadFailureComponent,
    LoadingSpinnerComponent,
    PersonHeaderComponent,
  ],
  templateUrl: './chat-v2-detail.component.html',
  styleUrl: './chat-v2-detail.component.scss',
})
export class ChatV2DetailComponent {
  readonly chatId = input.required<number>();
  /**
   * Off unless set; the bare attribute turns it on.
   */
  readonly displayHeader = input(false, { transform: booleanAttribute });

  /**
   * Has to stand above chat: fields are initialised in order, and chat passes it on as the limit
   * of the message box.
   */
  protected readonly maxLength = 500;
  protected readonly chat = injectConversation(this.chatId, this.maxLength);
}
