import { inject, Injectable } from '@angular/core';
import { Action, Store } from '@ngrx/store';
import { combineLatest, distinctUntilChanged, map, Observable } from 'rxjs';
import { AuthenticationFacadeService } from '@auth/store/authentication-facade.service';
import { ChatConversation, ChatDetail, ChatMessage, isUnread, LoadStatus } from '@chat/chat.models';
import type { ChatState } from './chat.reducer';

export const CHAT_FEATURE = 'chat';

const NONE: never[] = [];

/** The slice is loaded after the start (`ChatStartEffects`); until then this reads as an empty one. */
@Injectable({ providedIn: 'root' })
export class ChatFacadeService {
  private readonly authentication = inject(AuthenticationFacadeService);
  private readonly store = inject<Store<{ [CHAT_FEATURE]?: ChatState }>>(Store);

  isStoreLoaded(): Observable<boolean> {
    return this.select((state) => !!state);
  }

  getChats(): Observable<ChatConversation[]> {
    return this.select((state) => state?.chats ?? NONE);
  }

  /** Counts conversations, not messages. */
  getBadgeNumber(): Observable<number> {
    return combineLatest([this.getChats(), this.authentication.getAuthenticatedPerson()]).pipe(
      map(([chats, me]) => chats.filter((chat) => me && isUnread(chat, me.id)).length),
      distinctUntilChanged(),
    );
  }

  getListStatus(): Observable<LoadStatus> {
    return this.select((state) => state?.listStatus ?? 'loading');
  }

  /** Nothing while no view shows the conversation. */
  getDetail(chatId: number): Observable<ChatDetail | undefined> {
    return this.select((state) => state?.details[chatId]);
  }

  getMessages(chatId: number): Observable<ChatMessage[]> {
    return this.select((state) => state?.messages[chatId] ?? NONE);
  }

  getPopupOpen(): Observable<boolean> {
    return this.select((state) => !!state?.popup.open);
  }

  /** Nothing while the popup shows the list. */
  getPopupChatId(): Observable<number | undefined> {
    return this.select((state) => state?.popup.chatId);
  }

  dispatch(action: Action): void {
    this.store.dispatch(action);
  }

  private select<T>(read: (state: ChatState | undefined) => T): Observable<T> {
    return this.store.select((root) => read(root[CHAT_FEATURE]));
  }
}
