/*
 * Turns the conversations in the store into searchable, sorted rows for a list. Chats, search
 * term, signed-in person and deleted person are all signals, so the rows are worked out again when
 * one of them changes. Opening a chat and retrying only dispatch actions. injectChatList needs an
 * injection context, and calling it already announces the list to the store.
 */
import { computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl } from '@angular/forms';
import { ChatConversation, ChatMessage, getPeer, isUnread } from '@chat/chat.models';
import { injectDeletedPerson } from '@chat/deleted-person';
import { ChatFacadeService } from '@chat/store/chat-facade.service';
import { ChatListActions } from '@chat/store/chat-view.actions';
import { AuthenticationFacadeService } from '@core/login/store/authentication-facade.service';
import { Contact } from '@people/people.models';
import { SearchService } from '@ui/search/search.service';

export interface ChatRow {
  id: number;
  peer: Contact;
  lastMessage: ChatMessage;
  isLastMessageMine: boolean;
  hasNewMessage: boolean;
}

/** The conversations that have a message and whose other person's first or last name holds the term, newest first. */
function getChatRows(
  chats: ChatConversation[],
  myId: number,
  searchTerm: string,
  deletedPerson: Contact,
): ChatRow[] {
  const term = searchTerm.toLowerCase();
  // flatMap and filter make new arrays, so sort leaves the order of the store's own array
  // untouched.
  return chats
    .flatMap((chat): ChatRow[] => {
      const { id, peers, r_last_message: lastMessage } = chat;
      // Without the signed-in person among the peers, getPeer would simply return the first of
      // them, so such a conversation is left out.
      if (!lastMessage || !peers.some((person) => person.id === myId)) return [];
      // A deleted person can thus be searched for by the translated name.
      const peer = getPeer(chat, myId) ?? deletedPerson;
      const isLastMessageMine = lastMessage.sender === myId;
      return [{ id, peer, lastMessage, isLastMessageMine, hasNewMessage: isUnread(chat, myId) }];
    })
    .filter(
      ({ peer }) =>
        !term || [peer.first_name, peer.last_name].some((name) => name?.toLowerCase().includes(term)),
    )
    .sort((a, b) => Date.parse(b.lastMessage.created) - Date.parse(a.lastMessage.created));
}

/** What a list of conversations shows and does, in either generation. Each list has a search of its own. */
export function injectChatList() {
  const facade = inject(ChatFacadeService);
  const deletedPerson = injectDeletedPerson();
  const search = new FormControl('', { nonNullable: true });
  // requireSync throws unless a value comes at once on subscribing, which spares the signal an
  // undefined.
  const searchTerm = toSignal(inject(SearchService).getSearchObservable(search), { requireSync: true });
  const chats = toSignal(facade.getChats(), { requireSync: true });
  const me = toSignal(inject(AuthenticationFacadeService).getAuthenticatedPerson());

  const rows = computed(() => {
    const myId = me()?.id;
    // Empty until the signed-in person is known, since neither the peer nor what is unread can be
    // told without the id.
    return myId ? getChatRows(chats(), myId, searchTerm(), deletedPerson()) : [];
  });

  facade.dispatch(ChatListActions.enterListPage());

  return {
    search,
    status: toSignal(facade.getListStatus(), { requireSync: true }),
    rows,
    retry: (): void => facade.dispatch(ChatListActions.retry()),
    open: (chatId: number): void => facade.dispatch(ChatListActions.goToChat({ chatId })),
  };
}
