import { EMPTY, Observable, of } from 'rxjs';
import { RealtimeMessage } from '@core/realtime/realtime.models';

/** The record in a realtime message; nothing when it can't be read. */
export function parseMessage<T>({ data }: RealtimeMessage): Observable<T> {
  try {
    return of((typeof data === 'string' ? JSON.parse(data) : data) as T);
  } catch {
    return EMPTY;
  }
}
