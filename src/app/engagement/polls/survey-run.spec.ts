/*
 * Checks the order of a survey's items, how a stored answer moves the run on, and when a run is
 * complete. Most cases share one group, whose items in order are poll 1, intermission 1 and poll
 * 2, at indexes 0 to 2.
 */
import { Poll, PollGroup } from './poll.models';
import { getOrderedItems, isComplete, submitComplete } from './survey-run';

const poll = (id: number, order: number) =>
  ({ id, order, title: `poll ${id}`, poll_type: 'text', textpoll: { character_limit: 9 } }) as Poll;

/**
 * Poll 3 lacks its text part and so can't be answered. Poll 1 and the intermission share both id
 * and order, so only their kind tells them apart.
 */
const pollGroup = {
  polls: [poll(2, 5), { ...poll(3, 0), textpoll: null }, poll(1, 1)],
  intermissions: [{ id: 1, order: 1, title: 'intermission 1' }],
} as PollGroup;

describe('a survey', () => {
  it('puts a poll before an intermission of the same order, and leaves out what nobody can answer', () => {
    expect(getOrderedItems(pollGroup).map(({ title }) => title)).toEqual([
      'poll 1',
      'intermission 1',
      'poll 2',
    ]);
  });

  it.each([
    ['steps on from the question that was answered', 0, 1],
    ['stays at an intermission with the same id', 1, 1],
    ['stays at a later question', 2, 2],
  ])('%s', (_, currentIndex, next) => {
    const pollResponses = [{ poll: 1, response_obj: { response: 'old' } }];
    expect(
      submitComplete({ pollGroup, pollResponses, currentIndex }, { pollId: 1, submissionValue: 'new' }),
    ).toMatchObject({
      currentIndex: next,
      pollResponses: [{ poll: 1, response_obj: { response: 'new' } }],
    });
  });

  it('is not complete just because it is empty', () => {
    const empty = { ...pollGroup, polls: [], intermissions: [] };
    // Index 0 already equals the length of 0; the check for an index above 0 keeps this false.
    expect(isComplete({ pollGroup: empty, pollResponses: [], currentIndex: 0 })).toBe(false);
  });
});
