/*
 * Turns the messages of a conversation into rows for its template, working out for each whether a
 * time stands over it and which side it belongs to.
 */
import { booleanAttribute, Component, computed, input } from '@angular/core';
import { ChatMessage } from '@chat/chat.models';
import { PersonSummary } from '@people/people.models';
import { DateFormatPipe } from '@ui/pipes/date-format.pipe';
import { AutoScrollBottomComponent } from '@ui/scrolling/auto-scroll-bottom.component';
import { hasNews } from '@ui/scrolling/has-news';
import { ChatMessageComponent } from '../chat-message/chat-message.component';
import { ChatV2MessageComponent } from '../chat-v2-message/chat-v2-message.component';
import { isAfterTimeBreak } from '../time-break';

/** The messages of one conversation. */
@Component({
  selector: 'ov-chat-thread',
  imports: [AutoScrollBottomComponent, ChatMessageComponent, ChatV2MessageComponent, DateFormatPipe],
  templateUrl: './chat-thread.component.html',
  styleUrl: './chat-thread.component.scss',
})
export class ChatThreadComponent {
  readonly messages = input.required<ChatMessage[]>();
  readonly me = input<PersonSummary>();
  readonly peer = input.required<PersonSummary>();
  /**
   * A bare v2 attribute counts as true.
   */
  readonly v2 = input(false, { transform: booleanAttribute });
  readonly isSending = input(false);

  /** The first message of all is news too. */
  protected readonly hasNews = hasNews(() => [0, ...this.messages().map(({ id }) => id)]);
  /**
   * Takes the messages in the order given and compares each with the one before; the first has
   * none and therefore shows its time. As long as me is unknown, every message counts as the
   * peer's, since no sender equals undefined.
   */
  protected readonly rows = computed(() =>
    this.messages().map((message, i, messages) => ({
      message,
      showsTime: isAfterTimeBreak(message, messages[i - 1]),
      sentByPeer: message.sender !== this.me()?.id,
    })),
  );
}
