/*
 * Runs the client as if inside a phone's app, by placing a made-up native bridge in the page
 * before its own scripts start. The bridge answers plugin calls from a table and records them, and
 * the tests read that record back from the page. Back is pressed in two ways: as an event on the
 * document in the app, and through the Escape key in a browser of Android. The functions that
 * prepare the page only affect documents loaded afterwards, so they come before the first goto.
 */
import { devices } from '@playwright/test';
import type { Page } from '@playwright/test';
import { privateChannel } from '../local-platform/index.ts';
import { expect, test } from './fixtures.ts';
import { followLink } from './follow-link.ts';
import { settle } from './pause.ts';

/** What TypeScript doesn't know yet. */
declare class CloseWatcher {
  onclose: () => void;
}

/**
 * The outer key is a plugin, the inner one a method, and the value is what its promise resolves
 * to.
 */
type Answers = Record<string, Record<string, unknown>>;

/** The native side of a phone's app: its plugins, and what each of their methods answers. */
async function enterPhoneShell(page: Page, plugins: Answers, isAndroid = false): Promise<void> {
  // Plugins given by a test are spread last and replace a default of the same name as a whole, so
  // a test that passes its own App has to list all methods it needs.
  const shell: Answers = {
    App: { getInfo: { id: 'com.ovenda.demo' }, addListener: {}, minimizeApp: {} },
    SplashScreen: { show: {}, hide: {} },
    ...plugins,
  };
  // Capacitor tells its platform by these globals: androidBridge means Android, and the webkit
  // message handler means iOS.
  const bridge = isAndroid ? { androidBridge: {} } : { webkit: { messageHandlers: { bridge: {} } } };
  // The table is copied into the page, so it can hold plain data but no functions. The script runs
  // again for every document, and each one starts with an empty record.
  await page.addInitScript(
    ([bridge, answers]) => {
      const calls: unknown[] = [];
      // Only the plugins and methods in the table are announced, so anything left out looks to the
      // client like a plugin that this app doesn't have.
      Object.assign(window, bridge, {
        Capacitor: {
          PluginHeaders: Object.entries(answers).map(([name, methods]) => ({
            name,
            methods: Object.keys(methods).map((method) => ({ name: method, rtype: 'promise' })),
          })),
          // The call is recorded before it is answered, so a call without an entry in the table
          // shows up as well and simply yields undefined.
          nativePromise: async (plugin: string, method: string, options: unknown) => {
            calls.push([`${plugin}.${method}`, options]);
            return answers[plugin]?.[method];
          },
          // Before the client has loaded anything: the kit asks early, and only once.
          isNativePlatform: () => true,
          calls,
        },
      });
    },
    [bridge, shell] as const,
  );
}

/** Marks the page once it would hear of a press; to be called before it is opened. */
async function noteBackListener(page: Page): Promise<void> {
  // Wraps the document's own addEventListener: it sets data-back on the html element when somebody
  // listens for "backbutton", and then registers every listener as usual.
  await page.addInitScript(() => {
    const listen = document.addEventListener;
    document.addEventListener = (...args: Parameters<typeof listen>) => {
      if (args[0] === 'backbutton') document.documentElement.dataset['back'] = 'heard';
      listen.apply(document, args);
    };
  });
}

/**
 * Returns a copy of the record of the current document. Calls made before a goto or a reload are
 * gone.
 */
const getCalls = (page: Page): Promise<unknown[]> =>
  page.evaluate(() => (globalThis as unknown as { Capacitor: { calls: unknown[] } }).Capacitor.calls);

test.use({ cookiesAnswered: false, viewport: { width: 390, height: 844 } });

