/** The keys under which `RunningWritesService` knows what is being sent. */
export const PollWriteKeys = {
  answer: (pollId: number) => `poll-answer-${pollId}`,
  proxyVotes: (pollId: number) => `poll-proxy-votes-${pollId}`,
  email: 'poll-email',
} as const;
