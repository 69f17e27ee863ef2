/*
 * Shows one message as plain interpolated text, so markup typed into it appears as characters, and
 * gives only the peer's messages an avatar.
 */
import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ChatAvatarComponent } from '@chat/chat-avatar/chat-avatar.component';
import { PersonSummary } from '@people/people.models';
import { isEmojiOnly } from '@ui/media/emoji/is-emoji-only';

@Component({
  selector: 'ov-chat-v2-message',
  imports: [ChatAvatarComponent, TranslatePipe],
  template: `
    <article [class.peer]="sentByPeer()">
      <!-- Read out in one go with the text, which is therefore no paragraph of its own. -->
      <span class="ov-visually-hidden">{{ 'CHAT_MESSAGE_ARIA_LABEL' | translate: user() }}&nbsp;</span>
      @if (sentByPeer()) {
        <ov-chat-avatar [person]="user()" />
      }
      <p role="none" dir="auto" [class.emoji-only]="isEmojiOnly()">{{ message() }}</p>
    </article>
  `,
  styleUrl: './chat-v2-message.component.scss',
})
export class ChatV2MessageComponent {
  /**
   * Feeds the label for screen readers on both sides, though the avatar shows for the peer alone.
   */
  readonly user = input<PersonSummary>();
  readonly message = input.required<string>();
  readonly sentByPeer = input(false);

  /**
   * Worked out again only when the message changes; it sets the class emoji-only on the paragraph.
   */
  protected readonly isEmojiOnly = computed(() => isEmojiOnly(this.message()));
}
