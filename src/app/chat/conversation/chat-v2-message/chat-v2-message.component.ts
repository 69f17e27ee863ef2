import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ChatAvatarComponent } from '@chat/chat-avatar/chat-avatar.component';
import { PersonSummary } from '@people/people.models';
import { isEmojiOnly } from '@ui/media/emoji/is-emoji-only';
import { CompileHtmlDirective } from '@ui/rich-html/compile-html.directive';

@Component({
  selector: 'ov-chat-v2-message',
  imports: [ChatAvatarComponent, CompileHtmlDirective, TranslatePipe],
  template: `
    <article [class.peer]="sentByPeer()" [attr.aria-label]="'CHAT_MESSAGE_ARIA_LABEL' | translate: user()">
      @if (sentByPeer()) {
        <ov-chat-avatar [person]="user()" />
      }
      <p
        writtenBy="attendee"
        markup="plain"
        [class.emoji-only]="isEmojiOnly()"
        [ovCompileHtml]="message()"
      ></p>
    </article>
  `,
  styleUrl: './chat-v2-message.component.scss',
})
export class ChatV2MessageComponent {
  readonly user = input<PersonSummary>();
  readonly message = input.required<string>();
  readonly sentByPeer = input(false);

  protected readonly isEmojiOnly = computed(() => isEmojiOnly(this.message()));
}
