/*
 * Reads and writes conversations and their messages over HTTP. Responses that hold a conversation
 * pass through completeChat before they leave, so callers get the same shape from the list, a
 * single read and a creation. Messages are handed on as they arrive.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';
import { apiPath, ApiUrls } from '@core/rest/api-urls';
import { inBackground } from '@core/rest/background-request';
import { ChatConversation, ChatMessage, completeChat } from './chat.models';

/**
 * Shared by the requests that return conversations, so that the peers come expanded in all of
 * them. A new one should pass it too.
 */
const WITH_PEERS = { params: { expand: 'peers' } };

/** Reads are also made for realtime messages, and the store tells of their failures itself. */
@Injectable({ providedIn: 'root' })
export class ChatApiService {
  private readonly http = inject(HttpClient);

  /**
   * The two option objects are spread into one, since get takes a single options argument.
   */
  getChats(appName: string): Observable<ChatConversation[]> {
    return this.http
      .get<ChatConversation[]>(ApiUrls.fullUrl(appName, '/chats/'), { ...WITH_PEERS, ...inBackground() })
      .pipe(map((chats) => chats.map(completeChat)));
  }

  getChat(appName: string, chatId: number): Observable<ChatConversation> {
    return this.http
      .get<ChatConversation>(ApiUrls.fullUrl(appName, apiPath`/chats/${chatId}/`), {
        ...WITH_PEERS,
        ...inBackground(),
      })
      .pipe(map(completeChat));
  }

  getMessages(appName: string, chatId: number): Observable<ChatMessage[]> {
    return this.http.get<ChatMessage[]>(
      ApiUrls.fullUrl(appName, apiPath`/chats/${chatId}/messages/`),
      inBackground(),
    );
  }

  /**
   * Both people are listed as peers, the signed-in one included. Unlike the reads, this is not
   * marked as a background request, and neither is sending a message.
   */
  createChat(appName: string, personId: number, myId: number): Observable<ChatConversation> {
    const body = { app: appName, peers: [personId, myId] };
    return this.http
      .post<ChatConversation>(ApiUrls.fullUrl(appName, '/chats/'), body, WITH_PEERS)
      .pipe(map(completeChat));
  }

  sendMessage(appName: string, chatId: number, text: string): Observable<ChatMessage> {
    const body = { app: appName, chat: chatId, text };
    return this.http.post<ChatMessage>(ApiUrls.fullUrl(appName, apiPath`/chats/${chatId}/messages/`), body);
  }

  /**
   * Marking as read is a write, yet it runs in the background like the reads. The address says
   * everything, so the body is null.
   */
  markRead(appName: string, chatId: number): Observable<unknown> {
    return this.http.post(
      ApiUrls.fullUrl(appName, apiPath`/chats/${chatId}/mark-read/`),
      null,
      inBackground(),
    );
  }
}
