/*
 * Browser tests of a user's notes, first in the panel beside a session and then on their own
 * pages. Before each test the platform is prepared and Ann is signed in. Most tests look at both
 * ends: what the page shows, and what was sent to the platform or is stored there. Answers that
 * fail or come late are arranged with platform.fail before the action that asks for them; such an
 * arrangement serves one request, so a second try goes through.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './fixtures.ts';
import { followLink } from './follow-link.ts';
import { calmSession, openPanel, PICTURE, sent } from './session-panels.ts';

/**
 * The digits keep this to single notes, such as me/notes/3, and leave out the address of the list.
 */
const NOTE = /me\/notes\/\d+/;
/**
 * Exact, because 'Delete' would also match 'Delete all', and a click on a locator that finds two
 * elements throws.
 */
const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
/**
 * Kept to the panel's action bar, since the cards have buttons named 'Delete' as well.
 */
const action = (page: Page, name: string) =>
  page.locator('ov-notes-panel-actions').getByRole('button', { name });
/**
 * Only the event is sent; the page is never really hidden. The app answers it by reading the notes
 * again.
 */
const comeBack = (page: Page) => page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
const title = (page: Page) => page.getByRole('textbox', { name: 'Note title' });

test.beforeEach(async ({ platform, signIn }) => {
  calmSession(platform);
  await signIn('ann@example.org', 'demo');
});

