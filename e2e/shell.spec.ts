/*
 * Checks what surrounds the pages: main menu, tabs, user menu, toolbar, language, connection and
 * the installed client. Tests mostly change the local platform's data or the window size first,
 * then load the app and read names, focus, boxes and computed styles, polling where something
 * moves. Window widths decide which menu exists, so a changed size alters what the later steps can
 * press. The test of a new client version runs its own platform on a temporary copy of the build,
 * because publishNewVersion rewrites files there.
 */
import { createHash } from 'node:crypto';
import { cp, mkdtemp, readFile, rm, writeFile } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import type { Locator, Page } from '@playwright/test';
import { startLocalPlatform } from '../local-platform/index.ts';
import type { LocalPlatform } from '../local-platform/index.ts';
import { expect, test } from './fixtures.ts';
import { followLink } from './follow-link.ts';

const DESKTOP = { width: 1300, height: 900 };

/**
 * Looks for the English name. Tests that change the language have to find the menus by their
 * translated names instead.
 */
const menuOf = (page: Page) => page.getByRole('navigation', { name: 'Main Navigation' });
const userMenuOf = (page: Page) => page.getByRole('navigation', { name: 'Profile navigation' });
/**
 * Returns the platform's own object, so changes to it count for whatever the page loads next.
 */
const demoOf = ({ data }: LocalPlatform) => data.apps.find(({ url_name }) => url_name === 'demo')!;
/** Without the names of their icons. */
const textsOf = (entries: Locator) =>
  entries.evaluateAll((elements) => elements.map((element) => element.lastElementChild!.textContent));
/**
 * Gives undefined while the element has no box, so a poll simply goes on until it is laid out.
 */
const widthOf = async (locator: Locator) => (await locator.boundingBox())?.width;

