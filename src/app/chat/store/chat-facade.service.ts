/*
 * Reads the chat slice as observables and passes actions on to the store, so callers need not know
 * the selectors. The reads work before the slice is registered as well: the selectors then give
 * empty values, such as no chats, 0 or 'loading'.
 */
import { inject, Injectable } from '@angular/core';
import { Action, Store } from '@ngrx/store';
import { Observable } from 'rxjs';
import { ChatConversation, ChatDetail, ChatMessage, LoadStatus } from '@chat/chat.models';
import { ChatSelectors } from './chat.selectors';

@Injectable({ providedIn: 'root' })
export class ChatFacadeService {
  private readonly store = inject(Store);

  /**
   * Tells whether the slice is registered, not whether the list was fetched; `getListStatus` tells
   * that.
   */
  isStoreLoaded(): Observable<boolean> {
    return this.store.select(ChatSelectors.isStoreLoaded);
  }

  getChats(): Observable<ChatConversation[]> {
    return this.store.select(ChatSelectors.chats);
  }

  getBadgeNumber(): Observable<number> {
    return this.store.select(ChatSelectors.badgeNumber);
  }

  getListStatus(): Observable<LoadStatus> {
    return this.store.select(ChatSelectors.listStatus);
  }

  /**
   * Builds a new selector per call, so nothing memoized is shared between two calls for the same
   * chat.
   */
  getDetail(chatId: number): Observable<ChatDetail | undefined> {
    return this.store.select(ChatSelectors.detail(chatId));
  }

  getMessages(chatId: number): Observable<ChatMessage[]> {
    return this.store.select(ChatSelectors.messages(chatId));
  }

  getPopupOpen(): Observable<boolean> {
    return this.store.select(ChatSelectors.popupOpen);
  }

  getPopupChatId(): Observable<number | undefined> {
    return this.store.select(ChatSelectors.popupChatId);
  }

  dispatch(action: Action): void {
    this.store.dispatch(action);
  }
}
