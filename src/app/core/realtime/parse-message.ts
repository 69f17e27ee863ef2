import { EMPTY, Observable, of } from 'rxjs';
import { RealtimeMessage } from './realtime.models';

/** The record in a realtime message; nothing when it can't be read. */
export function parseMessage<T>({ data }: RealtimeMessage): Observable<T> {
  try {
    const record: T | null = typeof data === 'string' ? JSON.parse(data) : data;
    return record ? of(record) : EMPTY;
  } catch {
    return EMPTY;
  }
}
