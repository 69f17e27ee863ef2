import { inject, Injectable } from '@angular/core';
import { forkJoin, Observable } from 'rxjs';
import { EventTypeEnum } from '@core/api-model/action.enums';
import { PollSubmission } from '@engagement/polls/poll.models';
import { ActionsUtilityService } from '@shell/configured-actions/actions-utility.service';
import { ObserversUtilityService } from '@shell/configured-actions/observers-utility.service';
import { TriggerHandlerService } from '@shell/configured-actions/trigger-handler.service';

/** What the organiser has attached to answering a poll, or to choosing one of its answers. */
@Injectable({ providedIn: 'root' })
export class PollTriggersService {
  private readonly actions = inject(ActionsUtilityService);
  private readonly observers = inject(ObserversUtilityService);
  private readonly triggers = inject(TriggerHandlerService);

  fetch(appName: string): Observable<unknown> {
    return forkJoin([this.actions.fetchActions(appName), this.observers.fetchObservers(appName)]);
  }

  async handle({ pollId, submissionValue }: PollSubmission): Promise<void> {
    await this.triggers.handle(EventTypeEnum.POLLRESPONSE, pollId);
    for (const choiceId of Array.isArray(submissionValue) ? submissionValue : []) {
      await this.triggers.handle(EventTypeEnum.CHOICEPOLLRESPONSE, choiceId);
    }
  }
}