test.describe('beside a session', () => {
  const cards = (page: Page) => page.locator('ov-note-card');
  const row = (page: Page, name: string) => cards(page).getByRole('button', { name }).first();
  const body = (page: Page) => page.getByRole('textbox', { name: 'Note content' });

  test('a note saves itself, and says so only when it did', async ({ page, platform }) => {
    const success = page.getByText("Successfully autosaved note: 'To look up'");
    // The clock has to be in place before the page sets its timers, so that fastForward can reach
    // them later.
    await page.clock.install();
    await openPanel(page, 'Notes');
    await page.getByRole('button', { name: 'To look up' }).click();

    platform.fail('PATCH', NOTE, 500, { body: { detail: 'The disk is full.' } });
    await body(page).fill('Bank effect');
    await expect(page.getByText('The disk is full.')).toBeVisible();
    await expect(body(page)).toHaveValue('Bank effect');
    await expect(success).toHaveCount(0);

    await body(page).pressSequentially(' too');
    // A word in the making, which the field doesn't tell of yet.
    const inputMethod = await page.context().newCDPSession(page);
    // The DevTools protocol is used because ordinary key presses start no composition. The two
    // characters stay provisional, with the caret behind them.
    await inputMethod.send('Input.imeSetComposition', { text: 'きり', selectionStart: 2, selectionEnd: 2 });
    await expect(success).toBeVisible();
    // The save leaves out the unfinished word, but must not take it from the field or break off
    // the composition.
    await expect(body(page)).toHaveValue('Bank effect tooきり');
    expect(sent(platform, 'PATCH', NOTE).map(({ body }) => body)).toMatchObject([
      { body: 'Bank effect' },
      { id: 3, body: 'Bank effect too', object_id: 2 },
    ]);
    // Inserting the text ends the composition: 霧 takes the place of きり, and the jump of five
    // seconds lets the next autosave fall due.
    await page.keyboard.insertText('霧');
    await page.clock.fastForward(5000);
    await expect.poll(() => platform.data.notes[2].body).toBe('Bank effect too霧');

    // Index 2 is the note with id 3. Nothing is unsaved at this point, so the text from elsewhere
    // may replace what the field shows.
    platform.data.notes[2].body = 'Written on the phone';
    await comeBack(page);
    await expect(body(page)).toHaveValue('Written on the phone');
    await body(page).fill('Written here');
    platform.data.notes[2].body = 'Written on the phone again';
    // The reads are counted so that the test can wait for another one. Without that, the check
    // that the typed text stays could pass before the notes were even asked for.
    const reads = sent(platform, 'GET', /me\/notes/).length;
    await comeBack(page);
    await expect.poll(() => sent(platform, 'GET', /me\/notes/).length).toBeGreaterThan(reads);
    await expect(body(page)).toHaveValue('Written here');
  });

  test('what is not saved waits for who turns the tablet or looks at another tab, and the keyboard comes along', async ({
    page,
    platform,
  }) => {
    const tab = (name: string) => page.getByRole('tab', { name });
    await openPanel(page, 'Notes');
    await action(page, 'New').click();
    await expect(title(page)).toBeFocused();
    await action(page, 'Back').click();
    await expect(action(page, 'New')).toBeFocused();
    await action(page, 'New').click();
    await title(page).fill('Fog');
    // Turned upright, the page shows the panel as one tab among others and opens on 'Content', so
    // the unsaved title must outlast the panel going out of sight.
    await page.setViewportSize({ width: 820, height: 1180 });
    await expect(tab('Content')).toHaveAttribute('aria-selected', 'true');
    await tab('Notes').click();
    await expect(title(page)).toHaveValue('Fog');
    await action(page, 'Save').click();

    await page.getByRole('button', { name: 'Fog' }).click();
    await body(page).fill('Two blasts');
    await tab('Q&A').click();
    await tab('Notes').click();
    await expect(body(page)).toHaveValue('Two blasts');
    // Going back from a changed note that already exists asks nothing, and its card shows the new
    // text.
    await action(page, 'Back').click();
    await expect(row(page, 'Fog')).toBeFocused();
    await expect(cards(page).last()).toContainText('Two blasts');
    await tab('Q&A').click();
    await tab('Notes').click();
    // Two notes from the start and one new. The single POST shows that the later edit of 'Fog'
    // created no second note.
    await expect(cards(page)).toHaveCount(3);
    expect(sent(platform, 'POST', /me\/notes/)).toHaveLength(1);

    await cards(page).filter({ hasText: 'To look up' }).getByRole('button', { name: 'Delete' }).click();
    await page.getByRole('dialog', { name: 'To look up' }).getByRole('button', { name: 'Confirm' }).click();
    // The button that had the focus is gone with its card, so the focus moves to the same button
    // of a card that is left.
    await expect(
      cards(page).filter({ hasText: 'Fog' }).getByRole('button', { name: 'Delete' }),
    ).toBeFocused();
  });

  test('a new note needs a title, and is there for who left while it was saved', async ({
    page,
    platform,
  }) => {
    await openPanel(page, 'Notes');
    await expect(cards(page)).toHaveCount(2);
    await action(page, 'New').click();
    await body(page).fill('Ask about fog');
    await action(page, 'Back').click();
    // Cancel keeps the editor open with its text, so the Save that follows meets a note with a
    // body but no title.
    await page.getByRole('dialog').getByRole('button', { name: 'Cancel' }).click();
    await action(page, 'Save').click();
    await expect(page.getByText('Required')).toBeVisible();
    await expect(title(page)).toBeFocused();

    await title(page).fill('Fog');
    // Status 200 with a delay makes the save slow, not failed: both changes of tab are meant to
    // happen within these 1.5 seconds.
    platform.fail('POST', /me\/notes/, 200, { delay: 1500 });
    await action(page, 'Save').click();
    await page.getByRole('tab', { name: 'Q&A' }).click();
    await page.getByRole('tab', { name: 'Notes' }).click();

    await expect(cards(page).last()).toContainText('Ask about fog');
    expect(sent(platform, 'POST', /me\/notes/).map(({ body }) => body)).toEqual([
      { title: 'Fog', body: 'Ask about fog', images: [], object_id: 2, content_type: 'session' },
    ]);
  });

  test('a draft outlasts a save that fails while another tab is open', async ({ page, platform }) => {
    const tab = (name: string) => page.getByRole('tab', { name });
    await openPanel(page, 'Notes');
    await action(page, 'New').click();
    await title(page).fill('Fog');
    // The failure comes half a second late, when the Q&A tab is already open. Its message must
    // show there, and the draft must still be found on return.
    platform.fail('POST', /me\/notes/, 500, { delay: 500 });
    await action(page, 'Save').click();
    await tab('Q&A').click();
    await expect(page.getByText('This answer was asked to fail.')).toBeVisible();
    await tab('Notes').click();
    await expect(title(page)).toHaveValue('Fog');
    await action(page, 'Save').click();
    await expect(cards(page)).toHaveCount(3);
  });

  test('a press on "Back" that comes after a save has closed the editor mails nothing', async ({
    page,
    platform,
  }) => {
    await openPanel(page, 'Notes');
    await page.getByRole('button', { name: 'To look up' }).click();
    await body(page).fill('Bank effect');
    // Measured while the editor is open, because after the save the button is gone and its place
    // belongs to the actions of the list.
    const { x, y, height } = (await action(page, 'Back').boundingBox())!;
    await action(page, 'Save').click();
    await action(page, 'Email').waitFor();
    // A click at bare coordinates hits whatever is there now, as a late press would. It must do
    // nothing; the one export counted below comes from the deliberate press on 'Email'.
    await page.mouse.click(x + 10, y + height / 2);
    await action(page, 'Email').click();
    await expect(page.getByText('Your notes should arrive')).toBeVisible();
    expect(sent(platform, 'GET', /notes\/export/)).toHaveLength(1);
  });

  test('of several deletions each counts for itself', async ({ page, platform }) => {
    await openPanel(page, 'Notes');
    await action(page, 'Select').click();
    await expect(action(page, 'Cancel')).toBeFocused();
    await page.getByRole('checkbox', { name: 'What pilots need' }).check();
    await page.getByRole('checkbox', { name: 'To look up' }).check();
    // Only note 3 is refused. The other deletion must still take effect, and the refused note must
    // stay in the list.
    platform.fail('DELETE', '/apps/demo/me/notes/3/', 500);
    await action(page, 'Delete').click();
    await button(page, 'Confirm').click();
    await expect(cards(page)).toHaveText([/To look up/]);

    await action(page, 'Cancel').click();
    await page.getByRole('button', { name: 'To look up' }).click();
    // This time the note is deleted from its editor. The arranged failure is used up, so the last
    // card goes.
    await action(page, 'Delete').click();
    await button(page, 'Confirm').click();
    await expect(page.getByText('No Results')).toBeVisible();
  });
});

