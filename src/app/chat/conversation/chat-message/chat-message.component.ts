/*
 * Shows one message as an avatar and a bubble, with the text put through the rich-html directive
 * rather than interpolated as in the second generation.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ChatAvatarComponent } from '@chat/chat-avatar/chat-avatar.component';
import { PersonSummary } from '@people/people.models';
import { CompileHtmlDirective } from '@ui/rich-html/compile-html.directive';

@Component({
  selector: 'ov-chat-message',
  imports: [ChatAvatarComponent, CompileHtmlDirective, TranslatePipe],
  template: `
    <article [class.peer]="sentByPeer()">
      <ov-chat-avatar [person]="user()" />
      <div class="bubble" role="paragraph">
        <!-- Read out in one go with the text, which is therefore no paragraph of its own. -->
        <span class="ov-visually-hidden">{{ 'CHAT_MESSAGE_ARIA_LABEL' | translate: user() }}&nbsp;</span>
        <p role="none" writtenBy="attendee" markup="typed" [ovCompileHtml]="message()"></p>
      </div>
    </article>
  `,
  styleUrl: './chat-message.component.scss',
})
export class ChatMessageComponent {
  /**
   * May be missing, in which case the avatar and the label for screen readers are given undefined.
   */
  readonly user = input<PersonSummary>();
  readonly message = input.required<string>();
  /**
   * Adds the class peer and nothing more; the avatar is there for either side.
   */
  readonly sentByPeer = input(false);
}
