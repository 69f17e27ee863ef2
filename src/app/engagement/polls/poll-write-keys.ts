const ANSWER = 'poll-answer-';

/** The keys under which `RunningWritesService` knows what is being sent. */
export const PollWriteKeys = {
  anyAnswer: ANSWER,
  answer: (pollId: number) => `${ANSWER}${pollId}`,
  proxyVotes: (pollId: number) => `poll-proxy-votes-${pollId}`,
  email: 'poll-email',
} as const;