test('the menu stands beside the page, shrinks to icons, and slides in on smaller screens', async ({
  page,
  platform,
}) => {
  const modules = platform.data.modules.filter(({ app }) => app === 'demo');
  // Moves one module to the front by its order alone. The names below keep the order of the data,
  // so the expected list is "People" followed by the others unchanged.
  modules.find(({ name }) => name === 'People')!.order = 0;
  const names = modules.filter(({ is_visible }) => is_visible).map(({ name }) => name);
  const { menu_settings, theme } = demoOf(platform);
  menu_settings.show_collapsed_labels = false;
  theme.background_image = `${platform.url}/media/photos/harbour.svg`;
  // Two banners are enough to see them take turns: the loop below waits for the first image and
  // then for the one that follows it.
  platform.data.bannerAds = platform.data.bannerAds.slice(0, 2);
  await page.setViewportSize(DESKTOP);
  await page.goto('/demo');

  const menu = menuOf(page);
  const links = menu.getByRole('listitem').getByRole('link');
  await expect.poll(() => textsOf(links)).toEqual(['People', ...names.filter((name) => name !== 'People')]);
  await expect(menu.locator('[aria-current]')).toContainText('Agenda');
  expect(await widthOf(menu)).toBe(320);
  for (const { image } of platform.data.bannerAds) {
    // During a change two images are present; the one on its way out is left out, as the check
    // needs a single match.
    await expect(menu.locator('ov-banner-ad img:not(.leave)')).toHaveAttribute('src', image);
  }

  await menu.getByRole('button', { name: 'Collapse Menu' }).click();
  await expect.poll(() => widthOf(menu)).toBe(64);
  // The pressed button makes way for another, and the keyboard's focus must not get lost with it.
  await expect(menu.getByRole('button', { name: 'Expand' })).toBeFocused();
  await expect(menu.getByText('Workshops')).toBeHidden();
  // The text is hidden, but the link must keep its name for those who can't see the icon.
  await menu.getByRole('link', { name: 'Workshops' }).click();
  await expect(page).toHaveURL(/\/demo\/modules\/2\//);

  // Narrow enough for the menu to leave the page's side and open from a button instead.
  await page.setViewportSize({ width: 1100, height: 900 });
  await expect(menu).toBeHidden();
  await page.getByRole('button', { name: 'Navigation Menu' }).click();
  await menu.getByText('Exhibitors').click();
  await expect(page).toHaveURL('/demo/modules/4/companies/list');
  await expect(menu).toBeHidden();
  // The menu that held the focus is gone, so the focus has to move to the new page.
  await expect(page.getByRole('main')).toBeFocused();

  await expect(page.locator('#app-content')).toHaveCSS('background-image', /harbour\.svg/);
  // What organisers write and what stands beside the cards can be read on it.
  const company = platform.data.companies[0];
  for (const [path, text] of [
    ['modules/18/html', 'The venue'],
    [`company/${company.id}`, company.company_name],
    ['404', 'Something has gone wrong'],
  ]) {
    await followLink(page, `/demo/${path}`);
    const heading = page.getByRole('heading', { name: text, exact: true });
    // Climbs from the heading to the nearest element with a background; the compared value is how
    // browsers report a transparent one. If a card has its own colour, the walk ends there and
    // gives false. Reaching the app's content means that the text lies directly on the picture.
    const isOnPicture = await heading.evaluate((element) => {
      let behind: Element | null = element;
      while (behind && getComputedStyle(behind).backgroundColor === 'rgba(0, 0, 0, 0)')
        behind = behind.parentElement;
      return behind?.id === 'app-content';
    });
    // The text is passed as a message, so that a failure tells which of the three pages it was.
    expect(isOnPicture, text).toBe(false);
  }
});

test('a phone’s notch and home indicator cover nothing that can be pressed', async ({ page }) => {
  const size = { width: 844, height: 390 };
  const insets = { left: 47, right: 47, bottom: 21 };
  await page.setViewportSize(size);
  await page.goto('/demo/qanda/3');
  // Measures the free space between a button and the edges of the window. With x at 700 and a
  // width of 90, 844 - 700 - 90 leaves 54 on the right, enough for an inset of 47.
  const edges = async (button: Locator) => {
    const { x, y, width, height } = (await button.boundingBox())!;
    return { left: x, right: size.width - x - width, bottom: size.height - y - height };
  };
  const submit = page.getByRole('button', { name: 'Submit question' });
  await expect(submit).toBeVisible();
  // As a phone's browser tells them. A desktop's has none.
  await page.locator('html').evaluate((html, all) => {
    for (const [side, width] of Object.entries(all))
      html.style.setProperty(`--safe-area-inset-${side}`, `${width}px`);
  }, insets);

  expect((await edges(submit)).right).toBeGreaterThanOrEqual(insets.right);
  const dismiss = page.getByRole('button', { name: 'Dismiss', exact: true });
  expect((await edges(dismiss)).bottom).toBeGreaterThanOrEqual(insets.bottom);
  await page.getByRole('button', { name: 'Navigation Menu' }).click();
  const entry = menuOf(page).getByRole('link').first();
  // Polled, because the menu is still moving when it is first measured.
  await expect.poll(async () => (await edges(entry)).left).toBeGreaterThanOrEqual(insets.left);
});

test('tabs take the place of the menu on small screens', async ({ page, platform }) => {
  // Of the three ids only two turn into tabs in the check below, and "More" is added after them.
  Object.assign(demoOf(platform).menu_settings, { menu_style: 'tabs', tab_menu_items: [12, 25, 4] });
  const modules = platform.data.modules.filter(({ app, is_visible }) => app === 'demo' && is_visible);
  await page.setViewportSize({ width: 768, height: 900 });
  await page.goto('/demo/modules/4/companies');

  const tabs = page.locator('ov-tabbar .tabbar__item');
  await expect.poll(() => textsOf(tabs)).toEqual(['Recordings', 'Exhibitors', 'More']);
  // Requires one element to match both locators: a tab that is also marked as current.
  await expect(tabs.and(page.locator('[aria-current]'))).toContainText('Exhibitors');
  await expect(page.getByRole('button', { name: 'Navigation Menu' })).toBeHidden();

  await tabs.last().click();
  const sheet = page.locator('ov-tabbar-more');
  // The sheet lists every visible module, including those that have a tab already.
  await expect.poll(() => textsOf(sheet.getByRole('link'))).toEqual(modules.map(({ name }) => name));
  await sheet.getByRole('link', { name: 'Posters' }).click();
  await expect(page).toHaveURL('/demo/modules/14/abstracts');
  await expect(sheet).toBeHidden();

  await tabs.last().click();
  await sheet.getByRole('button', { name: 'Terms & Conditions' }).click();
  await page.getByRole('button', { name: 'Close' }).click();

  // One pixel more than before brings the menu back, so the change lies exactly between 768 and
  // 769.
  await page.setViewportSize({ width: 769, height: 900 });
  await expect(tabs).toHaveCount(0);
  await page.getByRole('button', { name: 'Navigation Menu' }).click();
  await expect(menuOf(page).getByRole('link', { name: 'Posters' })).toBeVisible();
});

test('the app comes back in another language, and in its direction', async ({ page }) => {
  await page.setViewportSize(DESKTOP);
  await page.goto('/demo/modules/18/html');
  await page.getByRole('button', { name: 'Log In' }).click();
  await userMenuOf(page).getByRole('button', { name: 'Change Language' }).click();
  await expect(page.getByRole('radio', { name: 'English', exact: true })).toBeFocused();
  // Closing the dialog must return the focus to the button that the whole path began with,
  // although the menu in between is gone.
  await page.keyboard.press('Escape');
  await expect(page.getByRole('button', { name: 'Log In' })).toBeFocused();
  await page.getByRole('button', { name: 'Log In' }).click();
  await userMenuOf(page).getByRole('button', { name: 'Change Language' }).click();
  await page.getByRole('radio', { name: 'Deutsch' }).click();
  await page.getByRole('button', { name: 'Select' }).click();

  const germanMenu = page.getByRole('navigation', { name: 'Hauptnavigation' });
  await expect(germanMenu.getByRole('button', { name: 'Menü einklappen' })).toBeVisible();
  await expect(page.locator('html')).toHaveAttribute('lang', 'de');

  // Found by its position, since its name is in the new language by now.
  await page.locator('ov-toolbar').getByRole('button').last().click();
  await page
    .getByRole('navigation', { name: 'Profilmenü' })
    .locator('.ov-sidebar-right-language button')
    .click();
  await expect(page.getByRole('radio', { checked: true })).toHaveText('Deutsch');
  await page.getByRole('radio', { name: 'العربية' }).click();
  // The button's label is Arabic here, so its class identifies it.
  await page.locator('.alert-button-role-confirm').click();

  await expect(page.locator('html')).toHaveAttribute('dir', 'rtl');
  const arabicMenu = page.getByRole('navigation', { name: 'التنقل الرئيسي' });
  // Written from right to left, the menu stands on the other side: 1300 - 320 puts its left edge
  // at 980.
  await expect.poll(async () => (await arabicMenu.boundingBox())?.x).toBe(DESKTOP.width - 320);
});

test("staff see the app with and without the organiser's own styles", async ({ page, platform, signIn }) => {
  // Set before the app is loaded. The switches below then have to work both ways without a reload.
  demoOf(platform).theme.app_css = 'ov-toolbar { opacity: 0.5 }';
  await signIn('staff@example.org', 'demo');
  await page.goto('/demo');
  const toolbar = page.locator('ov-toolbar');
  await expect(toolbar).toHaveCSS('opacity', '0.5');

  await page.getByRole('button', { name: 'Profile' }).click();
  await page.getByRole('button', { name: 'Disable Custom CSS' }).click();
  await expect(toolbar).toHaveCSS('opacity', '1');
  await page.getByRole('button', { name: 'Enable Custom CSS' }).click();
  await expect(toolbar).toHaveCSS('opacity', '0.5');
});

test('the client is installed, or used as it is', async ({ page }) => {
  await page.goto('/demo/install');
  const install = page.getByRole('button', { name: 'Install to device' });
  await expect(install).toBeDisabled();
  await expect(page.getByText("If the install button isn't working")).toBeVisible();

  // Not awaited yet: the promise resolves only when the app calls the event's prompt method, which
  // the click below brings about. An event made by hand has no such method, so one is added.
  const asked = page.evaluate(
    () =>
      new Promise((prompt) =>
        window.dispatchEvent(Object.assign(new Event('beforeinstallprompt'), { prompt: () => prompt(true) })),
      ),
  );
  await install.click();
  expect(await asked).toBe(true);
  await page.evaluate(() => window.dispatchEvent(new Event('appinstalled')));
  await expect(install).toBeDisabled();

  await page.getByRole('button', { name: 'Continue to web app' }).click();
  await expect(page).toHaveURL(/\/demo\/modules\/1\//);
});

test('the user menu follows the login, and gives the keyboard back', async ({ page, platform, signIn }) => {
  await page.goto('/demo');
  // Waits until the app has drawn its first page before the keyboard is used.
  await expect(page.locator('ov-agenda-card').first()).toBeVisible();
  const items = userMenuOf(page).getByRole('listitem').getByRole('button');
  const opener = page.getByRole('button', { name: 'Log In' });
  await opener.press('Enter');
  await expect.poll(() => textsOf(items)).toEqual(['Login', 'Change Language', 'Cookie Consent']);
  await page.keyboard.press('Escape');
  await expect(userMenuOf(page)).toBeHidden();
  await expect(opener).toBeFocused();

  await signIn('ann@example.org', 'demo');
  // The open page was loaded for somebody signed out; loading it again brings in the login.
  await page.reload();
  await page.getByRole('button', { name: 'Profile' }).click();
  await expect(userMenuOf(page).getByRole('heading')).toHaveAccessibleName(/Ann Archer/);
  await expect(items.filter({ hasText: 'Login' })).toHaveCount(0);
  await userMenuOf(page).getByRole('button', { name: 'Account Settings' }).click();
  await expect(page).toHaveURL('/demo/user/account');
  await expect(userMenuOf(page)).toBeHidden();

  // With badges switched off, their address must lead to the start page instead of an empty one.
  demoOf(platform).badges_enabled = false;
  await page.goto('/demo/user/badge');
  await expect(page).toHaveURL(/\/demo\/modules\/1\//);

  // With motion allowed the menu takes time to slide in, which the early press below depends on.
  await page.emulateMedia({ reducedMotion: 'no-preference' });
  await page.getByRole('button', { name: 'Profile' }).click();
  // The menu is still sliding in.
  await userMenuOf(page).getByRole('button', { name: 'Logout' }).dispatchEvent('click');
  const email = page.getByLabel('Email Address');
  await expect(email).toBeFocused();
  // Fifteen characters at 50 ms each take about 750 ms. Should the closing menu take the focus
  // back in that time, letters would be missing from the field.
  await page.keyboard.type('bob@example.org', { delay: 50 });
  await expect(email).toHaveValue('bob@example.org');
  await expect(page.getByRole('button', { name: 'Log In' })).toBeVisible();
});

test('somebody who came from a portal finds back, and the menus follow every app', async ({
  page,
  platform,
}) => {
  await page.setViewportSize(DESKTOP);
  await page.goto('/demo');
  // Written while a page of this origin is open, and before the link is followed, so that the
  // other app finds it.
  await page.evaluate(() => {
    const link = { target: 'broken', portal: 'demo', portal_name: 'Harbour Summit' };
    localStorage.setItem('broken-portal-config', JSON.stringify(link));
  });
  platform.data.brokenApps = [];
  await followLink(page, '/broken');
  const menu = menuOf(page);
  await expect.poll(() => textsOf(menu.getByRole('listitem').getByRole('link'))).toEqual(['Agenda']);
  await expect.poll(() => platform.channels()).toContain('broken');

  platform.data.modules.find(({ app }) => app === 'broken')!.name = 'Programme';
  // The event carries no content, so the new name can only show up if the app fetches its modules
  // again.
  platform.publish('broken', 'module.update', {});
  await expect(menu.getByRole('link', { name: 'Programme' })).toBeVisible();

  await menu.getByRole('button', { name: 'Back to Harbour Summit' }).click();
  await expect(page).toHaveURL(/\/demo\/modules\/1\//);
  await expect(menu.getByRole('link', { name: 'Workshops' })).toBeVisible();
});

test('a page that asks before it is left stays until it has the answer', async ({ page, signIn }) => {
  await signIn('ann@example.org', 'demo');
  await page.goto('/demo/user/profile');
  const jobTitle = page.getByRole('textbox', { name: 'Job Title' });
  await jobTitle.fill('Harbour master');

  await followLink(page, '/other');
  const question = page.getByRole('dialog');
  await expect(question).toBeVisible();
  // The first button stays on the page, the last one leaves it. Staying must also keep what was
  // typed.
  await question.getByRole('button').first().click();
  await expect(jobTitle).toHaveValue('Harbour master');
  await expect(page).toHaveURL('/demo/user/profile');

  await followLink(page, '/other');
  await question.getByRole('button').last().click();
  await expect(page).toHaveURL(/\/other\/modules\//);
  await expect(menuOf(page).getByRole('link', { name: 'Information' })).toBeVisible();
});

test('the toolbar tells when the connection is lost, and the page stays', async ({
  page,
  context,
  allowErrors,
}) => {
  // The UI kit may still be fetching what it adds after the start.
  allowErrors(/ERR_INTERNET_DISCONNECTED/, /dynamically imported module/);
  await page.goto('/demo/modules/18/html');
  const text = page.getByRole('heading', { name: 'The venue' });
  const mark = page.getByRole('img', { name: 'You are currently offline' });
  await expect(text).toBeVisible();
  await expect(mark).toBeHidden();

  await context.setOffline(true);
  await expect(mark).toBeVisible();
  // Checked again after the loss: the page must not make way for an error.
  await expect(text).toBeVisible();
  const notice = page.getByText('You are currently offline. Some areas');
  await expect(notice).toBeVisible();

  await context.setOffline(false);
  await expect(mark).toBeHidden();
  await expect(page.getByText('Back online')).toBeVisible();
  // The shorter limit makes sure that the old notice goes soon after the connection is back, and
  // doesn't linger beside the new message.
  await expect(notice).toBeHidden({ timeout: 2000 });
});

test('a menu that could not be loaded comes with the connection', async ({ page, allowErrors }) => {
  allowErrors(/ERR_INTERNET_DISCONNECTED/);
  // The route below reads this at each request, so changing it later affects the next attempt.
  let isConnected = false;
  let refused = 0;
  await page.route(/chunk-.*\.js$/, async (route) => {
    const response = await route.fetch();
    // The chunk is recognised by its content, as its file name doesn't tell what is inside. Other
    // chunks pass through, so the rest of the app starts normally.
    const isMenu = (await response.text()).includes('ov-sidebar-right');
    if (isConnected || !isMenu) return route.fulfill({ response });
    refused++;
    return route.abort('internetdisconnected');
  });
  await page.goto('/demo/modules/18/html');
  // Missed after a press, it would load the page anew.
  await expect.poll(() => refused, { timeout: 30_000 }).toBeGreaterThan(0);
  await page.getByRole('button', { name: 'Log In' }).click();
  await expect(userMenuOf(page)).toBeVisible();
  const login = userMenuOf(page).getByRole('button', { name: 'Login' });
  // The menu's frame opens even though its content is missing.
  await expect(login).toBeHidden();

  // Has to be set before the event, or the new attempt would be refused as well.
  isConnected = true;
  // The browser itself was never offline here, so it would not send this event on its own.
  await page.evaluate(() => window.dispatchEvent(new Event('online')));
  await expect(login).toBeVisible();
  // Handlers may still be waiting for a response when the test ends; their errors are not to
  // count.
  await page.unrouteAll({ behavior: 'ignoreErrors' });
});

test.describe('with a service worker', () => {
  test.use({ serviceWorkers: 'allow' });

  test('a new version of the client is offered and opened', async ({ page }) => {
    // The copy is needed because files are changed later, and the build itself has to stay as it
    // is for other tests.
    const clientDir = await mkdtemp(join(tmpdir(), 'client-'));
    // A directory named in the environment goes first; otherwise the build is looked for relative
    // to this file.
    const built =
      process.env['CLIENT_DIR'] ?? fileURLToPath(new URL('../dist/client/browser', import.meta.url));
    await cp(built, clientDir, { recursive: true });
    const platform = await startLocalPlatform({ clientDir });
    platform.data.appConfigs = { demo: { PWA_ENABLED: true } };
    try {
      await page.goto(`${platform.url}/demo/install`);
      await expect(page.getByRole('heading', { name: 'Install Harbour Summit' })).toBeVisible();
      const manifest = await page.locator('link[rel=manifest]').getAttribute('href');
      expect(await (await page.request.get(manifest!)).json()).toMatchObject({
        start_url: `${platform.url}/demo/`,
      });
      // The version that is running has been stored.
      const isStored = () => page.evaluate(async () => !!(await caches.match('/index.html')));
      // Files replaced before this point could be taken for the first version, and then there
      // would be no update to offer.
      await expect.poll(isStored, { timeout: 30_000 }).toBe(true);

      await publishNewVersion(clientDir);
      // The worker still serves the stored version here; the new one only comes with the button.
      await page.reload();
      await expect(page.locator('link[rel=manifest]')).toBeAttached();
      // The service worker looks for one by itself too, but takes its time.
      await page.evaluate(async () => {
        // Resolves once a worker is active, so the message has somebody to go to.
        const { active } = await navigator.serviceWorker.ready;
        active!.postMessage({ action: 'CHECK_FOR_UPDATES', nonce: 1 });
      });
      await page.getByRole('button', { name: 'Update available' }).click({ timeout: 30_000 });
      // Only the rewritten index has this tag, so its presence shows that the new version is
      // running.
      await expect(page.locator('meta[name=version]')).toHaveAttribute('content', 'new');
    } finally {
      // The page closes first, so that it asks nothing of a stopped platform, and the directory
      // goes last, once nobody serves from it.
      await page.close();
      await platform.stop();
      await rm(clientDir, { recursive: true });
    }
  });
});

/**
 * Turns the copied build into a different version: it changes the index and enters the matching
 * hash in the worker's manifest. Without a "<head>" in the index nothing would change, and no
 * update would be found.
 */
async function publishNewVersion(clientDir: string): Promise<void> {
  const [indexFile, workerFile] = ['index.html', 'ngsw.json'].map((name) => join(clientDir, name));
  const index = (await readFile(indexFile!, 'utf8')).replace(
    '<head>',
    '<head><meta name="version" content="new">',
  );
  const worker = JSON.parse(await readFile(workerFile!, 'utf8'));
  // Angular's service worker compares files with the SHA-1 hashes listed here and would reject an
  // index that doesn't match. The hash is taken from the same text that is written below.
  worker.hashTable['/index.html'] = createHash('sha1').update(index).digest('hex');
  // The index is written before the manifest that announces it, so a check in between never meets
  // a hash without its file.
  await writeFile(indexFile!, index);
  await writeFile(workerFile!, JSON.stringify(worker));
}

test.describe('with text at 200 % on a phone', () => {
  // Leaves the cookie question open, which this test has to see.
  test.use({ viewport: { width: 390, height: 700 }, cookiesAnswered: false });

  test('toolbar, cookie question and search can be reached', async ({
    page,
    context,
    signIn,
    allowErrors,
  }) => {
    allowErrors(/ERR_INTERNET_DISCONNECTED/);
    // Accepting cookies may load these scripts; they get an empty answer, so the test doesn't
    // depend on the network.
    await page.route(/googletagmanager|google-analytics|hotjar/, (route) => route.fulfill());
    const browser = await context.newCDPSession(page);
    await signIn('ann@example.org', 'demo');
    // Browsers usually start from 16 pixels, so 32 doubles the text. Sent over the DevTools
    // protocol, which ties this test to Chromium.
    await browser.send('Page.setFontSizes', { fontSizes: { standard: 32 } });
    await page.goto('/demo/user/alerts');

    const accept = page.getByRole('button', { name: /accept/i });
    await accept.scrollIntoViewIfNeeded();
    await expect(accept).toBeInViewport({ ratio: 0.9 });
    // The whole region must fit into the window, while the button may lose a tenth to rounding or
    // edges.
    await expect(page.getByRole('region', { name: /cookie/i })).toBeInViewport({ ratio: 1 });
    await accept.click();
    expect((await page.getByRole('searchbox').boundingBox())!.width).toBeGreaterThan(150);

    // The offline mark takes additional room in the toolbar, and the user button must still be
    // visible in full beside it.
    await context.setOffline(true);
    await expect(page.locator('ov-toolbar .offline')).toBeVisible();
    await expect(page.locator('ov-toolbar .user')).toBeInViewport({ ratio: 1 });
  });
});
