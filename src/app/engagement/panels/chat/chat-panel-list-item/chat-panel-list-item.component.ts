/*
 * Shows one chat message and works out how it looks beside the one before it. The parent passes in
 * both messages, and the computed values follow whenever either changes. Deleting is only
 * announced through an output; nothing is removed here.
 */
import { Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PersonIconComponent } from '@people/person/person-icon/person-icon.component';
import { PersonNameComponent } from '@people/person/person-name/person-name.component';
import { PersonPopoverDirective } from '@people/person/person-popover/person-popover.directive';
import { IconComponent } from '@ui/frame/icon/icon.component';
import { isEmojiOnly } from '@ui/media/emoji/is-emoji-only';
import { DateFormatPipe } from '@ui/pipes/date-format.pipe';
import { CompileHtmlDirective } from '@ui/rich-html/compile-html.directive';
import { SessionChatMessage } from '../chat-panel.models';
import { beginsDay, isSubsequent } from './message-looks';

@Component({
  selector: 'ov-chat-panel-list-item',
  imports: [
    CompileHtmlDirective,
    DateFormatPipe,
    IconComponent,
    PersonIconComponent,
    PersonNameComponent,
    PersonPopoverDirective,
    TranslatePipe,
  ],
  templateUrl: './chat-panel-list-item.component.html',
  styleUrl: './chat-panel-list-item.component.scss',
})
export class ChatPanelListItemComponent {
  readonly message = input.required<SessionChatMessage>();
  /**
   * Left out where no message comes before: the message then begins a day and is nobody's
   * continuation.
   */
  readonly previousMessage = input<SessionChatMessage>();
  readonly isHighlighted = input(false);
  readonly canDelete = input(false);
  /** With what was said, and by whom. */
  readonly deleteClicked = output<string>();

  /**
   * Compares calendar days, so one minute across midnight is enough for a new day.
   */
  protected readonly beginsDay = computed(() => beginsDay(this.message(), this.previousMessage()));
  /**
   * Needs the same author and less than 40 seconds between the two times.
   */
  protected readonly isSubsequent = computed(() => isSubsequent(this.message(), this.previousMessage()));
  /**
   * A message without text is judged as an empty string.
   */
  protected readonly isEmojiOnly = computed(() => isEmojiOnly(this.message().message ?? ''));
}
