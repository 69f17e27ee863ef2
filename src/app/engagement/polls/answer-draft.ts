import { WritableSignal } from '@angular/core';
import { DraftsService, DraftValue } from '@core/store/drafts.service';
import { PollAnswer, PollResponseObject } from './poll.models';

class AnswerDraft extends DraftValue<PollAnswer> {
  /** A choice is soon made again, and a live poll may have moved on without it. */
  override isUnsent(): boolean {
    return typeof this.value() === 'string';
  }
}

/** What somebody is about to answer. Sessions that share a poll each have their own. Reads a signal. */
export function getAnswerDraft(
  drafts: DraftsService,
  pollId: number,
  { contentType, objectId }: PollResponseObject = {},
): WritableSignal<PollAnswer | undefined> {
  const subject = `poll-answer-${pollId}-${contentType ?? ''}-${objectId ?? ''}`;
  return drafts.get(subject, () => new AnswerDraft()).value;
}
