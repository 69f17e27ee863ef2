import type { Page } from '@playwright/test';
import { expect, test } from './fixtures.ts';

type Answers = Record<string, Record<string, unknown>>;

/** The native side of an iPhone's app: its plugins, and what each of their methods answers. */
async function enterPhoneShell(page: Page, plugins: Answers): Promise<void> {
  const shell: Answers = {
    App: { getInfo: { id: 'com.ovenda.demo' }, addListener: {} },
    SplashScreen: { show: {}, hide: {} },
    ...plugins,
  };
  await page.addInitScript((answers) => {
    const calls: unknown[] = [];
    Object.assign(window, {
      webkit: { messageHandlers: { bridge: {} } },
      Capacitor: {
        PluginHeaders: Object.entries(answers).map(([name, methods]) => ({
          name,
          methods: Object.keys(methods).map((method) => ({ name: method, rtype: 'promise' })),
        })),
        nativePromise: async (plugin: string, method: string, options: unknown) => {
          calls.push([`${plugin}.${method}`, options]);
          return answers[plugin]?.[method];
        },
        calls,
      },
    });
  }, shell);
}

const getCalls = (page: Page): Promise<unknown[]> =>
  page.evaluate(() => (globalThis as unknown as { Capacitor: { calls: unknown[] } }).Capacitor.calls);

test.use({ cookiesAnswered: false, viewport: { width: 390, height: 844 } });

test('a phone brings back the login, takes push messages and counts on its icon', async ({
  page,
  platform,
}) => {
  platform.data.apps.find(({ url_name }) => url_name === 'demo')!.os_app = 'push-app';
  const ann = platform.data.accounts.find(({ email }) => email === 'ann@example.org')!;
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
  await expect
    .poll(() => getCalls(page))
    .toContainEqual(['OneSignalCapacitor.getPushSubscriptionId', undefined]);
  const calls = await getCalls(page);
  expect(calls).toContainEqual(['OneSignalCapacitor.initialize', { appId: 'push-app' }]);
  expect(calls).toContainEqual(['OneSignalCapacitor.login', { externalId: `${ann.person}` }]);
  await page.getByRole('button', { name: 'Mark as read' }).first().click();
  await expect.poll(() => getCalls(page)).toContainEqual(['Badge.set', { count: 2 }]);
  const read = platform.requests.find(({ path }) => path.endsWith('/read/'));
  expect(read?.headers['x-onesignal-user-id']).toBe('this-phone');
  await expect(page.getByRole('region', { name: /cookie/i })).toBeHidden();
});

test('a phone without those plugins opens its event too, and asks about cookies itself', async ({
  page,
  allowErrors,
}) => {
  // In an app there is no server to say that a file isn't there.
  await page.route('**/demo/assets/data/appConfig.json*', (route) => route.abort());
  allowErrors(/\/\/assets.*appConfig|demo\/assets.*appConfig/);
  await enterPhoneShell(page, {});
  await page.goto('/');
  await expect(page.locator('ov-agenda-card').first()).toBeVisible();
  await expect(page.getByRole('region', { name: /cookie/i })).toBeVisible();
});
