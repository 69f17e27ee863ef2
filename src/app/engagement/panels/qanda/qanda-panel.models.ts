import { Contact } from '@people/people.models';

/** A board on which people ask questions, vote for them and answer. */
export interface QandaSession {
  id: number;
  name: string;
  answers_enabled: boolean;
  /** Empty where everybody who is signed in may answer. */
  allowed_to_answer: number[];
  voting_enabled: boolean;
  display_vote_count: boolean;
  display_names: boolean;
  display_company_name: boolean;
  display_date: boolean;
  /** False while the questions are kept for the session itself. */
  display_on_mobile: boolean;
}

export interface QandaQuestion {
  id: number;
  qanda: number;
  text: string;
  asked_by: number | null;
  anonymous_id: string | null;
  display_name: string;
  company: string;
  created: string;
  num_votes: number;
  answers: QandaAnswer[];
}

export interface QandaAnswer {
  id: number;
  question: number;
  text: string;
  author: Contact | null;
  date_created: string;
}

export interface QandaVote {
  question: number;
  person: number | null;
  anonymous_id: string | null;
}

/** A person who is signed in, or else a device. */
export interface QandaIdentity {
  person?: number;
  anonymous_id?: string;
}
