import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { ChatListPageComponent } from './chat-list-page/chat-list-page.component';
import { ChatStoreModule } from './store/chat-store.module';

/** The list of somebody's conversations. */
@NgModule({
  imports: [ChatStoreModule, RouterModule.forChild([{ path: '', component: ChatListPageComponent }])],
})
export class UserChatModule {}
