import { inject, Injectable } from '@angular/core';
import { Observable, tap } from 'rxjs';
import { DraftsService } from '@core/store/drafts.service';
import { getAnswerDraft } from './answer-draft';
import { LivePollingSurveysApiService } from './live-polling-surveys-api.service';
import { PollSubmission } from './poll.models';

/** Sends answers, from the pages of live polls and surveys as well as beside a session. */
@Injectable({ providedIn: 'root' })
export class PollAnswersService {
  private readonly api = inject(LivePollingSurveysApiService);
  private readonly drafts = inject(DraftsService);

  submit(appName: string, answer: PollSubmission): Observable<unknown> {
    const draft = getAnswerDraft(this.drafts, answer.pollId, answer);
    return this.api.submitPoll(appName, answer).pipe(tap(() => draft.set(undefined)));
  }
}
