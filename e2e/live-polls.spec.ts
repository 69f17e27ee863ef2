/*
 * Drives the live poll pages in a browser against a local platform whose stored data, published
 * news and planned failures the tests control. A test usually arranges the data, opens the poll on
 * its own page or beside a session, and then acts both as voter and as organiser. What the voter
 * sees is checked on the page, and what the app sent is checked in the platform's list of
 * requests. News only counts once the page is on the channel, so the opening helpers wait for that
 * before they return.
 */
import type { Page } from '@playwright/test';
import type { LocalPlatform } from '../local-platform/index.ts';
import type { LivePollGroup, PollResponse } from '../local-platform/seed/polls.ts';
import { expect, test } from './fixtures.ts';
import { followLink } from './follow-link.ts';
import { calmSession } from './session-panels.ts';

/**
 * Both paths are compared as endings of a request's path. Neither is an ending of the other, so
 * votes and proxy votes are counted apart.
 */
const SUBMIT = '/apps/demo/pollresponses/submit/';
const SUBMIT_PROXY = '/apps/demo/pollresponses/submit-proxy/';
const PILOTS = 2;
const ASSEMBLY = 3;

/**
 * Exact names matter because some labels contain others: "Submit" would also match "Submit
 * answers".
 */
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
/**
 * Gives the requests made up to this moment, oldest first. Call it again after each step, inside a
 * poll if the request may still be on its way.
 */
const requestsTo = ({ requests }: LocalPlatform, end: string) =>
  requests.filter(({ path }) => path.endsWith(end));

/**
 * The caller names the second button because it differs by step: proxy votes go on with "Next"
 * where a vote of one's own has "Submit".
 */
async function answer(page: Page, choice: string, submit = 'Submit'): Promise<void> {
  await button(page, choice).click();
  await button(page, submit).click();
}

/**
 * Without the wait for the channel, a test could publish its news before the page listens and then
 * wait in vain for a reaction.
 */
async function open(page: Page, platform: LocalPlatform, path: string): Promise<void> {
  await page.goto(path);
  await expect.poll(() => platform.channels(), { timeout: 30_000 }).toContain('demo');
}

/** Gives the id of the session beside which the live poll stands. */
async function openPanel(page: Page, platform: LocalPlatform, livePollGroupId: number): Promise<number> {
  // Looked up by the pilots' poll whichever poll is wanted, and only then given the other one.
  // After a call with another group no session may be left with PILOTS, so a second call in the
  // same test could find none.
  const session = platform.data.sessions.find(({ livepoll }) => livepoll === PILOTS)!;
  calmSession(platform);
  session.livepoll = livePollGroupId;
  await open(page, platform, `/demo/session/${session.id}`);
  await page.getByRole('tab', { name: 'Poll' }).click();
  return session.id;
}

/** What the organiser does. */
function change(platform: LocalPlatform, id: number, changes: Partial<LivePollGroup>): void {
  // The stored group is changed in place and the same object is published, so the news and a later
  // request for the group agree. Before a page is open this simply prepares the data that it will
  // load.
  const group = platform.data.livePollGroups.find((candidate) => candidate.id === id)!;
  platform.publish('demo', 'livepollgroup.update', Object.assign(group, changes));
}

