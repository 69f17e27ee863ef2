import { booleanAttribute, Component, computed, input, linkedSignal, untracked } from '@angular/core';
import { ChatMessage } from '@chat/chat.models';
import { PersonSummary } from '@people/people.models';
import { AutoScrollBottomComponent } from '@ui/lists/auto-scroll-bottom.component';
import { InfiniteScrollDirective } from '@ui/lists/infinite-scroll.directive';
import { DateFormatPipe } from '@ui/pipes/date-format.pipe';
import { ChatMessageComponent } from '../chat-message/chat-message.component';
import { ChatV2MessageComponent } from '../chat-v2-message/chat-v2-message.component';
import { isAfterTimeBreak } from '../message-rules';

const FIRST_ROWS = 30;
const MOST_ROWS = 100;
/** Few enough to be drawn between two frames or so. */
const STEP = 10;

/** The messages of one conversation. Only a stretch of them is drawn, which moves along with the reader. */
@Component({
  selector: 'ov-chat-thread',
  imports: [
    AutoScrollBottomComponent,
    ChatMessageComponent,
    ChatV2MessageComponent,
    DateFormatPipe,
    InfiniteScrollDirective,
  ],
  templateUrl: './chat-thread.component.html',
  styleUrl: './chat-thread.component.scss',
})
export class ChatThreadComponent {
  readonly messages = input.required<ChatMessage[]>();
  readonly me = input<PersonSummary>();
  readonly peer = input.required<PersonSummary>();
  readonly v2 = input(false, { transform: booleanAttribute });
  readonly isSending = input(false);

  private readonly chatId = computed(() => this.messages().at(0)?.chat);
  private readonly newestStart = computed(() => Math.max(0, this.messages().length - FIRST_ROWS));

  /** Without an end it takes in new messages, and nothing goes from under the reader for them. */
  private readonly stretch = linkedSignal<number | undefined, { start: number; end?: number }>({
    source: this.chatId,
    computation: () => ({ start: untracked(this.newestStart) }),
  });

  protected readonly start = computed(() => Math.min(this.stretch().start, this.newestStart()));
  protected readonly showsNewest = computed(() => this.stretch().end === undefined);

  protected readonly rows = computed(() => {
    const messages = this.messages();
    return messages.slice(this.start(), this.stretch().end).map((message, i) => ({
      message,
      showsTime: isAfterTimeBreak(message, messages[this.start() + i - 1]),
      sentByPeer: message.sender !== this.me()?.id,
    }));
  });

  protected move(steps: -1 | 1): void {
    const start = Math.max(0, this.start() + steps * STEP);
    const end = start + MOST_ROWS;
    this.stretch.set({ start, end: end < this.messages().length ? end : undefined });
  }

  protected showNewest(): void {
    if (!this.showsNewest()) this.stretch.set({ start: this.newestStart() });
  }
}
