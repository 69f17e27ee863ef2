/*
 * Shows the second generation's list of conversations without a page frame of its own, taking
 * rows, search and actions from injectChatList.
 */
import { Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { LoadFailureComponent } from '@ui/frame/load-failure/load-failure.component';
import { LoadingSpinnerComponent } from '@ui/frame/loading-spinner/loading-spinner.component';
import { SearchBarComponent } from '@ui/search/search-bar/search-bar.component';
import { injectChatList } from '../chat-list';
import { ChatV2ListItemComponent } from '../chat-v2-list-item/chat-v2-list-item.component';

@Component({
  selector: 'ov-chat-v2-list',
  imports: [
    ChatV2ListItemComponent,
    LoadFailureComponent,
    LoadingSpinnerComponent,
    SearchBarComponent,
    TranslatePipe,
  ],
  templateUrl: './chat-v2-list.component.html',
  styleUrl: './chat-v2-list.component.scss',
})
export class ChatV2ListComponent {
  /**
   * Has to be set up here or in the constructor, as injectChatList calls inject.
   */
  protected readonly list = injectChatList();
}
