/*
 * Serves surveys and live polls, takes answers and counts results. Polls are reached through the
 * groups of the calling app, so a poll of another app cannot be found. A submitted answer passes
 * checkIsOpen and isAnswerTo before it is stored and announced. Proxy votes are kept in the
 * voter's allowance, apart from the ordinary responses, and the results route is where both are
 * counted together.
 */
import { find, forbidden, invalid, nextId, rejected, shape } from '../api.ts';
import type { Call, Platform } from '../api.ts';
import type { Poll, PollAnswer, PollGroup, PollResponse } from '../seed/polls.ts';

type AnyCall = Call<unknown>;

/** Surveys and live polls. */
export function polls({ app, data, publish }: Platform): void {
  const groupsOf = (call: AnyCall) => data.pollGroups.filter((group) => group.app === call.app.url_name);
  const liveGroupsOf = (call: AnyCall) =>
    data.livePollGroups.filter((group) => group.app === call.app.url_name);
  const pollsOf = (call: AnyCall) => groupsOf(call).flatMap((group) => group.polls);
  // The id comes from the path unless one is given; the two submit routes pass the one from the
  // body.
  const findPoll = (call: AnyCall, id: unknown = call.id()) => find(pollsOf(call), id);
  const findModule = (call: AnyCall, type: string) =>
    find(
      data.modules.filter((module) => module.app === call.app.url_name && module.type === type),
      call.id(),
    );
  const liveGroupOf = ({ id }: PollGroup) =>
    data.livePollGroups.find(({ pollgroups }) => pollgroups.includes(id));
  const allowanceOf = ({ person }: AnyCall, poll: Poll) =>
    data.voteAllowances.find((allowance) => allowance.poll === poll.id && allowance.person === person?.id);

  /** The newest first. */
  const ownResponses = ({ person, query }: AnyCall, anonymousId = query.get('anonymous_id')) =>
    data.pollResponses
      .filter((own) =>
        person ? own.person === person.id : !!anonymousId && own.anonymous_id === anonymousId,
      )
      .reverse();

  // A group carries only ids for its polls and intermissions, while shape also receives functions
  // that give the full records.
  const showGroup = (call: AnyCall, group: PollGroup) =>
    shape(
      call,
      {
        ...group,
        polls: group.polls.map(({ id }) => id),
        intermissions: group.intermissions.map(({ id }) => id),
        livepollgroup: liveGroupOf(group)?.id ?? null,
      },
      { polls: () => group.polls, intermissions: () => group.intermissions },
    );
  const showResponse = (call: AnyCall, { id, poll, person, response }: PollResponse) => ({
    id,
    poll,
    person,
    response_type: findPoll(call, poll).poll_type,
    response_obj: { response },
  });

  const checkIsOpen = (call: AnyCall, poll: Poll) => {
    // The search compares by identity, so poll must be the very object that findPoll returned. A
    // copy would match no group, and reading login_required would then fail.
    const group = groupsOf(call).find((candidate) => candidate.polls.includes(poll))!;
    if (group.login_required && !call.person) throw rejected('Log in to answer this poll.');
    // Only an explicit false closes the poll; a group that belongs to no live poll group stays
    // open.
    if (liveGroupOf(group)?.can_answer === false) throw rejected('This poll is closed.');
    // A person without an allowance may vote as well; only an allowance of 0 shuts them out.
    if (allowanceOf(call, poll)?.total_vote_count === 0) throw rejected('You have no vote in this poll.');
  };

  app.get('/modules/:id/survey/', (call) => ({ id: findModule(call, 'survey').id }));
  app.get('/modules/:id/survey/pollgroups/', (call) =>
    groupsOf(call)
      .filter(({ module }) => module === call.id())
      .map((group) => showGroup(call, group)),
  );
  app.get('/modules/:id/livepolling/', (call) => {
    const { id } = findModule(call, 'livepolling');
    return { livepollgroup: liveGroupsOf(call).find(({ module }) => module === id)?.id ?? null };
  });

  app.get('/pollgroups/', (call) => groupsOf(call).map((group) => showGroup(call, group)));
  app.get('/pollgroups/:id/', (call) => showGroup(call, find(groupsOf(call), call.id())));
  app.get('/livepollgroups/:id/', (call) => find(liveGroupsOf(call), call.id()));

  app.get('/pollresponses/', (call) => {
    // showResponse looks up each poll among those of this app, so responses to polls of other apps
    // have to be dropped first.
    const ids = pollsOf(call).map(({ id }) => id);
    return ownResponses(call)
      .filter(({ poll }) => ids.includes(poll))
      .map((response) => showResponse(call, response));
  });

  app.get('/polls/:id/response/', (call) => {
    const { id } = findPoll(call);
    // A missing object_id becomes 0, which turns the check of the object off, and the newest
    // response to the poll is returned whatever it was about.
    const objectId = Number(call.query.get('object_id'));
    // Reads name the kind of object without its prefix: "abstractsubmission".
    const isOfObject = ({ content_type, object_id }: PollResponse) =>
      object_id === objectId && content_type?.split('.').at(-1) === call.query.get('content_type');
    const response = ownResponses(call).find((own) => own.poll === id && (!objectId || isOfObject(own)));
    return response && showResponse(call, response);
  });

  // Without an allowance, a person counts as having one vote.
  app.get('/polls/:id/total-vote-count/', (call) => ({
    total_vote_count: allowanceOf(call, findPoll(call))?.total_vote_count ?? 1,
  }));
  app.get('/polls/:id/proxy-responses/', (call) => allowanceOf(call, findPoll(call))?.proxy_responses ?? []);

  app.get('/polls/:id/results/', (call) => {
    const poll = findPoll(call);
    const isOfPoll = (record: { poll: number }) => record.poll === poll.id;
    // A null among the proxy responses is a vote left uncast. It is removed here so that it does
    // not weigh on the average or the shares.
    return getResults(poll, [
      ...data.pollResponses.filter(isOfPoll).map(({ response }) => response),
      ...data.voteAllowances
        .filter(isOfPoll)
        .flatMap(({ proxy_responses }) => proxy_responses.filter((answer) => answer !== null)),
    ]);
  });

  app.post<PollResponse>('/pollresponses/submit/', (call) => {
    // Absent fields become null so that they equal the null of stored responses in the strict
    // comparison below.
    const { anonymous_id = null, content_type = null, object_id = null, response } = call.body;
    const poll = findPoll(call, call.body.poll);
    checkIsOpen(call, poll);
    if (!call.person && !anonymous_id) throw invalid({ anonymous_id: 'This field is required.' });
    if (!isAnswerTo(poll, response)) throw invalid({ response: 'This is no answer to the poll.' });

    // An answer counts as earlier only if it is about the same object too, so one person can
    // answer the same poll once for each object.
    const earlier = ownResponses(call, anonymous_id).find(
      (own) => own.poll === poll.id && own.content_type === content_type && own.object_id === object_id,
    );
    if (earlier && poll.single_response_only) throw rejected('You have answered this poll already.');
    // A changed answer keeps its id, so clients can recognise it.
    const id = earlier?.id ?? nextId(data.pollResponses);
    const person = call.person?.id ?? null;
    const saved = { id, poll: poll.id, person, anonymous_id, content_type, object_id, response };
    // A changed answer moves to the end of the list. ownResponses reverses that list, so this is
    // what keeps the newest first.
    data.pollResponses = [...data.pollResponses.filter((other) => other !== earlier), saved];
    // The event names the response and the poll but leaves out the answer itself.
    publish(call.app.url_name, `pollresponse.${earlier ? 'update' : 'create'}`, { id, poll: poll.id });
    return showResponse(call, saved);
  });

  app.put<{ poll: number; responses: (PollAnswer | null)[] }>('/pollresponses/submit-proxy/', (call) => {
    const { responses = [] } = call.body;
    const poll = findPoll(call, call.body.poll);
    checkIsOpen(call, poll);
    const allowance = allowanceOf(call, poll);
    // Proxy votes can be cast once: as soon as the allowance holds any, a further attempt is
    // refused.
    if (!allowance || allowance.proxy_responses.length) throw rejected('You have no proxy votes to cast.');
    // One vote of the total is the person's own, so a total of 3 needs exactly 2 entries here,
    // with null for a vote that is not used.
    if (
      responses.length !== allowance.total_vote_count - 1 ||
      !responses.every((answer) => answer === null || isAnswerTo(poll, answer))
    ) {
      throw invalid({ responses: 'Give one answer, or none, for each proxy vote.' });
    }
    allowance.proxy_responses = responses;
    publish(call.app.url_name, 'pollresponse.create', { poll: poll.id });
  });

  app.get('/users/:id/email-survey-responses/', (call) => {
    // People can have only their own answers sent.
    if (call.id() !== call.me.id) throw forbidden();
    const lines = pollsOf(call).flatMap(({ id, title, choicepoll }) => {
      const response = ownResponses(call).find(({ poll }) => poll === id)?.response;
      // Ids of choices are turned into their texts, in the order of the poll's choices and not in
      // the order picked.
      const answer = Array.isArray(response)
        ? choicepoll?.choices.filter((choice) => response.includes(choice.id)).map(({ text }) => text)
        : response;
      // flatMap drops the empty list, so a poll without an answer adds no line to the mail.
      return answer === undefined ? [] : `${title} ${answer}`;
    });
    data.emails.push({ to: call.me.email, subject: 'Your survey answers', text: lines.join('\n') });
  });
}

