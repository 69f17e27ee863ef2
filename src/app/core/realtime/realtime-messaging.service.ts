import { Injectable } from '@angular/core';
import { audit, filter, map, merge, mergeMap, Observable, share, Subject, timer } from 'rxjs';
import { parseMessage } from './parse-message';
import {
  MissedChanges,
  RealtimeChange,
  RealtimeChangeKind,
  RealtimeEvent,
  RealtimeMessage,
} from './realtime.models';

/** Passes the last value after a pause of random length, so that a hall of phones doesn't ask at the same instant. */
const waitApart = <T>(shortest: number, longest: number) =>
  audit<T>(() => timer(shortest + Math.random() * (longest - shortest)));

/**
 * What arrives on all channels, in one stream that outlives the connection. That comes later, so that its code
 * is no part of the start.
 */
@Injectable({ providedIn: 'root' })
export class RealtimeMessagingService {
  private readonly messages = new Subject<RealtimeMessage>();
  private readonly gaps = new Subject<void>();

  /** Each channel reports its own gap. All are attached after a second, and one message stands for them. */
  private readonly missed$: Observable<MissedChanges> = this.gaps.pipe(
    waitApart(1000, 3000),
    map(() => 'missed' as const),
    share(),
  );

  receive(message: RealtimeMessage): void {
    this.messages.next(message);
  }

  /** There may have been messages that didn't arrive. */
  noticeGap(): void {
    this.gaps.next();
  }

  /**
   * What happens to records of these kinds, on every attached channel: "livestream" for "livestream.update".
   * After `missed` only a new reading of them tells.
   */
  getChanges<T>(...resources: string[]): Observable<RealtimeChange<T> | MissedChanges> {
    const change$ = this.readMessages<T>(toChangeNames(resources)).pipe(
      map(({ name, record }) => {
        const dot = name.lastIndexOf('.');
        return { resource: name.slice(0, dot), change: name.slice(dot + 1) as RealtimeChangeKind, record };
      }),
    );
    return merge(change$, this.missed$);
  }

  /** The same for messages with exactly these names. */
  getEvents<T>(...names: string[]): Observable<RealtimeEvent<T> | MissedChanges> {
    return merge(this.readMessages<T>(names), this.missed$);
  }

  /** For who reads the records anew, whatever has changed. */
  whenChanged(...resources: string[]): Observable<unknown> {
    return merge(this.getMessages(toChangeNames(resources)).pipe(waitApart(0, 1000)), this.missed$);
  }

  /** What nobody needs to hear of later, such as a call, by the exact names of the messages. */
  getNotices<T>(...names: string[]): Observable<T> {
    return this.readMessages<T>(names).pipe(map(({ record }) => record));
  }

  private getMessages(names: string[]): Observable<RealtimeMessage> {
    return this.messages.pipe(filter(({ name }) => names.includes(name ?? '')));
  }

  /** Those that can't be read are left out. */
  private readMessages<T>(names: string[]): Observable<RealtimeEvent<T>> {
    return this.getMessages(names).pipe(
      mergeMap((message) =>
        parseMessage<T>(message).pipe(map((record) => ({ name: message.name!, record }))),
      ),
    );
  }
}

function toChangeNames(resources: string[]): string[] {
  return resources.flatMap((name) => Object.values(RealtimeChangeKind).map((change) => `${name}.${change}`));
}