test('beside a session, a vote leads to results that follow the room, and the organiser leads on', async ({
  page,
  platform,
  signIn,
}) => {
  await signIn('ann@example.org', 'demo');
  // Installed before the page loads, so that the app's timers run on the clock that is put forward
  // below.
  await page.clock.install();
  const sessionId = await openPanel(page, platform, PILOTS);
  const panel = page.getByRole('region', { name: 'Poll Panel' });

  await answer(page, 'Fog');
  await expect(page.getByText('Response submitted!')).toBeVisible();
  expect(requestsTo(platform, SUBMIT)[0].body).toEqual({
    poll: 71,
    response: [712],
    object_id: sessionId,
    content_type: 'session',
  });
  // Percentages are shares of all 20 votes: 9 of 20 is 45%, 6 of 20 is 30%.
  await expect(panel.getByRole('listitem')).toHaveText([
    'Wind and current 45% 9 votes',
    'Fog 30% 6 votes',
    'Other traffic 10% 2 votes',
    'Climbing aboard 15% 3 votes',
  ]);
  // An existing vote moves to Fog without any news of it, so the total stays at 20 and Fog gets 7
  // of 20, which is 35%. The five seconds on the clock have to make the panel ask for the results
  // again.
  platform.data.pollResponses.find(({ poll }) => poll === 71)!.response = [712];
  await page.clock.fastForward(5000);
  await expect(panel.getByRole('listitem').nth(1)).toHaveText('Fog 35% 7 votes');

  await button(page, 'Back to question').click();
  await expect(button(page, 'Fog')).toHaveAttribute('aria-pressed', 'true');
  await button(page, 'View results').click();
  await expect(panel.getByRole('listitem')).toHaveCount(4);

  // A poll group with the number of the live poll is something else.
  platform.publish('demo', 'pollgroup.update', { id: PILOTS, pollgroups: [], object_id: null });
  // The number 71 was that of the question just answered. With the other content type it must be
  // read as an intermission, not as that poll.
  change(platform, PILOTS, { content_type: 'pollintermission', object_id: 71 });
  await expect(panel).toHaveText('The next question follows after the lock.');

  // The live poll is announced under another name too. The question can be answered once, and starts at its minimum.
  const live = platform.data.livePollGroups.find(({ id }) => id === PILOTS)!;
  platform.publish('demo', 'pollgroup.update', Object.assign(live, { content_type: 'poll', object_id: 73 }));
  await answer(page, '5 Stars');
  await expect(panel.getByRole('meter', { name: 'Average' })).toHaveAttribute('aria-valuenow', '3');
  await expect(button(page, 'Back to question')).toBeHidden();

  change(platform, PILOTS, { object_id: 74, can_answer: false });
  await expect(button(page, 'Closed')).toBeDisabled();
  platform.publish('demo', 'poll.delete', { id: 74 });
  await expect(panel).toContainText('No polls are currently active');
});

test('a panel that could not be loaded tries again, and keeps secret results to itself', async ({
  page,
  platform,
}) => {
  // No page is open yet, so the panel meets the hidden results on its first load.
  change(platform, PILOTS, { show_frontend_results: false });
  platform.fail('GET', '/apps/demo/pollgroups/7/', 500);
  await openPanel(page, platform, PILOTS);
  await button(page, 'Try again').click();

  await answer(page, 'Fog');
  await expect(page.getByText('Response submitted!')).toBeVisible();
  // Nobody is signed in here, so the answer is looked up by an anonymous id. Waiting for this
  // request and for the button gives the app time to ask for results, which makes the two empty
  // lists below mean something.
  await expect
    .poll(() => requestsTo(platform, '/polls/71/response/').at(-1)?.query)
    .toEqual({ anonymous_id: expect.any(String) });
  await expect(button(page, 'Submit')).toBeEnabled();
  expect(requestsTo(platform, '/results/')).toEqual([]);
  expect(requestsTo(platform, '/proxy-responses/')).toEqual([]);
});