test('a phone brings back the login, takes push messages and counts on its icon', async ({
  page,
  platform,
}) => {
  platform.data.apps.find(({ url_name }) => url_name === 'demo')!.os_app = 'push-app';
  const ann = platform.data.accounts.find(({ email }) => email === 'ann@example.org')!;
  // This login reaches the client only through the stored preferences below, as the test itself
  // never signs in.
  const login = platform.logIn('ann@example.org', 'demo');
  await enterPhoneShell(page, {
    Preferences: { get: { value: JSON.stringify(login) }, set: {}, remove: {} },
    Badge: {
      isSupported: { isSupported: true },
      checkPermissions: { display: 'granted' },
      set: {},
      clear: {},
    },
    AppTrackingTransparency: {
      getStatus: { status: 'notDetermined' },
      requestPermission: { status: 'denied' },
    },
    OneSignalCapacitor: {
      initialize: {},
      optInPushSubscription: {},
      login: {},
      canRequestPermission: { canRequest: true },
      requestPermission: { permission: true },
      getPushSubscriptionId: { id: 'this-phone' },
      logout: {},
    },
  });

  await page.goto('/demo/user/alerts');

  await expect.poll(() => getCalls(page)).toContainEqual(['Badge.set', { count: 3 }]);
  // Asking for the subscription's id comes late in the sign-up for push messages. Once it is
  // recorded, a single look at the record is enough for the checks that follow.
  await expect
    .poll(() => getCalls(page))
    .toContainEqual(['OneSignalCapacitor.getPushSubscriptionId', undefined]);
  const calls = await getCalls(page);
  expect(calls).toContainEqual(['OneSignalCapacitor.initialize', { appId: 'push-app' }]);
  expect(calls).toContainEqual(['OneSignalCapacitor.login', { externalId: `${ann.person}` }]);
  await page.getByRole('button', { name: 'Mark as read' }).first().click();
  // One of the three unread messages has been read, so the number on the icon falls from 3 to 2.
  await expect.poll(() => getCalls(page)).toContainEqual(['Badge.set', { count: 2 }]);
  const read = platform.requests.find(({ path }) => path.endsWith('/read/'));
  expect(read?.headers['x-onesignal-user-id']).toBe('this-phone');
  // The phone's own question about tracking has been answered with "denied", and the page must not
  // ask a second time.
  await expect(page.getByRole('region', { name: /cookie/i })).toBeHidden();
});

test('a phone without those plugins opens its event too, and asks about cookies itself', async ({
  page,
  allowErrors,
}) => {
  // In an app there is no server to say that a file isn't there.
  await page.route('**/demo/assets/data/appConfig.json*', (route) => route.abort());
  allowErrors(/\/\/assets.*appConfig|demo\/assets.*appConfig/);
  // Leaves only App and SplashScreen, so there is no stored login, no badge, no push and no
  // question about tracking.
  await enterPhoneShell(page, {});
  await page.goto('/');
  await expect(page.locator('ov-agenda-card').first()).toBeVisible();
  await expect(page.getByRole('region', { name: /cookie/i })).toBeVisible();
});

