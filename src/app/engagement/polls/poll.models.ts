import { EnumValue } from '@core/api-model/enum';
import { PollTypeEnum } from '@core/api-model/poll.enums';

/** The ids of the chosen choices, a text or a rating. */
export type PollAnswer = number[] | string | number;

export interface PollChoice {
  id: number;
  text: string;
  order: number;
}

export interface ChoicePoll {
  id: number;
  min_choices: number;
  /** Without it, or at 0, any number may be chosen. */
  max_choices?: number | null;
  choices: PollChoice[];
}

export const RatingStyle = { Star: 'star', Slider: 'slider' } as const;
export type RatingStyle = EnumValue<typeof RatingStyle>;

export interface RatingPoll {
  id: number;
  min_rating: number;
  max_rating: number;
  rating_style?: RatingStyle;
  min_label: string;
  max_label: string;
}

export interface TextPoll {
  character_limit: number;
}

/** One question. Of its three parts only that of its kind is set. */
export interface Poll {
  id: number;
  title: string;
  poll_type: PollTypeEnum;
  /** Its place among the polls and intermissions of its group. */
  order: number;
  required: boolean;
  single_response_only: boolean;
  choicepoll?: ChoicePoll | null;
  ratingpoll?: RatingPoll | null;
  textpoll?: TextPoll | null;
}

/** A text between two questions. It may have the same id as a poll. */
export interface PollIntermission {
  id: number;
  /** Rich HTML. */
  title: string;
  order: number;
}

/** A survey, or the questions of a live poll. */
export interface PollGroup {
  id: number;
  title: string;
  polls: Poll[];
  intermissions: PollIntermission[];
  login_required: boolean;
  /** Rich HTML. */
  completion_message: string | null;
}

/** A poll group as lists give it. */
export interface PollGroupSummary {
  id: number;
  title: string;
  polls: number[];
  login_required?: boolean;
  livepollgroup?: number | null;
}

export interface SurveyModuleData {
  id: number;
}

/** Says which item of a poll group is on air. */
export interface LivePollGroup {
  id: number;
  content_type: 'poll' | 'pollintermission' | null;
  object_id: number | null;
  /** Only the first one counts. None until the organiser has chosen it. */
  pollgroups: number[] | null;
  can_answer: boolean;
  show_frontend_results: boolean;
  show_totals: boolean;
}

export interface LivePollingModuleSettings {
  livepollgroup: number | null;
}

/** Somebody's own stored answer. */
export interface PollResponse {
  poll: number;
  person?: number | null;
  response_obj?: { response?: PollAnswer | null } | null;
}

/** The values of the two maps belong to the choices by position; their keys mean nothing. */
export interface PollResults {
  /** In percent. */
  choice_result?: Record<string, number> | null;
  choice_totals?: Record<string, number> | null;
  /** The average. */
  rating_result?: number | null;
}

export const PollResultType = { MultiChoice: 0, Rating: 1 } as const;
export type PollResultType = (typeof PollResultType)[keyof typeof PollResultType];

/** What an answer can be tied to, as it is sent. */
export const PollResponseContentType = {
  Session: 'session',
  Abstracts: 'ovabstracts.abstractsubmission',
} as const;

/** Where an answer is read back under another name than it was sent with. */
export const PollResponseObjectType = { Abstracts: 'abstractsubmission' } as const;

/** The session or poster that an answer belongs to. */
export interface PollResponseObject {
  objectId?: number | null;
  contentType?: string | null;
}

export interface PollSubmission extends PollResponseObject {
  pollId: number;
  submissionValue: PollAnswer;
}

/** A question as the screens pass it around. */
export interface PollItem {
  poll: Poll;
  /** In the order in which they are shown. */
  choicePollChoices: PollChoice[];
  pollResponse?: PollResponse;
  /** What the answer is tied to. */
  object?: PollResponseObject;
}

export interface LivePollItem extends PollItem {
  /** One's own vote and those held for others; 0 bars voting. */
  allowedNumberOfResponses: number;
  hasSubmittedProxyResponses: boolean;
}

/** A live poll group, with what somebody has answered to the poll on air and may still answer. */
export interface LivePollGroupItem {
  livePollGroup: LivePollGroup;
  pollGroup?: PollGroup;
  object?: PollResponseObject;
  pollResponse?: PollResponse;
  /** Not known where it could not be read. */
  totalVoteCount?: number;
  /** An entry for each proxy vote once they are cast; empty ones were left unused. */
  proxyResponses: unknown[];
}

/** All proxy votes for a poll; `null` for those left unused. */
export interface ProxyVotes {
  pollId: number;
  responses: (PollAnswer | null)[];
}

/** Somebody's way through a survey. */
export interface SurveyRun {
  pollGroup: PollGroup;
  pollResponses: PollResponse[];
  /** Among its polls and intermissions; past the last one when it is complete. */
  currentIndex: number;
}