for (const place of ['page', 'panel']) {
  test(`who has voted elsewhere sees it in the ${place}, where proxy votes outlast news and a failure`, async ({
    page,
    platform,
    signIn,
    allowErrors,
  }) => {
    allowErrors(/400.*submit/);
    await signIn('ann@example.org', 'demo');
    // A vote belongs to the place where it was given: the page has no object, the panel has its
    // session. The vote from elsewhere must carry the same pair to count as an answer to this
    // question.
    let object: Pick<PollResponse, 'content_type' | 'object_id'> = { content_type: null, object_id: null };
    if (place === 'page') await open(page, platform, `/demo/live-polling/${ASSEMBLY}`);
    else object = { content_type: 'session', object_id: await openPanel(page, platform, ASSEMBLY) };

    const elsewhere = { ...object, id: 900, poll: 81, person: 1, anonymous_id: null, response: [812] };
    // The other vote is stored at the last moment, when this page has already sent its own. The
    // page could not know of it, so the platform refuses Bergen with a 400 and the app has to show
    // Lisbon, choice 812, instead.
    await page.route(
      `**${SUBMIT}`,
      (route) => {
        platform.data.pollResponses.push(elsewhere);
        return route.continue();
      },
      { times: 1 },
    );
    await answer(page, 'Bergen');
    await button(page, 'Ok').click();
    await expect(page.getByText('You have answered this question')).toBeVisible();
    await expect(button(page, 'Lisbon')).toHaveAttribute('aria-pressed', 'true');
    await expect(page.getByText('You have 3 proxy votes to cast')).toBeVisible();
    await button(page, 'Cast them now').click();
    await expect(page.getByText('You are casting proxy vote 1 of 3')).toBeVisible();
    await expect(button(page, 'Submit answers')).toBeDisabled();
    await answer(page, 'Lisbon', 'Next');
    await expect(page.getByText('You are casting proxy vote 2 of 3')).toBeVisible();
    await expect(button(page, 'Next')).toBeDisabled();
    await button(page, 'Tallinn').click();

    // News arrives in the middle of proxy vote 2, and one of the requests that may follow it is
    // refused. The new title proves that the poll was read again, and the working "Next" proves
    // that Tallinn is still chosen.
    platform.data.pollGroups.find(({ id }) => id === 8)!.polls[0].title = 'Where next?';
    platform.fail('GET', '/apps/demo/polls/81/total-vote-count/', 403);
    platform.publish('demo', 'choicepoll.update', { id: 81 });
    await expect(page.getByRole('heading', { name: 'Where next?' })).toBeVisible();
    await button(page, 'Next').click();
    await button(page, 'Bergen').click();

    // Only the first sending fails. The second press must send all three answers again without
    // asking for them anew.
    platform.fail('PUT', SUBMIT_PROXY, 500);
    await button(page, 'Submit answers').click();
    await expect(page.getByText('This answer was asked to fail.')).toBeVisible();
    await button(page, 'Submit answers').click();
    await expect(page.getByText('Proxy votes have been cast successfully')).toBeVisible();
    // One list for each proxy vote, in the order of casting: Lisbon 812, Tallinn 813, Bergen 811.
    expect(requestsTo(platform, SUBMIT_PROXY).at(-1)?.body).toEqual({
      poll: 81,
      responses: [[812], [813], [811]],
    });
    await expect(button(page, 'Submit answers')).toBeHidden();
    await expect(button(page, 'Cast them now')).toBeHidden();
  });
}

test('the page of a busy live poll follows it, and keeps what is being typed', async ({
  page,
  platform,
  signIn,
}) => {
  await signIn('bob@example.org', 'demo');
  change(platform, PILOTS, { object_id: 74 });
  await open(
    page,
    platform,
    `/demo/live-polling/${PILOTS}?sessionId=34&contentType=ovabstracts.abstractsubmission`,
  );
  await page.getByRole('textbox').fill('The engine room');
  // The lookup wants the content type without the part before the dot and the id as text, whereas
  // the submission further down carries the full type and the number 34.
  expect(requestsTo(platform, '/polls/74/response/')[0].query).toEqual({
    content_type: 'abstractsubmission',
    object_id: '34',
  });

  const group = `/apps/demo/livepollgroups/${PILOTS}/`;
  // The two answers are used up in turn: the first reload is slow, the next one is refused.
  platform.fail('GET', group, 200, { delay: 500 });
  platform.fail('GET', group, 403);
  for (let vote = 0; vote < 20; vote++) platform.publish('demo', 'pollresponse.create', {});
  await expect(page.getByText('The live polls could not be loaded')).toBeVisible();
  // Twenty votes in one go may cost two requests, not twenty: the first load, one reload under way
  // while the news comes in, and one more after it, which makes 3.
  expect(requestsTo(platform, group)).toHaveLength(3);
  await button(page, 'Try again').click();
  await expect(button(page, 'Try again')).toBeHidden();

  // A session that shares the poll has an answer of its own.
  const session = platform.data.sessions.find(({ livepoll }) => livepoll === PILOTS)!;
  await followLink(page, `/demo/session/${session.id}`);
  await page.getByRole('tab', { name: 'Poll' }).click();
  await expect(page.locator('ov-live-question').getByRole('textbox')).toHaveValue('');
  await page.goBack();
  await expect(page.getByRole('textbox')).toHaveValue('The engine room');

  platform.fail('POST', SUBMIT, 500);
  await button(page, 'Submit').click();
  await expect(page.getByText('This answer was asked to fail.')).toBeVisible();
  await button(page, 'Submit').click();
  await expect(page.getByText('Response submitted!')).toBeVisible();
  expect(requestsTo(platform, SUBMIT).at(-1)?.body).toEqual({
    poll: 74,
    response: 'The engine room',
    object_id: 34,
    content_type: 'ovabstracts.abstractsubmission',
  });

  // Who is in a question is led to the next one. Everybody is told of it, and when voting opens again.
  const told = page.locator('.cdk-live-announcer-element');
  // The focus must be inside the question, since the change takes the focused field away and the
  // focus has to land on the next question.
  await page.getByRole('textbox').focus();
  change(platform, PILOTS, { object_id: 73 });
  await expect(page.locator('ov-poll')).toBeFocused();
  await expect(told).toHaveText(/^How much would you trust/);
  change(platform, PILOTS, { object_id: 74, can_answer: false });
  await expect(told).toHaveText(/^What would you like to see/);
  await expect(page.getByRole('status').getByText('Closed')).toBeAttached();
  // Reopening announces the same words as before. Emptying the element first makes sure that the
  // text found afterwards was written anew.
  await told.evaluate((element) => element.replaceChildren());
  change(platform, PILOTS, { can_answer: true });
  await expect(told).toHaveText(/^What would you like to see/);

  change(platform, PILOTS, { content_type: 'pollintermission', object_id: 71 });
  await expect(button(page, 'Back to homepage')).toBeVisible();
  // Poll 71 exists too, so a request here would mean that the intermission was mistaken for it.
  expect(requestsTo(platform, '/polls/71/response/')).toEqual([]);
  change(platform, PILOTS, { object_id: null });
  await expect(page.getByText('No polls are currently active')).toBeVisible();
});

