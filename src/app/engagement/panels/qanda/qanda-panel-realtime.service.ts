import { inject, Injectable } from '@angular/core';
import { filter, Observable } from 'rxjs';
import { RealtimeMessagingService } from '@core/realtime/realtime-messaging.service';
import { MissedChanges, RealtimeChange } from '@core/realtime/realtime.models';
import { QandaAnswer, QandaQuestion, QandaSession } from './qanda-panel.models';

/** What the app's connection tells of a board. */
@Injectable({ providedIn: 'root' })
export class QandaPanelRealtimeService {
  private readonly realtime = inject(RealtimeMessagingService);

  getSessionUpdateStream(qandaId: number): Observable<unknown> {
    return this.realtime
      .getChanges<QandaSession>('qandasession')
      .pipe(filter((news) => news === 'missed' || news.record.id === qandaId));
  }

  getQuestionUpdateStream(qandaId: number): Observable<RealtimeChange<QandaQuestion> | MissedChanges> {
    return this.realtime
      .getChanges<QandaQuestion>('qandaquestion')
      .pipe(filter((news) => news === 'missed' || news.record.qanda === qandaId));
  }

  /** New answers, to the questions of any board. Those that were missed come with the questions. */
  getQuestionAnswerStream(): Observable<QandaAnswer> {
    return this.realtime.getNotices('qandaquestionanswer.create');
  }
}
