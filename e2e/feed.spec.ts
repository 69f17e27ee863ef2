/*
 * Exercises the activity feed as visitors and members use it: reading and paging, writing posts
 * with mentions and attachments, liking, commenting, deleting and hiding. The helpers at the top
 * find cards and dialogs, act as a second member and measure whether the list has moved. Tests
 * change the platform's data before they open the feed, and then compare the page with that data
 * and with the recorded requests. Where another member acts, the page must already listen on the
 * module's channel, which open waits for. Several tests hold back an answer to fix the order of
 * events.
 */
import type { Locator, Page } from '@playwright/test';
import type { LocalPlatform } from '../local-platform/index.ts';
import { expect, test } from './fixtures.ts';
import { followLink } from './follow-link.ts';

const FEED = '/demo/modules/5/feed';
const CHANNEL = 'demo:module:5';
const ANN = 1;
/** The newest post, with a photo, three comments and two replies; and one of Ann's own. */
const WELCOME = 40;
const OWN = 38;

const cards = (page: Page) => page.getByRole('main').getByRole('article');
const card = (page: Page, text: string) => cards(page).filter({ hasText: text });
/**
 * Exact, because names otherwise match in part and without regard to case: 'Post' would also find
 * 'New posts' and 'Edit Post'.
 */
const button = (parent: Page | Locator, name: string) => parent.getByRole('button', { name, exact: true });
const dialog = (page: Page) => page.locator('ion-modal');
const editor = (page: Page) => dialog(page).getByRole('textbox');
/**
 * Gives the platform's own object and not a copy, so a test can change a post through it as well
 * as read it.
 */
const post = (platform: LocalPlatform, id: number) =>
  platform.data.feedPosts.find((other) => other.id === id)!;
/**
 * Compares the end of the path, so '/feedposts/' finds the writes but not the reads of
 * '/feedposts/table/'.
 */
const sent = (platform: LocalPlatform, method: string, end: string) =>
  platform.requests.filter((request) => request.method === method && request.path.endsWith(end));

async function open(page: Page, platform: LocalPlatform, path = FEED): Promise<void> {
  await page.goto(path);
  await expect(cards(page).first()).toBeVisible();
  // A message sent before the page listens would be lost, and a test that waits for it would fail
  // now and then.
  await expect.poll(() => platform.channels()).toContain(CHANNEL);
}

/**
 * Sends straight to the platform with Bob's token. The page stays signed in as it was and learns
 * of the change only as it would from any other member. Routes set on the page don't hold for
 * these requests.
 */
async function asBob(page: Page, platform: LocalPlatform, path: string, data: object): Promise<void> {
  const headers = { Authorization: `Token ${platform.logIn('bob@example.org', 'demo').auth.token}` };
  await expect(await page.request.post(`/api/apps/demo/${path}`, { headers, data })).toBeOK();
}

/**
 * Works the menu by keyboard. Enter on the entry may come only after the menu has taken the focus,
 * or the menu would move it away again.
 */
async function choose(page: Page, postCard: Locator, entry: string): Promise<void> {
  await button(postCard, 'Open actions for this post').press('Enter');
  // It comes to the first entry once the menu stands.
  await expect(page.locator('ion-popover ion-item:focus-within')).toBeAttached();
  await button(page, entry).press('Enter');
  // Waits until the menu is gone, so it can't cover the next click or be mistaken for a second
  // menu.
  await expect(page.locator('ion-popover')).toHaveCount(0);
}

/** Scrolls to an end of the list. Gives a check that the card which was there has not moved since. */
async function scrollTo(page: Page, end: 'top' | 'bottom'): Promise<() => Promise<void>> {
  // A handle stays with this very element. The locator would look again and find another card once
  // a page is added or dropped.
  const edge = await (end === 'top' ? cards(page).first() : cards(page).last()).elementHandle();
  const top = await edge!.evaluate((element, toTop) => {
    // One million is beyond the end of the list, and the browser stops at the last possible
    // position.
    element.closest('.scroll')!.scrollTo(0, toTop ? 0 : 1e6);
    // Measured in the same step as the scrolling, before the posts loaded by it can be drawn.
    return element.getBoundingClientRect().top;
  }, end === 'top');
  // Allows less than 2 pixels of difference for rounding. If the card has left the page it has no
  // box, and the check fails.
  return () => expect.poll(async () => Math.abs((await edge!.boundingBox())!.y - top)).toBeLessThan(2);
}

