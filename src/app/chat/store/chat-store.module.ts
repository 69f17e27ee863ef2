/*
 * Registers the chat slice and its effects as a feature, which turns `isStoreLoaded` true, and
 * brings in the store of the calls with them.
 */
import { NgModule } from '@angular/core';
import { EffectsModule } from '@ngrx/effects';
import { StoreModule } from '@ngrx/store';
import { VideoCallStoreModule } from '@chat/calls/store/video-call-store.module';
import { registerPageFailure } from '@core/routing/page-failures';
import { ChatApiActions } from './chat-api.actions';
import { ChatDetailEffects } from './chat-detail.effects';
import { ChatEffects } from './chat.effects';
import { chatReducer } from './chat.reducer';
import { CHAT_FEATURE } from './chat.selectors';

// Runs when this file is first imported, so it is done before the effects below exist.
registerPageFailure(ChatApiActions.getChatDetailFailure);

/** What chats and calls do on every page. */
@NgModule({
  imports: [
    StoreModule.forFeature(CHAT_FEATURE, chatReducer),
    EffectsModule.forFeature([ChatEffects, ChatDetailEffects]),
    VideoCallStoreModule,
  ],
})
export class ChatStoreModule {}
