import { inject, Injectable } from '@angular/core';
import {
  concat,
  defer,
  EMPTY,
  filter,
  Observable,
  OperatorFunction,
  ReplaySubject,
  take,
  takeWhile,
  tap,
} from 'rxjs';
import { DraftsService } from '@core/store/drafts.service';
import { injectOrFound, Traces } from '@core/store/lost-answer';
import { RunningWritesService } from '@core/store/running-writes.service';
import { Message, MessageBox } from './message-box';

type MessageTraces<T> = Required<Omit<Traces<T>, 'key'>>;

/** To be put behind the request itself, whose answer the open page may have no more use for. */
type Settle = <A, T>(traces: MessageTraces<T>) => OperatorFunction<A, A | T>;

type Deliver<T> = (message: Message, settle: Settle) => Observable<T>;

/** The boxes in which people write, by what they write about. */
@Injectable({ providedIn: 'root' })
export class MessageBoxesService {
  private readonly drafts = inject(DraftsService);
  private readonly orFound = injectOrFound();
  private readonly writes = inject(RunningWritesService);

  /** Reads a signal. */
  getBox(subject: string): MessageBox {
    return this.drafts.get(subject, () => new MessageBox());
  }

  /**
   * Empties the box at once, and delivers its messages in turn. One that fails is back in the box, with all that
   * were waiting behind it. `deliver` doesn't throw.
   */
  send<T>(subject: string, deliver: Deliver<T>): Observable<T> {
    const box = this.getBox(subject);
    const message = box.take();
    // Another event may have been opened while it was waiting.
    const isDue = () => box.isLeaving(message) && box === this.getBox(subject);
    const delivery$ = defer(() => (isDue() ? deliver(message, this.settle(subject, message)) : EMPTY));
    const takeBack$ = defer(() => {
      if (box.isLeaving(message)) box.takeBack();
      return EMPTY;
    });
    const outcome$ = new ReplaySubject<T>();
    concat(this.writes.inTurn(subject, delivery$), takeBack$).subscribe(outcome$);
    return outcome$;
  }

  private settle(subject: string, message: Message): Settle {
    const box = this.getBox(subject);
    const key = [subject, message.text, ...message.images].join();
    return <A, T>({ isIt, records$, news$ }: MessageTraces<T>): OperatorFunction<A, A | T> =>
      (answer$) =>
        defer(() => {
          const isMessage = (record: T) => isIt(record) && !box.hasBecome(record);
          const told$ = new ReplaySubject<T>(1);
          news$
            .pipe(
              takeWhile(() => box.awaits(message)),
              filter(isMessage),
              take(1),
            )
            .subscribe(told$);
          const settle = (record: unknown) => box.settle(message, record);
          return answer$.pipe(
            this.orFound({ key, isIt: isMessage, records$, news$: told$ }),
            // A slow server may tell of it after it has come back.
            tap<A | T>({ next: settle, error: () => told$.subscribe(settle) }),
          );
        });
  }
}