/**
 * The wait for the chooser starts before the click that opens it. The content is made up in
 * memory, so no file is needed on disk.
 */
async function pickFile(page: Page, trigger: Locator, name: string, mimeType: string): Promise<void> {
  const chooser = page.waitForEvent('filechooser');
  await trigger.click();
  await (await chooser).setFiles({ name, mimeType, buffer: Buffer.from('content') });
}

test('visitors read and report, and are asked to log in for the rest', async ({ page, platform }) => {
  platform.fail('GET', '/apps/demo/feedposts/table/', 500);
  await page.goto(FEED);
  await button(page, 'Try again').click();
  const welcome = card(page, 'Good morning');
  // The number counts replies as well: three comments and two replies. The card itself shows only
  // two of them.
  await expect(welcome).toContainText('5 comments');
  await expect(welcome.locator('ov-activity-feed-comment')).toHaveCount(2);
  await expect(button(page, 'Log In to Post')).toBeVisible();
  await expect(page.getByRole('textbox')).toHaveCount(0);

  // Two quick clicks on the name must open one popover, which a single Escape then closes.
  await welcome.locator('header').getByText('Novak').dblclick();
  await expect(page.locator('ion-popover')).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(page.locator('ion-popover')).toHaveCount(0);

  await button(welcome, 'Open actions for this post').click();
  // A visitor's menu holds just the report. The entries to edit, delete or hide need a login.
  await expect(page.locator('ion-popover').getByRole('button')).toHaveCount(1);
  await button(page, 'Report this post').click();
  await expect(button(page, 'Submit')).toBeDisabled();
  await page.getByRole('radio', { name: 'Fake News' }).check();
  await button(page, 'Submit').click();
  await expect(
    page.getByText('This post has been reported. Thank you for your feedback').first(),
  ).toBeVisible();
  expect(platform.data.feedReports).toEqual([{ post: WELCOME, reason: 'FAKE_NEWS' }]);

  await button(welcome, 'View all 3 comments').click();
  await expect(page.locator('ov-activity-feed-comment')).toHaveCount(5);
  await button(page, 'Like this post').click();
  await expect(page.getByText('You must be logged in to like a post')).toBeVisible();
});

test("a link opens once, in the client or in a new tab, without its writer's login", async ({
  page,
  platform,
}) => {
  // The link is absolute and carries the writer's sso_token. Readers must arrive at the same page
  // without that query.
  const link = (name: string) =>
    `<a href="${platform.url}/demo/modules/18/html?sso_token=mine"><b>${name}</b></a>`;
  post(platform, WELCOME).text = link('Good morning');
  platform.data.feedComments.find(({ text }) => text.startsWith('See you'))!.text =
    `${link('See you there')} <a href="#top">Nowhere</a>`;
  // The link to "#top" is clicked before the loads are counted. It must not lead away from the
  // feed, where the loop below begins.
  await page.goto(FEED);
  await page.getByText('Nowhere').click();
  let starts = 0;
  // A load event comes with a full page load but not with a navigation inside the client, so a
  // count of zero shows that the links never restarted it. Loads in the new tabs belong to other
  // pages and aren't counted.
  page.on('load', () => starts++);

  for (const name of ['Good morning', 'See you there']) {
    await page.getByText(name, { exact: true }).click();
    await expect(page).toHaveURL('/demo/modules/18/html');
    await page.goBack();
    await expect(page).toHaveURL(FEED);

    const tab = page.context().waitForEvent('page');
    // With the modifier the link opens in a new tab, and the feed must stay where it is.
    await page.getByText(name, { exact: true }).click({ modifiers: ['ControlOrMeta'] });
    await expect(await tab).toHaveURL('/demo/modules/18/html');
    await (await tab).close();
    await expect(page).toHaveURL(FEED);
  }
  expect(starts).toBe(0);
});

