/*
 * Shows the first generation's list inside a page frame and tells the store when it comes and
 * goes.
 */
import { Component, inject, OnDestroy } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { ChatFacadeService } from '@chat/store/chat-facade.service';
import { ChatListActions } from '@chat/store/chat-view.actions';
import { LoadFailureComponent } from '@ui/frame/load-failure/load-failure.component';
import { LoadingSpinnerComponent } from '@ui/frame/loading-spinner/loading-spinner.component';
import { NoDataComponent } from '@ui/frame/no-data/no-data.component';
import { PageComponent } from '@ui/frame/page/page.component';
import { SearchBarComponent } from '@ui/search/search-bar/search-bar.component';
import { injectChatList } from '../chat-list';
import { ChatListItemComponent } from '../chat-list-item/chat-list-item.component';

@Component({
  selector: 'ov-chat-v1-list',
  imports: [
    ChatListItemComponent,
    IonContent,
    LoadFailureComponent,
    LoadingSpinnerComponent,
    NoDataComponent,
    PageComponent,
    SearchBarComponent,
  ],
  templateUrl: './chat-v1-list.component.html',
  styleUrl: './chat-v1-list.component.scss',
})
export class ChatV1ListComponent implements OnDestroy {
  private readonly facade = inject(ChatFacadeService);
  /**
   * Creating the list dispatches enterListPage, so the store hears of it while the component is
   * still being built.
   */
  protected readonly list = injectChatList();

  /**
   * Dispatches the counterpart of enterListPage, which injectChatList leaves to its caller, as it
   * registers no cleanup.
   */
  ngOnDestroy(): void {
    this.facade.dispatch(ChatListActions.leavePage());
  }
}
