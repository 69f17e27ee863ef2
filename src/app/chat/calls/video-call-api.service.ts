/*
 * Posts the answer to a call to the address it is handed, with no app name or path added. Blocking
 * differs from declining by the block_user flag in the body.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { Observable } from 'rxjs';

/** The addresses are those that the call's record names. */
@Injectable({ providedIn: 'root' })
export class VideoCallApiService {
  private readonly http = inject(HttpClient);

  acceptCall(url: string): Observable<unknown> {
    return this.http.post(url, {});
  }

  declineCall(url: string): Observable<unknown> {
    return this.http.post(url, {});
  }

  /** Declines too. */
  blockCaller(url: string): Observable<unknown> {
    return this.http.post(url, { block_user: true });
  }
}
