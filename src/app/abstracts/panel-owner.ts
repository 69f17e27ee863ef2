/*
 * Maps a submission to the form the panels share, with its poll as the survey and the ids of its
 * people to highlight. If either authors or presenters are missing, nobody is highlighted.
 */
import { PanelOwner } from '@engagement/panels/engagement-tabs/engagement-tabs.component';
import { SessionPanelBasePaths } from '@engagement/panels/session-panel-tab';
import { AbstractSubmission } from './abstracts.models';

/** A submission as its chat, questions, polls and notes know it. */
export function toPanelOwner(submission: AbstractSubmission): PanelOwner {
  const { id, module, authors, presenters, feedbackpoll } = submission;
  // The submission is spread first, so the fields below win over its own.
  return {
    ...submission,
    survey: feedbackpoll,
    contentType: 'ovabstracts.abstractsubmission',
    baseUrl: SessionPanelBasePaths.abstractSubmission(module, id),
    highlightedPeopleIds: authors && presenters ? [...authors, ...presenters].map((person) => person.id) : [],
  };
}
