import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';
import { apiPath, ApiUrls } from '@core/rest/api-urls';
import { inBackground } from '@core/rest/background-request';
import { CursorPage } from '@ui/lists/list.models';
import { ChatLogin, SessionChatMessage } from './chat-panel.models';

/**
 * `baseUrl` is the path of the session or poster whose room it is. A room opens by itself, so a refusal to
 * enter or read it is the panel's to tell, and leads nobody away from the session.
 */
@Injectable({ providedIn: 'root' })
export class ChatPanelApiService {
  private readonly http = inject(HttpClient);

  /** The server lists the newest first; here the page is in reading order, and `next` leads to newer ones. */
  getChatMessages(
    appName: string,
    baseUrl: string,
    cursor?: string,
  ): Observable<CursorPage<SessionChatMessage>> {
    return this.http
      .get<CursorPage<SessionChatMessage>>(ApiUrls.fullUrl(appName, `${baseUrl}chat-messages/cursor/`), {
        ...inBackground(),
        params: cursor ? { cursor } : {},
      })
      .pipe(
        map(({ results, next, previous }) => ({
          results: results.reverse(),
          next: previous,
          previous: next,
        })),
      );
  }

  getChatLogin(appName: string, baseUrl: string): Observable<ChatLogin> {
    return this.http.post<ChatLogin>(ApiUrls.fullUrl(appName, `${baseUrl}chat-login/`), {}, inBackground());
  }

  sendChatMessage(
    appName: string,
    baseUrl: string,
    message: Omit<SessionChatMessage, 'author'>,
  ): Observable<unknown> {
    return this.http.post(ApiUrls.fullUrl(appName, `${baseUrl}chat-messages/`), message);
  }

  deleteChatMessage(appName: string, baseUrl: string, uuid: string): Observable<unknown> {
    return this.http.delete(ApiUrls.fullUrl(appName, baseUrl + apiPath`chat-messages/${uuid}/`));
  }
}