test.describe('on their own pages', () => {
  const rows = (page: Page) => page.locator('ov-notes-list li');
  const text = (page: Page) => page.getByRole('textbox', { name: 'Write your notes here' });

  test('a general note is created, written and saved', async ({ page, platform }) => {
    await page.goto('/demo/user/notes');
    // The delay keeps the first request open while the second click of the double click arrives,
    // which must not create another note.
    platform.fail('POST', /me\/notes/, 200, { delay: 300 });
    await button(page, 'New').dblclick();
    await expect(page).toHaveURL('/demo/note/4');
    await expect(page).toHaveTitle('General Note | Harbour Summit');
    expect(sent(platform, 'POST', /me\/notes/).map(({ body }) => body)).toEqual([
      { title: 'General Note', app: 'demo', user: 1 },
    ]);

    // Its title is there already.
    await expect(text(page)).toBeFocused();
    // The keys go to whatever has the focus, so this relies on the check just before it.
    await page.keyboard.type('A tide clock');
    await title(page).fill('Ideas');
    await page.locator('ov-note-images input').setInputFiles(PICTURE);
    await expect(page.getByRole('img', { name: 'Picture' })).toBeVisible();
    // An empty body gives no reason to show, unlike the full disk above, so the app falls back on
    // its own wording.
    platform.fail('PATCH', NOTE, 500, { body: {} });
    await button(page, 'Save').click();
    await expect(page.getByText('There has been a problem saving the note')).toBeVisible();
    await button(page, 'Save').click();

    await expect(page.getByText('Note has been saved')).toBeVisible();
    await expect(page).toHaveURL('/demo/user/notes');
    await expect(rows(page).first()).toContainText('Ideas');
    await expect(button(page, 'New')).toBeFocused();
    // The text was typed before the title and the picture were changed and before the failed save,
    // and has to come through all of them.
    expect(platform.data.notes.at(-1)).toMatchObject({ body: 'A tide clock', images: [expect.any(String)] });
  });

  test('each note has its own form, and a save builds on the one before it', async ({ page, platform }) => {
    await page.goto('/demo/note/1');
    // This text is left unsaved on purpose: note 2 must open with its own body and not with what
    // was typed into the form of note 1.
    await text(page).fill('Meant for the first');
    await followLink(page, '/demo/note/2');
    await expect(text(page)).toHaveValue(/One number/);

    await text(page).fill('Changed');
    // The first PATCH is answered a second late, with Save pressed right after the photo is
    // removed. In the end both changes must be stored, neither undoing the other.
    platform.fail('PATCH', NOTE, 200, { delay: 1000 });
    await button(page, 'Remove photo').click();
    await button(page, 'Save').click();
    await expect(page.getByText('Note has been saved')).toBeVisible();
    expect(platform.data.notes[1]).toMatchObject({ body: 'Changed', images: [] });

    // Loading the page afresh shows that the text comes from the platform and not from a form that
    // is still open.
    await page.goto('/demo/note/2');
    await expect(text(page)).toHaveValue('Changed');
    platform.data.notes[1].body = 'Written on the phone';
    await comeBack(page);
    await expect(text(page)).toHaveValue('Written on the phone');
  });

  test('the list mails all notes, and deletes no more than its tab shows', async ({ page, platform }) => {
    // The first load of the list fails, which is what brings up 'Try again'.
    platform.fail('GET', '/apps/demo/me/notes/', 500);
    await page.goto('/demo/user/notes');
    await page.getByRole('button', { name: 'Try again' }).click();
    await expect(rows(page)).toHaveText([/To look up/, /What pilots need/, /People to meet/]);
    await button(page, 'Email').click();
    await expect(page.getByText('An email containing your notes should arrive shortly.')).toBeVisible();
    expect(platform.data.emails.at(-1)?.text).toContain('Squat effect');

    // With the 'Sessions' tab open, 'Delete all' covers the two session notes; 'People to meet'
    // belongs to the other tab and must remain stored.
    await page.locator('ion-segment-button', { hasText: 'Sessions' }).click();
    await button(page, 'Delete').click();
    await button(page, 'Delete all').click();
    await button(page, 'Confirm').click();
    await expect(page.getByText('You have no notes')).toBeVisible();
    await expect(page.getByRole('tab')).toHaveCount(2);
    expect(platform.data.notes).toMatchObject([{ title: 'People to meet' }]);
  });
});
