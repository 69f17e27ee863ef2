/*
 * Checks the codes that players enter, records what they solve and ranks them by points. Attempts
 * and completions are two arrays that this code only appends to, and whether a challenge is solved
 * or out of attempts is worked out from them on demand. The ranking is likewise computed anew for
 * each request, from the completions and data.earlierScores. A code can be entered for one
 * challenge, which counts attempts, or for a whole module, which doesn't.
 */
import { cursorPage, find, forbidden, invalid, pick, Refusal } from '../api.ts';
import type { Call, Platform } from '../api.ts';
import type { Challenge, ChallengeAttempt } from '../seed/challenges.ts';

const MODULE = '/modules/:id/challenge/';

/** Challenges, the codes that solve them, and the ranking of the players. */
export function challenges({ app, data, publish }: Platform): void {
  // Takes the codes out, since a client that received them would have the answers.
  const shown = ({ codes: _, ...challenge }: Challenge) => challenge;
  const moduleOf = (call: Call<unknown>) => find(data.challengeModules, call.id());
  // A challenge names a module and not an app, so its app is found through the module.
  const challengesOf = ({ app: { url_name } }: Call<unknown>) =>
    data.challenges.filter(({ module }) => find(data.modules, module).app === url_name);
  // Without an id this gives the person's records for all challenges.
  const own = <T extends ChallengeAttempt>({ me }: Call<unknown>, records: T[], id?: number) =>
    records.filter(({ person, challenge }) => person === me.id && (!id || challenge === id));
  const isSolved = (call: Call<unknown>, { id }: Challenge) =>
    own(call, data.challengeCompletions, id).length > 0;
  // A limit of 0 means no limit. With a limit of 3, the third recorded attempt makes this true.
  const isOutOfAttempts = (call: Call<unknown>, { id, attempts_limit: limit }: Challenge) =>
    limit > 0 && own(call, data.challengeAttempts, id).length >= limit;

  const codeOf = ({ body }: Call<{ code: string }>) => {
    if (typeof body.code !== 'string' || !body.code) throw invalid({ code: 'This field may not be blank.' });
    // " Pier1 " becomes "pier1", so the stored codes must be in lower case and without outer
    // spaces to match.
    return body.code.trim().toLowerCase();
  };

  const complete = (call: Call<unknown>, { id, points_awarded }: Challenge) => {
    const completion = { challenge: id, person: call.me.id, date_created: new Date().toISOString() };
    data.challengeCompletions.push(completion);
    // Goes to the channel of the whole app, not to a private one; the points are added to the
    // response alone.
    publish(call.app.url_name, 'challengecompletion.create', completion);
    return { ...completion, points_scored: points_awarded };
  };

  const rankingOf = (call: Call<unknown>) => {
    const { id } = moduleOf(call);
    const won = data.challengeCompletions.map(({ challenge, person }) => {
      const { module, points_awarded: score } = find(data.challenges, challenge);
      return { module, person, score };
    });
    const scores = new Map<number, number>();
    for (const { module, person, score } of [...data.earlierScores, ...won]) {
      // Earlier points and new ones add up: 30 from before and a challenge worth 20 make 50.
      if (module === id) scores.set(person, (scores.get(person) ?? 0) + score);
    }
    // Equal scores still get different positions, in the order in which the players entered the
    // map.
    return [...scores]
      .sort(([, a], [, b]) => b - a)
      .map(([person, score], index) => ({ id: person, position: index + 1, person, score }));
  };

  app.get(MODULE, moduleOf);
  app.get('/challenges/', (call) => challengesOf(call).map(shown));
  app.get('/challenges/:id/', (call) => shown(find(challengesOf(call), call.id())));
  app.get('/challenge-attempts/', (call) => own(call, data.challengeAttempts));
  app.get('/completed-challenges/', ({ query }) =>
    data.challengeCompletions.filter(({ person }) => person === Number(query.get('user'))),
  );

  app.get(`${MODULE}my-progress/`, (call) => {
    const ranking = rankingOf(call);
    const { id } = call.me;
    const entry = ranking.find(({ person }) => person === id);
    // A player without points ranks behind all others: with 4 players in the ranking, the answer
    // is rank 5 and score 0.
    return { rank: entry?.position ?? ranking.length + 1, score: entry?.score ?? 0 };
  });

  app.get(`${MODULE}leaderboard/cursor/`, (call) => {
    // The page is cut first, so people are looked up just for the entries on it.
    const page = cursorPage(call, rankingOf(call));
    const results = page.results.map((entry) => ({
      ...entry,
      person_inline: pick(find(data.people, entry.person), [
        'id',
        'title',
        'first_name',
        'last_name',
        'pronouns',
        'app_picture',
      ]),
    }));
    return { ...page, results };
  });

  app.post<{ code: string }>('/challenges/:id/code/', (call) => {
    const challenge = find(challengesOf(call), call.id());
    const code = codeOf(call);
    // Comes before the attempt is recorded, so entering a code for a solved challenge uses up
    // nothing.
    if (isSolved(call, challenge)) throw invalid({ code: 'You have completed this challenge.' });
    if (!isOutOfAttempts(call, challenge)) {
      // Recorded before the code is compared, so a correct code counts as an attempt too.
      data.challengeAttempts.push({ challenge: challenge.id, person: call.me.id });
      if (challenge.codes.includes(code)) return complete(call, challenge);
    }
    // Reached by a wrong code and by a player with no attempts left. Both values include the
    // attempt just made: a third wrong code under a limit of 3 answers with last_attempt true and
    // attempts_used 3.
    throw new Refusal(422, {
      last_attempt: isOutOfAttempts(call, challenge),
      attempts_used: own(call, data.challengeAttempts, challenge.id).length,
    });
  });

  app.post<{ code: string }>(`${MODULE}try-code/`, (call) => {
    const { id, allow_answer_all } = moduleOf(call);
    if (!allow_answer_all) throw forbidden();
    const code = codeOf(call);
    // One code may solve several challenges of the module at once. Those already solved or out of
    // attempts are passed over, and a wrong code isn't recorded.
    const solved = data.challenges
      .filter((challenge) => !isSolved(call, challenge) && !isOutOfAttempts(call, challenge))
      .filter(({ module, codes }) => module === id && codes.includes(code));
    if (solved.length === 0) throw new Refusal(422, { last_attempt: false });
    return solved.map((challenge) => complete(call, challenge));
  });
}
