import { inject, Injectable } from '@angular/core';
import { defer, EMPTY, finalize, Observable, tap } from 'rxjs';
import { DraftsService } from '@core/store/drafts.service';
import { RunningWritesService } from '@core/store/running-writes.service';
import { Message, MessageBox } from './message-box';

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
   * Empties the box at once, and posts its messages in turn. One that fails is back in the box, with those that
   * were waiting behind it.
   *
   *     this.forOpenApp((appName) =>
   *       this.boxes.send(subject, ({ text }) => this.api.postComment(appName, venueId, text)),
   *     )
   */
  send<T>(subject: string, post: (message: Message) => Observable<T>): Observable<T> {
    const box = this.getBox(subject);
    const message = box.take();
    return this.writes
      .inTurn(
        subject,
        defer(() => (box.isLeaving(message) ? post(message) : EMPTY)),
      )
      .pipe(
        tap(() => box.settle(message)),
        finalize(() => box.isLeaving(message) && box.takeBack()),
      );
  }
}
