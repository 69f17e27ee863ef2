/*
 * Runs one test for each row of a table, in which a single field of one platform answer is emptied
 * and a page must still show the rest. The route fetches the platform's own answer and changes
 * only that field, so everything else stays as the page normally gets it. Each test then looks for
 * the expected text, and for leftovers such as "undefined" anywhere on the page.
 */
import { expect, test } from './fixtures.ts';

/** What people may leave empty, in which answer, and what their page shows all the same. */
const cases: [answer: string, field: string, page: string, shown: string | RegExp, value?: unknown][] = [
  ['/', 'timezone', 'modules/1/agenda', 'View my schedule'],
  ['/', 'timezone', 'modules/1/agenda', 'View my schedule', 'Mars/Base'],
  ['/', 'theme', 'modules/1/agenda', 'Batteries for ferries'],
  ['/', 'homepage', '', 'Batteries for ferries'],
  ['/modules/N/agenda/', 'filter_options', 'modules/1/agenda', 'Batteries for ferries'],
  ['/modules/N/agenda/', 'default_view', 'modules/1/agenda', 'Batteries for ferries'],
  ['/modules/N/agenda/sessions/', 'location_name', 'modules/1/agenda?activeView=calendar', 'No Location'],
  ['/modules/N/agenda/sessions/', 'location', 'modules/1/agenda?activeView=calendar', 'No Location'],
  ['/modules/N/agenda/sessions/', 'tracks', 'modules/1/agenda?activeView=calendar', 'Batteries for ferries'],
  ['/modules/N/agenda/sessions/', 'end', 'modules/1/agenda', /(\d\d:\d\d) - \1/],
  [
    '/scheduled-items/',
    'start',
    'user/personal-agenda',
    'You currently have no meetings or favourited sessions for this date',
    '',
  ],
  ['/peoples/N/', 'first_name', 'chat/1', 'Castillo'],
  ['/peoples/N/', 'custom_field', 'people/2', 'Bob works as founder'],
  ['/peoples/N/business-card-public/', 'design', 'people/2', 'Exchange business cards'],
  ['/me/business-cards/requests/', 'card', 'user/business-cards', 'Deleted User would like'],
  ['/chats/', 'r_last_message', 'user/chat', 'No chat has been found', {}],
  ['/feedposts/table/', 'author', 'modules/5/feed', 'Deleted User'],
  [
    '/modules/N/agenda/sessions/N/chat-messages/cursor/',
    'author',
    'modules/1/agenda/session/2?tab=Chat',
    'Deleted User',
  ],
  [
    '/modules/N/socialmedia/',
    'twitter_hashtags',
    'modules/7/social-media',
    "We couldn't find any data to display",
  ],
  [
    '/modules/N/socialmedia/username-tweets/',
    'full_text',
    'modules/6/social-media/twitter',
    'View on Twitter',
  ],
  ['/modules/N/videolibrary/', 'display_mode', 'modules/12/videolibrary', 'Living with the tide'],
  ['/modules/N/videolibrary/videos/table/', 'title', 'modules/12/videolibrary', 'Missed a talk?'],
  [
    '/videos/N/playback-ids/recording-N/get-playback-tokens/',
    'playback_id',
    'modules/12/videolibrary/video/1',
    "This video can't be played yet",
  ],
  ['/livepollgroups/N/', 'pollgroups', 'live-polling/1', 'No polls are currently active'],
  ['/modules/N/document/documents/', 'name', 'modules/20/document', 'Documents'],
];

// A row without a value stands for null. The default replaces only undefined, so the rows that
// give an empty string, an empty object or an impossible time zone keep theirs.
for (const [answer, field, path, shown, value = null] of cases) {
  test(`${field} of ${JSON.stringify(value)} in ${answer} costs no more than its own line`, async ({
    page,
    signIn,
  }) => {
    // Each run of digits becomes N before comparing: /modules/12/videolibrary/ matches the row
    // with /modules/N/videolibrary/. The query is not part of pathname, so filters and paging
    // don't matter. The route is set before the sign-in, so even the first answers are changed.
    await page.route(
      ({ pathname }) => pathname.replace(/\d+/g, 'N') === `/api/apps/demo${answer}`,
      async (route) => {
        const response = await route.fetch();
        // JSON.stringify calls the function for every key at every depth. The field is therefore
        // replaced in each entry of a list and in nested objects, not only at the top.
        const body = JSON.stringify(await response.json(), (key, given) => (key === field ? value : given));
        await route.fulfill({ response, body });
      },
    );
    await signIn('ann@example.org', 'demo');
    await page.goto(`/demo/${path}`);

    // The text may occur more than once, hence the first. For a session without an end, the \1 in
    // its pattern asks for the same time twice, such as 10:00 - 10:00.
    await expect(page.getByText(shown).first()).toBeVisible();
    // Looks at what the accessibility tree holds, so names of buttons count too. The word
    // boundaries keep a longer word such as "nullable" from matching.
    expect(await page.locator('body').ariaSnapshot()).not.toMatch(/\b(null|undefined|NaN|Invalid)\b/);
  });
}
