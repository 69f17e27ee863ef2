import { inject, Injectable } from '@angular/core';
import { concat, defer, EMPTY, Observable, ReplaySubject, tap } from 'rxjs';
import { DraftsService } from '@core/store/drafts.service';
import { RunningWritesService } from '@core/store/running-writes.service';
import { Message, MessageBox } from './message-box';

/** To be put behind the request itself, whose answer the open page may have no more use for. */
type Settle = <A>(answer$: Observable<A>) => Observable<A>;

type Deliver<T> = (message: Message, settle: Settle) => Observable<T>;

/** The boxes in which people write, by what they write about. */
@Injectable({ providedIn: 'root' })
export class MessageBoxesService {
  private readonly drafts = inject(DraftsService);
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
    const delivery$ = defer(() =>
      isDue()
        ? deliver(
            message,
            tap(() => box.settle(message)),
          )
        : EMPTY,
    );
    const takeBack$ = defer(() => {
      if (box.isLeaving(message)) box.takeBack();
      return EMPTY;
    });
    const outcome$ = new ReplaySubject<T>();
    concat(this.writes.inTurn(subject, delivery$), takeBack$).subscribe(outcome$);
    return outcome$;
  }
}