test.describe('signed in', () => {
  test.beforeEach(async ({ platform, signIn }) => {
    platform.data.alerts = [];
    platform.data.notifications = [];
    await signIn('ann@example.org', 'demo');
  });

  test('holds two pages and the reader’s place, while others post and pages fail', async ({
    page,
    platform,
  }) => {
    await open(page, platform);
    await scrollTo(page, 'bottom');
    await expect(cards(page)).toHaveCount(30);

    // Bob's post moves all others down by one place on the platform, while the page still holds
    // the order from before.
    await asBob(page, platform, 'feedposts/', { module: 5, text: 'Fresh from Bob' });
    await expect(button(page, 'New posts')).toBeVisible();
    // Both pages, and the first once more, for what was missed until the connection stood.
    const reads = () => platform.requests.filter(({ path }) => path.endsWith('/feedposts/table/')).length;
    await expect.poll(reads).toBe(3);
    platform.fail('GET', '/apps/demo/feedposts/table/', 500);
    await scrollTo(page, 'bottom');
    await expect(button(page, 'Try again')).toBeVisible();
    await expect(cards(page)).toHaveCount(30);

    // Kept in a variable because each scroll gives a new check, tied to the card at the edge at
    // that moment.
    let expectStill = await scrollTo(page, 'bottom');
    await button(page, 'Try again').click();
    await expect(cards(page).last()).toContainText('Welcome to the feed');
    // The post that Bob's has pushed on to the next page shows once.
    await expect(cards(page)).toHaveCount(25);
    // The button sits above the first post. Its absence shows that the first page was let go when
    // the third arrived: of 30 posts 15 remain, and 10 further ones make 25.
    await expect(button(page, 'Check-in')).toHaveCount(0);
    // Cards were removed above the reader, so the scroll position has to be corrected by their
    // height for the last card to stay put.
    await expectStill();

    expectStill = await scrollTo(page, 'top');
    await expect(button(page, 'Check-in')).toBeAttached();
    // With Bob's, and with the one that it has pushed out of the first page.
    await expect(cards(page)).toHaveCount(31);
    await expectStill();

    // Starts the list again from its first page of 15, with Bob's post in view.
    await button(page, 'New posts').click();
    await expect(cards(page)).toHaveCount(15);
    await expect(card(page, 'Fresh from Bob')).toBeInViewport();
    await expect(button(page, 'New posts')).toHaveCount(0);
  });

  test('checks in with a mention, which survives an edit', async ({ page, platform }) => {
    // A first name of two words, to show that the mention is kept as one piece with a fixed space
    // inside it.
    Object.assign(platform.data.people[9], { first_name: 'Mary Jo', last_name: 'Zyl' });
    const mention = '<ov-tag data-tagged-ct="people" data-tagged-id="10">@Mary&nbsp;Jo Zyl</ov-tag>';
    await open(page, platform);
    await button(page, 'Check-in').click();
    await expect(page.getByRole('dialog', { name: 'New Post' })).toBeVisible();
    await expect(editor(page)).toHaveText("I've just checked into the event!");
    await expect(editor(page)).toBeFocused();
    // The @ after a space opens the search for people, which takes over the typing until somebody
    // is chosen.
    await page.keyboard.type(' @');
    await page.getByPlaceholder('Search for users').fill('Zyl');
    await page.locator('ion-popover').getByText('Mary Jo').click();
    await expect(editor(page)).toBeFocused();
    // An @ inside a word must not open the search, or the rest would be typed into that field.
    await page.keyboard.type(', write to a@b');

    // The first attempt fails. The dialog has to stay open with its text, so that the same button
    // can send it again.
    platform.fail('POST', '/apps/demo/feedposts/', 500);
    await button(dialog(page), 'Post').click();
    await expect(page.getByText('This answer was asked to fail.').first()).toBeVisible();
    await button(dialog(page), 'Post').click();
    const own = card(page, 'write to a@b');
    await expect(cards(page).first()).toContainText('write to a@b');
    await expect(dialog(page)).toHaveCount(0);
    // The writer's own post must not be announced as a new one.
    await expect(button(page, 'New posts')).toHaveCount(0);
    // 41 follows the newest id, 40. The text is compared whole, so stray markup around the mention
    // would show.
    expect(post(platform, 41).text).toBe(`<p>I've just checked into the event! ${mention}, write to a@b</p>`);

    await own.getByText('@Mary').click();
    await expect(page.locator('ion-popover')).toContainText(platform.data.people[9].job_title);
    await expect(page).toHaveURL(FEED);
    await expect(page.locator('ion-popover:focus-within')).toBeAttached();
    await page.keyboard.press('Escape');
    await expect(page.locator('ion-popover')).toHaveCount(0);

    await choose(page, own, 'Edit Post');
    await expect(editor(page)).toBeFocused();
    // Nothing is selected, so Bold applies to what is typed next. Only the exclamation mark ends
    // up in strong.
    await button(page, 'Bold').click();
    await page.keyboard.type('!');
    await button(page, 'Save Changes').press('Enter');
    await expect(own.locator('strong')).toHaveText('!');
    expect(post(platform, 41).text).toContain(`${mention}, write to a@b<strong>!</strong>`);
  });

  test('keeps the cells of a pasted table apart', async ({ page, platform }) => {
    await open(page, platform);
    await button(page, "What's on your mind?").click();
    // Builds the clipboard inside the page, so the test depends neither on the system's clipboard
    // nor on leave to read it.
    await editor(page).evaluate((field) => {
      const clipboardData = new DataTransfer();
      const row = (...cells: string[]) => `<tr><td>${cells.join('</td><td>')}</td></tr>`;
      const table = row('Monday', '<b>10:00</b>', 'Keynote') + row('<p>Tuesday</p>', '<br>', 'Lunch');
      clipboardData.setData(
        'text/html',
        `<table><col width="64">${table}</table><dl><dt>Where</dt><dd>Quay</dd></dl>`,
      );
      // An event made by a script pastes nothing by itself. The lines below can come only from the
      // editor's own handling, and cancelable lets it prevent the default.
      field.dispatchEvent(new ClipboardEvent('paste', { clipboardData, bubbles: true, cancelable: true }));
    });

    // Each row becomes one paragraph with its cells apart. toHaveText folds runs of white space,
    // so the blank cell between Tuesday and Lunch leaves no trace. The list of terms gives a
    // paragraph for each part.
    const lines = ['Monday 10:00 Keynote', 'Tuesday Lunch', 'Where', 'Quay'];
    await expect(editor(page).locator('p')).toHaveText(lines);
  });

  test('counts a post’s HTML against the limit', async ({ page, platform }) => {
    await open(page, platform);
    await button(page, "What's on your mind?").click();
    await expect(button(dialog(page), 'Post')).toBeDisabled();
    // The paragraph tags count too: 1993 letters and the 7 characters of <p></p> make exactly
    // 2000. One more letter gives 2001 and locks the button.
    await editor(page).fill('a'.repeat(1993));
    await expect(dialog(page)).toContainText('2000 / 2000');
    await expect(button(dialog(page), 'Post')).toBeEnabled();
    await editor(page).press('a');
    await expect(dialog(page)).toContainText("You've reached the limit of 2000 characters");
    await expect(button(dialog(page), 'Post')).toBeDisabled();
  });

  test('attaches one video or one photo, and takes them back', async ({ page, platform }) => {
    const submit = button(dialog(page), 'Post');
    // The parent is the open dialog unless another is given. The first call passes the page,
    // because there the button of the feed itself opens the dialog.
    const addVideo = (parent: Page | Locator = dialog(page)) =>
      pickFile(page, button(parent, 'Add Video'), 'film.mp4', 'video/mp4');
    const addPhoto = () => pickFile(page, button(dialog(page), 'Add Photo'), 'view.png', 'image/png');
    // Opens a single post first and goes on to the feed from there, so that going back later has a
    // page to return to.
    await open(page, platform, `${FEED}/${OWN}`);
    await followLink(page, FEED);

    // A handler that does nothing leaves the request open, so the upload stays under way until it
    // is cancelled.
    await page.route('**/video-uploads/*', () => undefined);
    const started = page.waitForRequest('**/video-uploads/*');
    await addVideo(page);
    const upload = await started;
    await expect(dialog(page).getByRole('progressbar')).toBeVisible();
    await expect(submit).toBeDisabled();
    await button(page, 'Remove video').click();
    await expect(page.getByText('Video upload cancelled').first()).toBeVisible();
    // failure() gives null as long as the request has not failed. Another value shows that
    // removing the video stopped the transfer itself, not only its progress bar.
    await expect.poll(() => upload.failure()).not.toBeNull();
    await page.unroute('**/video-uploads/*');

    // An empty body carries no detail from the platform, so the dialog has to show its own general
    // message.
    platform.fail('POST', '/apps/demo/videos/', 500, { body: {} });
    await addVideo();
    await expect(page.getByText('There was an error uploading your video.').first()).toBeVisible();

    // The photo is removed while its upload still waits. With neither text nor attachment left,
    // the post can't be sent.
    await page.route('**/storage/', () => undefined);
    await addPhoto();
    await button(page, 'Remove photo').click();
    await expect(submit).toBeDisabled();
    await page.unroute('**/storage/');

    await addPhoto();
    await expect(submit).toBeEnabled();
    // Going back closes the dialog but must keep the photo as a draft.
    await page.goBack();
    await expect(dialog(page)).toHaveCount(0);
    await page.goForward();
    // A check-in starts with its own text and without the kept photo. The ordinary way in, a few
    // lines below, brings the photo back.
    await button(page, 'Check-in').click();
    await expect(editor(page)).toHaveText("I've just checked into the event!");
    await expect(button(page, 'Remove photo')).toHaveCount(0);
    await button(dialog(page), 'Cancel').click();
    await expect(dialog(page)).toHaveCount(0);
    await button(page, "What's on your mind?").click();
    await expect(submit).toBeEnabled();
    await addVideo();
    await submit.click();
    await expect(cards(page)).toHaveCount(15);
    await expect(cards(page).first().locator('ov-video')).toBeVisible();
    // The video has taken the photo's place, as the body names only the video. The single entry
    // also shows that the earlier attempts sent no post.
    expect(sent(platform, 'POST', '/feedposts/').map(({ body }) => body)).toEqual([
      { module: 5, text: '', video: platform.data.uploadedVideos.at(-1)!.id },
    ]);
    // The file goes to the storage and not to the API, so the login's token must not travel with
    // it.
    expect(sent(platform, 'POST', '/storage/')[0].headers).not.toHaveProperty('authorization');
  });

  test('stops an upload when its dialog is closed', async ({ page, platform }) => {
    await open(page, platform);
    await page.route('**/video-uploads/*', () => undefined);
    await pickFile(page, button(page, 'Add Video'), 'film.mp4', 'video/mp4');
    await expect(dialog(page).getByRole('progressbar')).toBeVisible();
    await button(dialog(page), 'Cancel').click();
    await expect(page.getByText('Video upload cancelled').first()).toBeVisible();
  });

  test('likes once, whichever of message and answer is first', async ({ page, platform }) => {
    // Starts from zero likes, so the label further down can be compared with a known number.
    post(platform, WELCOME).likes = [];
    const answer = Promise.withResolvers<void>();
    // The platform takes the like at once, but its answer is held back. The message on the channel
    // can thus arrive first.
    await page.route('**/like/', async (route) => {
      const response = await route.fetch();
      await answer.promise;
      await route.fulfill({ response });
    });
    await open(page, platform);
    const like = button(cards(page).first(), 'Like this post');
    await like.dblclick();
    await expect(like).toHaveAttribute('aria-pressed', 'true');
    const answered = page.waitForResponse('**/like/');
    answer.resolve();
    await answered;
    // With Bob's like the label has to read 2. If Ann's own had been counted for both the message
    // and the answer, it would be higher.
    await asBob(page, platform, `feedposts/${WELCOME}/like/`, {});
    await expect(cards(page).first().getByLabel('Liked by 2 people')).toBeVisible();

    await like.click();
    await expect(like).toHaveAttribute('aria-pressed', 'false');
    expect(post(platform, WELCOME).likes).not.toContain(ANN);
    // A double click that sent two requests would bring this above two.
    expect(sent(platform, 'POST', '/like/')).toHaveLength(2);
  });

  test('keeps a comment until the platform has it, as it was typed', async ({ page, platform }) => {
    await open(page, platform);
    const first = cards(page).first();
    const field = first.getByRole('textbox');
    // Holds an angle bracket, a line break and an address, each of which is treated differently
    // between typing, storing and showing.
    await field.fill('a<b\nsee example.org');
    platform.fail('POST', '/apps/demo/feedpostcomments/', 500);
    await button(first, 'Post').click();
    await expect(page.getByText('This answer was asked to fail.').first()).toBeVisible();
    await expect(field).toHaveValue('a<b\nsee example.org');

    // This time the write succeeds, but its answer takes 700 milliseconds, which leaves time to
    // type the next comment.
    platform.fail('POST', '/apps/demo/feedpostcomments/', 201, { delay: 700 });
    await button(first, 'Post').click();
    await page.keyboard.type('Next');
    await expect(first.getByRole('link', { name: 'example.org' })).toBeVisible();
    // The bracket is stored escaped and the line break as a tag. The address stays plain text, so
    // its link is made only when the comment is shown.
    expect(platform.data.feedComments.at(-1)?.text).toBe('a&lt;b<br>see example.org');
    // The late answer may clear only what was sent, not what has been typed since.
    await expect(field).toHaveValue('Next');

    await button(first, 'Comment on this post').press('Enter');
    await expect(page).toHaveURL(/\/feed\/\d+$/);
    await expect(page.getByRole('textbox')).toBeFocused();
  });

  test('replies, follows the comments of others, and stops replying to what was deleted', async ({
    page,
    platform,
  }) => {
    // Set before the page opens, so that Ann's reply comes back as pending.
    platform.data.feeds[0].comments_moderated = true;
    await open(page, platform, `${FEED}/${WELCOME}`);
    const own = page.locator('ov-activity-feed-comment', { hasText: 'The coffee really is good.' });
    await button(own, 'Reply').click();
    await expect(page.getByText('Replying to Ann Archer:')).toBeVisible();
    await page.keyboard.type('And the tea.');
    // Cancel leaves reply mode and shows an empty comment field. The text is kept for that reply
    // and returns when Reply is chosen again.
    await button(page, 'Cancel').click();
    await expect(page.getByPlaceholder('Write a comment...')).toHaveValue('');
    await button(own, 'Reply').click();
    await expect(page.getByPlaceholder('Write a reply...')).toHaveValue('And the tea.');
    await button(page, 'Post').click();
    await expect(own.locator('ov-activity-feed-comment')).toContainText(
      /\(Pending Moderation\)\s*And the tea\./,
    );
    await expect(page.getByText('And the tea.')).toBeInViewport();

    // Turned off before Bob writes, so that his comment shows at once and can be liked.
    platform.data.feeds[0].comments_moderated = false;
    await asBob(page, platform, 'feedpostcomments/', { feed_post: WELCOME, text: 'Hello from Bob' });
    const bobs = page.locator('ov-activity-feed-comment', { hasText: 'Hello from Bob' });
    await button(bobs, 'Like').click();
    await expect(button(bobs, 'Like')).toHaveAttribute('aria-pressed', 'true');
    // The post began with 5 comments and replies. Ann's reply and Bob's comment make 7.
    await expect(cards(page)).toContainText('7 comments');

    // The first button is that of the comment, since the reply nested in it has one too. Deleting
    // the comment takes its reply along, so 7 becomes 5.
    await button(own, 'Open actions for this comment').first().click();
    await button(page, 'Delete Comment').click();
    await expect(cards(page)).toContainText('5 comments');
    await expect(page.getByPlaceholder('Write a comment...')).toBeVisible();
    // The focused button went away with the comment. The focus has to land on something else in
    // the post, or keyboard users would start from the top again.
    await expect(page.getByRole('article').locator(':focus')).toBeVisible();
  });

  test('draws the comments of a busy post as its reader comes to them', async ({ page, platform }) => {
    const { feedComments } = platform.data;
    const [model] = feedComments;
    // Numbers 0 to 49 are replies to the comment with id 1099, and 50 to 99 stand on their own.
    // "Comment 50." is therefore the oldest of those and the last in the list. The full stop in
    // the text keeps "Comment 5." from matching "Comment 50.".
    const many = Array.from({ length: 100 }, (_, i) => ({
      ...model,
      id: 1000 + i,
      feed_post: OWN,
      // The newest has half of them as its replies.
      parent_comment: i < 50 ? 1099 : null,
      text: `Comment ${i}.`,
    }));
    feedComments.push(...many);
    await open(page, platform, `${FEED}/${OWN}`);
    await expect(button(page, 'Reply').first()).toHaveAccessibleDescription(/^Replied by 50 people/);
    // Fewer than 40 of the 100 may be in the page at first. The rest is drawn on the way down.
    expect(await page.locator('ov-activity-feed-comment').count()).toBeLessThan(40);

    // Each scroll draws more and so moves the end further down. The short timeout lets the next
    // attempt follow quickly.
    await expect(async () => {
      await scrollTo(page, 'bottom');
      await expect(page.getByText('Comment 50.')).toBeInViewport({ timeout: 100 });
    }).toPass();
    await expect(page.getByText('Comment 0.')).toHaveCount(1);

    await asBob(page, platform, 'feedpostcomments/', { feed_post: OWN, text: 'One more' });
    await expect(page.getByText('One more')).toHaveCount(1);
    // Bob's comment must not move a reader who is at the other end, while Ann's own, sent below,
    // is brought into view.
    await expect(page.getByText('Comment 50.')).toBeInViewport();

    await page.getByPlaceholder('Write a comment...').fill('My own');
    await button(page, 'Post').click();
    await expect(page.getByText('My own')).toBeInViewport();
  });

  test('leaves whoever deletes a post in the middle, or comes back to one, at its place', async ({
    page,
    platform,
  }) => {
    // Makes Ann the author of every post, so that each menu offers to delete it.
    platform.data.feedPosts.forEach((each) => (each.author = ANN));
    await open(page, platform);
    await scrollTo(page, 'bottom');
    await expect(cards(page)).toHaveCount(30);
    // Counted from zero, so this is the 21st card. It moves into the place of the 20th, which is
    // deleted next, and its data-row finds it again afterwards.
    const next = (await cards(page).nth(20).getAttribute('data-row'))!;
    await choose(page, cards(page).nth(19), 'Delete Post');
    await expect(page.locator(`[data-row="${next}"] header :focus`)).toBeInViewport();
    // The one that has moved up into the page is there too.
    await expect(cards(page)).toHaveCount(30);

    // Hides the helper of the same name for the rest of this test and stays with the card whatever
    // its position.
    const post = page.locator(`[data-row="${next}"]`);
    await button(post, 'Comment on this post').click();
    await expect(page).toHaveURL(`${FEED}/${next}`);
    // Forgets the earlier reads, so the search below finds the first one made by going back.
    platform.requests.length = 0;
    await page.goBack();
    await expect(button(post, 'Comment on this post')).toBeFocused();
    await expect(post).toBeInViewport();
    // Not by way of all posts above.
    const read = platform.requests.find(({ path }) => path.endsWith('/feedposts/table/'));
    // The card was among positions 15 to 29, the second page. Reading starts there, with no need
    // to load the first page before it.
    expect(read?.query).toMatchObject({ offset: '15' });
  });

  test('deletes a post from its page, and hides two authors in quick succession', async ({
    page,
    platform,
  }) => {
    await open(page, platform, `${FEED}/${OWN}`);
    // The page of a single post holds one card, so the locator needs no filter. After the deletion
    // the full list takes its place.
    await choose(page, cards(page), 'Delete Post');
    await expect(cards(page)).toHaveCount(15);
    await expect(card(page, 'The slides of my workshop')).toHaveCount(0);

    const release = Promise.withResolvers<void>();
    // Holds back the write for the first author until the second has been chosen too.
    await page.route('**/edit-profile/', async (route) => {
      await release.promise;
      await route.continue();
    });
    await choose(page, card(page, 'Good morning'), 'Hide all posts from this user');
    await choose(page, card(page, 'What a start'), 'Hide all posts from this user');
    release.resolve();
    await expect(cards(page).first()).toContainText('Two minutes on what to see');
    // Both ids have to be there, in the order chosen. A second write built on the list from before
    // the first would leave only 2.
    expect(platform.data.people[0].mute_feedposts_from).toEqual([6, 2]);
  });
});