test("Android's Back button closes what lies on top, leads back, and at last out of the app", async ({
  page,
  platform,
  signIn,
}) => {
  await enterPhoneShell(page, {}, true);
  // Cookies count as answered, so that their question doesn't lie on top of the page and get in
  // the way of Back.
  await page.addInitScript(() => {
    localStorage.setItem('demo-cookie-preferences', '{"cookies_dismissed":true}');
  });
  // As soon as anybody listens for the button, the bridge leaves all to them.
  await noteBackListener(page);
  // Waits for the mark first, because an event sent before the client listens would be lost
  // without a trace.
  const back = async () => {
    await expect(page.locator('html')).toHaveAttribute('data-back', 'heard');
    await page.evaluate(() => document.dispatchEvent(new Event('backbutton')));
  };
  await signIn('ann@example.org', 'demo');
  await page.goto('/demo');

  await page.getByRole('button', { name: 'Navigation Menu' }).click();
  const entry = page.getByRole('link', { name: 'People' });
  await expect(entry).toBeVisible();
  await back();
  await expect(entry).toBeHidden();
  const home = page.url();
  await page.getByRole('button', { name: 'Navigation Menu' }).click();
  await entry.click();
  await expect(page).toHaveURL(/people$/);
  const list = page.url();
  // The list has to count as visited before it is left, since Back is expected to return to it
  // further down.
  await settle(page);
  await followLink(page, '/demo/people/13');
  await page.getByRole('button', { name: 'Exchange business cards' }).click();
  const dialog = page.locator('ion-modal');
  const message = dialog.getByRole('textbox');
  await message.fill('Hello');
  // While the message has text in it, the dialog can't be dismissed, and Back leaves both alone.
  // Once the box is empty, Back closes the dialog.
  await expect(dialog).toHaveJSProperty('backdropDismiss', false);
  await back();
  await expect(message).toHaveValue('Hello');
  await message.clear();
  await expect(dialog).toHaveJSProperty('backdropDismiss', true);
  await back();
  await expect(message).toBeHidden();
  const picture = page.locator('ov-image-viewer');
  await page.getByRole('button', { name: 'Profile Image' }).dblclick();
  await expect(picture).toBeVisible();
  await back();
  await expect(picture).toHaveCount(0);
  await expect(page).toHaveURL('/demo/people/13');

  // Nothing lies on top any more, so three presses lead to the list, to the start page and out of
  // the app.
  await back();
  await expect(page).toHaveURL(list);
  await back();
  await expect(page).toHaveURL(home);
  // Checked before the last press, so that leaving the app is shown to come from that press and
  // not from an earlier one.
  expect(await getCalls(page)).not.toContainEqual(['App.minimizeApp', undefined]);
  await back();
  await expect.poll(() => getCalls(page)).toContainEqual(['App.minimizeApp', undefined]);

  // A push message opens the app at a session, whose agenda is the first page, also when the session can't be had.
  platform.fail('GET', '/apps/demo/modules/1/agenda/sessions/2/', 500);
  // The failure lasts for one request: the first round shows "Try again", the second the session
  // with its tabs. Back has to lead to the agenda in both.
  for (const content of [page.getByRole('button', { name: 'Try again' }), page.getByRole('tab').first()]) {
    await page.goto('/demo/modules/1/agenda/session/2');
    await expect(content).toBeVisible();
    await settle(page);
    await back();
    await expect(page).toHaveURL(/agenda\/list/);
  }
  // Each goto has started a new record, so the earlier press that left the app is not in this one.
  expect(await getCalls(page)).not.toContainEqual(['App.minimizeApp', undefined]);

  await page.goto('/demo/user/meetings');
  await page.getByRole('button', { name: 'Schedule New Meeting' }).click();
  const form = page.locator('ov-meeting-form');
  await expect(form).toBeVisible();
  const channel = privateChannel('demo', 1);
  // An event published before the client has joined the channel would reach nobody.
  await expect.poll(() => platform.channels()).toContain(channel);
  platform.publish(channel, 'invite_to_video_call', { first_name: 'Bob', last_name: 'Castillo' });
  const call = page.getByRole('dialog', { name: 'Incoming video call' });
  await expect(call).toBeVisible();
  // Back concerns the call, which came last, and the form underneath has to stay open.
  await back();
  await expect(form).toBeVisible();
  platform.publish(channel, 'video_call_declined', { cancelled_by: 2, first_name: 'Bob' });
  await expect(page.getByRole('dialog', { name: 'Unavailable' })).toBeVisible();
  await back();
  // Neither the call nor the notice that it was declined may be left over, and still the form is
  // there.
  await expect(page.locator('ion-alert, ion-modal')).toHaveCount(0);
  await expect(form).toBeVisible();
  await back();
  await expect(page.locator('ov-meeting-list')).toBeVisible();
});

test.describe('in a browser of Android', () => {
  // No native bridge is set up here: the client can only tell from the browser's name that it runs
  // on Android.
  test.use({ userAgent: devices['Pixel 7'].userAgent, cookiesAnswered: true });

  test('Back closes what lies on top, and then leaves the page', async ({ page, platform, signIn }) => {
    platform.data.appConfigs['demo'] = { USE_V2_CHAT: true };
    // Lying on its side: wide enough for a chat above the page.
    await page.setViewportSize({ width: 844, height: 390 });
    await noteBackListener(page);
    // Being added before the client's scripts, the key listener on the window runs first and can
    // keep the Escape key from all others.
    await page.addInitScript(() => {
      // Without a phone it is the Escape key that asks to close something. The page would hear that, too.
      addEventListener('keydown', (event) => event.stopImmediatePropagation(), { capture: true });
      // Asked last, once nothing is left to close: then Back leaves the page.
      new CloseWatcher().onclose = () => history.back();
    });
    const back = () => page.keyboard.press('Escape');
    await signIn('ann@example.org', 'demo');
    await page.goto('/demo/user/alerts');
    await expect(page.locator('html')).toHaveAttribute('data-back', 'heard');
    await followLink(page, '/demo/people/13');

    for (const [opener, opened] of [
      [page.getByRole('button', { name: 'Profile Image' }), 'ion-modal'],
      [page.locator('.ov-navbar-chat'), 'ov-chat-popup'],
    ] as const) {
      await opener.click();
      // Waiting for the focus to be inside shows that the dialog or chat has opened and taken over
      // the keyboard.
      await expect(page.locator(`${opened}:focus-within`)).toBeVisible();
      // Nobody presses Back in the very moment in which something opens.
      await settle(page);
      await back();
      await expect(page.locator(opened)).toHaveCount(0);
      // The same address proves that Back was used up by closing something and did not leave the
      // page as well.
      await expect(page).toHaveURL('/demo/people/13');
    }
    // With both closed, the press reaches the watcher made at the start, which goes back in the
    // history.
    await back();
    await expect(page).toHaveURL('/demo/user/alerts');
  });
});
