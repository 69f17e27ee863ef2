/*
 * Runs boards where people and anonymous visitors ask and vote, and where logged-in people answer.
 * A question or vote belongs either to a person or to an anonymous id, and identityOf sets the
 * other to null. Changes are stored first and then published to the app, with questions and
 * answers in the same form that readers get. The vote count on a question and the list of votes
 * are kept separately, so both have to change together.
 */
import { cursorPage, find, forbidden, invalid, nextId, rejected } from '../api.ts';
import type { Call, Platform } from '../api.ts';
import type { QandaQuestion, QandaVote } from '../seed/qanda.ts';
import { publicProfile } from './people.ts';

const QUESTION = '/qanda/:qanda/questions/:id/';

/** Boards of questions, on which visitors count as well. */
export function qanda({ app, data, publish }: Platform): void {
  const boardOf = (call: Call<unknown>) => find(data.qandas, call.id('qanda'));
  const questionsOf = (call: Call<unknown>) => {
    const { id } = boardOf(call);
    return data.qandaQuestions.filter((question) => question.qanda === id);
  };
  const shownAnswer = (question: number, answer: QandaQuestion['answers'][number]) => ({
    ...answer,
    question,
    author: publicProfile(data, find(data.people, answer.author)),
  });
  // An anonymous question has no asker to look up, so its name and company are empty strings.
  const shown = (question: QandaQuestion) => {
    const asker = data.people.find(({ id }) => id === question.asked_by);
    return {
      ...question,
      display_name: asker ? `${asker.first_name} ${asker.last_name}` : '',
      company: asker?.company ?? '',
      answers: question.answers.map((answer) => shownAnswer(question.id, answer)),
    };
  };
  const textOf = ({ body }: Call<{ text: string }>) => {
    if (!body.text) throw invalid({ text: 'This field may not be blank.' });
    return body.text;
  };
  // An anonymous id in the body wins even when the caller is logged in; call.me is read only
  // without one.
  const identityOf = (call: Call<Partial<QandaVote>>) =>
    call.body.anonymous_id
      ? { person: null, anonymous_id: call.body.anonymous_id }
      : { person: call.me.id, anonymous_id: null };

  app.get('/modules/:id/qanda/', (call) => find(data.qandaModules, call.id()));
  app.get('/qanda/', () => data.qandas);
  app.get('/qanda/:qanda/', boardOf);

  app.get('/qanda-votes/', ({ person, query }) =>
    data.qandaVotes.filter((vote) =>
      vote.person ? vote.person === person?.id : vote.anonymous_id === query.get('anonymous_id'),
    ),
  );

  app.get('/qanda/:qanda/questions/cursor/', (call) => {
    // A board that is not displayed on mobile gives an empty page, not an error.
    const questions = boardOf(call).display_on_mobile ? questionsOf(call) : [];
    // Most votes come first, and the newer question wins a tie. Sorting in place leaves the stored
    // order alone, because questionsOf returns a new array.
    const page = cursorPage(
      call,
      questions.sort((a, b) => b.num_votes - a.num_votes || b.id - a.id),
    );
    return { ...page, results: page.results.map(shown) };
  });

  app.post<QandaQuestion>('/qanda/:qanda/questions/', (call) => {
    const { person, anonymous_id } = identityOf(call);
    const question: QandaQuestion = {
      id: nextId(data.qandaQuestions),
      qanda: boardOf(call).id,
      text: textOf(call),
      asked_by: person,
      anonymous_id,
      created: new Date().toISOString(),
      num_votes: 0,
      answers: [],
    };
    data.qandaQuestions.push(question);
    publish(call.app.url_name, 'qandaquestion.create', shown(question));
    call.reply.code(201);
    return shown(question);
  });

  // Builds the handler for both directions: 1 casts a vote and -1 takes it back.
  const changeVote = (step: 1 | -1) => (call: Call<QandaVote>) => {
    const question = find(questionsOf(call), call.id());
    const vote = { question: question.id, ...identityOf(call) };
    // Keeps every vote except the caller's own on this question, so a shorter list shows that the
    // caller has voted.
    const others = data.qandaVotes.filter(
      (cast) =>
        cast.question !== vote.question ||
        cast.person !== vote.person ||
        cast.anonymous_id !== vote.anonymous_id,
    );
    const hasVoted = others.length < data.qandaVotes.length;
    // The comparison step > 0 is evaluated first. Voting is therefore refused when a vote exists,
    // and taking back when none does, which keeps num_votes in step with the list.
    if (hasVoted === step > 0) throw rejected(hasVoted ? 'You have voted already.' : 'You have not voted.');
    data.qandaVotes = hasVoted ? others : [...others, vote];
    question.num_votes += step;
    publish(call.app.url_name, 'qandaquestion.update', shown(question));
    // Taking a vote back returns nothing; casting returns the new vote.
    return hasVoted ? undefined : vote;
  };
  app.post(`${QUESTION}vote/`, changeVote(1));
  app.post(`${QUESTION}unvote/`, changeVote(-1));

  app.post<{ text: string }>(`${QUESTION}answers/`, (call) => {
    const { answers_enabled, allowed_to_answer: allowed } = boardOf(call);
    const author = call.me.id;
    // An empty list of allowed people lets everybody with a login answer, as long as answers are
    // enabled.
    if (!answers_enabled || (allowed.length > 0 && !allowed.includes(author))) throw forbidden();
    const question = find(questionsOf(call), call.id());
    // Answers are numbered across all questions of all boards, so an id is not repeated under
    // another question.
    const id = nextId(data.qandaQuestions.flatMap(({ answers }) => answers));
    const answer = { id, text: textOf(call), author, date_created: new Date().toISOString() };
    question.answers.push(answer);
    publish(call.app.url_name, 'qandaquestionanswer.create', shownAnswer(question.id, answer));
    call.reply.code(201);
    return shownAnswer(question.id, answer);
  });
}
