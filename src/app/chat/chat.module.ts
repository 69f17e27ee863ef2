import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { ChatPageComponent } from './chat-page/chat-page.component';
import { ChatStoreModule } from './store/chat-store.module';

/** One conversation as a page. */
@NgModule({
  imports: [ChatStoreModule, RouterModule.forChild([{ path: ':chatId', component: ChatPageComponent }])],
})
export class ChatModule {}
