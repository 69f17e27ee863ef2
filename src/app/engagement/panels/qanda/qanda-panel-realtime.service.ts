import { inject, Injectable } from '@angular/core';
import { filter, map, Observable } from 'rxjs';
import { RealtimeMessagingService } from '@core/realtime/realtime-messaging.service';
import { RealtimeChange } from '@core/realtime/realtime.models';
import { QandaAnswer, QandaQuestion, QandaSession } from './qanda-panel.models';

/** What the app's connection tells of a board. */
@Injectable({ providedIn: 'root' })
export class QandaPanelRealtimeService {
  private readonly realtime = inject(RealtimeMessagingService);

  readonly reconnected$ = this.realtime.reconnected$;

  getSessionUpdateStream(qandaId: number): Observable<unknown> {
    return this.realtime
      .getChanges<QandaSession>('qandasession')
      .pipe(filter(({ record }) => record.id === qandaId));
  }

  getQuestionUpdateStream(qandaId: number): Observable<RealtimeChange<QandaQuestion>> {
    return this.realtime
      .getChanges<QandaQuestion>('qandaquestion')
      .pipe(filter(({ record }) => record.qanda === qandaId));
  }

  /** New answers, to the questions of any board. */
  getQuestionAnswerStream(): Observable<QandaAnswer> {
    return this.realtime
      .getEvents<QandaAnswer>('qandaquestionanswer.create')
      .pipe(map(({ record }) => record));
  }
}