test('a module forwards to its live poll, where a choice sets off what the organiser attached', async ({
  page,
  platform,
}) => {
  // Added before the page loads. The value is the id of Lisbon as text, so choosing Lisbon is what
  // brings up the message.
  platform.data.observers.push({
    id: 9,
    app: 'demo',
    event_type: 'CHOICE_POLL_RESPONSE',
    value: '812',
    actions: [2],
  });
  await page.goto('/demo/modules/8/survey');
  await page.getByRole('navigation').getByText('Live polls').first().click();
  await expect(page).toHaveURL(`/demo/live-polling/${ASSEMBLY}`);
  await expect(page).toHaveTitle(/Members' assembly/);

  await answer(page, 'Lisbon');
  await expect(page.getByText('Thank you for your answer.')).toBeVisible();
  await button(page, 'Close').click();
  expect(requestsTo(platform, SUBMIT)[0].body).toMatchObject({ object_id: null, content_type: null });
  // One step back reaches the survey, so the forwarding module must leave no entry in the history.
  // Otherwise going back would forward again.
  await page.goBack();
  await expect(page).toHaveURL('/demo/modules/8/survey');

  const [pilots, assembly] = [PILOTS, ASSEMBLY].map((id) =>
    platform.data.livePollGroups.find((group) => group.id === id)!,
  );
  // The two groups swap modules without any news or reload. The same menu entry must now lead to
  // the other poll, so the target can't be remembered from the first visit.
  [pilots.module, assembly.module] = [assembly.module, pilots.module];
  await page.getByRole('navigation').getByText('Live polls').first().click();
  await expect(page).toHaveURL(`/demo/live-polling/${PILOTS}`);
});

test('who may not vote is told so', async ({ page, platform, signIn }) => {
  platform.data.pollGroups.find(({ id }) => id === 8)!.login_required = true;
  await page.goto(`/demo/live-polling/${ASSEMBLY}`);
  await answer(page, 'Lisbon');
  await expect(page.getByText('You need to be logged in to answer this poll')).toBeVisible();
  // The app turns the visitor away by itself, before anything is sent.
  expect(requestsTo(platform, SUBMIT)).toEqual([]);

  // This person is signed in but not among the voters, so the choices are not offered at all.
  await signIn('carla@example.org', 'demo');
  await page.goto(`/demo/live-polling/${ASSEMBLY}`);
  await expect(page.getByText('You have not been selected to vote on this poll')).toBeVisible();
  await expect(button(page, 'Lisbon')).toBeHidden();
});
