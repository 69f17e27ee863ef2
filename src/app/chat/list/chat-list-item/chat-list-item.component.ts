/*
 * Shows one ChatRow of a list and reports a click, leaving it to the list to open the
 * conversation.
 */
import { SlicePipe } from '@angular/common';
import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ChatAvatarComponent } from '@chat/chat-avatar/chat-avatar.component';
import { PersonNameComponent } from '@people/person/person-name/person-name.component';
import { DateFormatPipe } from '@ui/pipes/date-format.pipe';
import { ChatRow } from '../chat-list';

@Component({
  selector: 'ov-chat-list-item',
  imports: [ChatAvatarComponent, DateFormatPipe, PersonNameComponent, SlicePipe, TranslatePipe],
  templateUrl: './chat-list-item.component.html',
  styleUrls: ['../chat-row.scss', './chat-list-item.component.scss'],
})
export class ChatListItemComponent {
  readonly chat = input.required<ChatRow>();
  /**
   * Carries no id, so whoever listens has to know which row it belongs to.
   */
  readonly itemClicked = output();
}