/**
 * Checks an answer against the kind of poll; a value of the wrong type falls through to the last
 * line and gives false.
 */
function isAnswerTo({ choicepoll, ratingpoll, textpoll }: Poll, answer: unknown): answer is PollAnswer {
  if (choicepoll && Array.isArray(answer)) {
    const { choices, min_choices, max_choices } = choicepoll;
    // Counting the poll's choices found in the answer exposes unknown and repeated ids: with
    // choices 1, 2 and 3, both [1, 9] and [1, 1] count 1 against a length of 2 and are refused. A
    // max_choices of 0 sets no upper limit, as count is then compared with itself.
    const count = choices.filter(({ id }) => answer.includes(id)).length;
    return count === answer.length && count >= min_choices && count <= (max_choices || count);
  }
  if (ratingpoll && typeof answer === 'number') {
    // Both ends of the range are allowed.
    return answer >= ratingpoll.min_rating && answer <= ratingpoll.max_rating;
  }
  return !!textpoll && typeof answer === 'string' && answer.length <= textpoll.character_limit;
}

/** Choices are keyed by their place in the order. */
function getResults({ choicepoll, ratingpoll }: Poll, answers: PollAnswer[]): object {
  if (ratingpoll) {
    const sum = answers.reduce<number>((total, answer) => total + Number(answer), 0);
    // Rounds to one decimal: ratings 4, 5 and 5 add up to 14, and 14 / 3 gives 4.7. Without
    // answers the divisor is 1, so the result is 0 and not NaN.
    return { rating_result: Math.round((sum / (answers.length || 1)) * 10) / 10 };
  }
  // Text polls have no totals, so their result is an empty object.
  if (!choicepoll) return {};
  // Answers with several choices are merged into one list, so shares are of votes and not of
  // people. Answers [1, 2] and [1] make 3 votes: choice 1 gets 67 and choice 2 gets 33. Rounded
  // shares need not add up to 100.
  const votes = answers.flat();
  const totals = [...choicepoll.choices]
    .sort((a, b) => a.order - b.order)
    .map(({ id }) => votes.filter((vote) => vote === id).length);
  const shares = totals.map((total) => Math.round((total / (votes.length || 1)) * 100));
  return { choice_totals: { ...totals }, choice_result: { ...shares } };
}
