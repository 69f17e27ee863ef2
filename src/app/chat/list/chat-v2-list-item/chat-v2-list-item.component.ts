/*
 * Shows one ChatRow in the second generation's look, with the online status among its parts, and
 * leaves opening the conversation to the list.
 */
import { SlicePipe } from '@angular/common';
import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ChatAvatarComponent } from '@chat/chat-avatar/chat-avatar.component';
import { OnlineStatusComponent } from '@people/person/online-status/online-status.component';
import { PersonNameComponent } from '@people/person/person-name/person-name.component';
import { DateFormatPipe } from '@ui/pipes/date-format.pipe';
import { ChatRow } from '../chat-list';

/**
 * The shared row styles come first, so the item's own win where both are equally specific.
 */
@Component({
  selector: 'ov-chat-v2-list-item',
  imports: [
    ChatAvatarComponent,
    DateFormatPipe,
    OnlineStatusComponent,
    PersonNameComponent,
    SlicePipe,
    TranslatePipe,
  ],
  templateUrl: './chat-v2-list-item.component.html',
  styleUrls: ['../chat-row.scss', './chat-v2-list-item.component.scss'],
})
export class ChatV2ListItemComponent {
  readonly chat = input.required<ChatRow>();
  readonly itemClicked = output();
}
