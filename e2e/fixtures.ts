import { expect, test as base } from '@playwright/test';
import { startLocalPlatform } from '../local-platform/index.ts';
import type { LocalPlatform } from '../local-platform/index.ts';

interface Fixtures {
  /** The platform that this test has to itself. */
  platform: LocalPlatform;
  /** Announces errors in the browser that belong to what is tested. */
  allowErrors: (...patterns: RegExp[]) => void;
  /** Puts a login into the browser; to be called before the page is opened. */
  signIn: (email: string, appName: string) => Promise<void>;
  /** Whether the question about cookies has been answered before, so that its panel covers nothing. */
  cookiesAnswered: boolean;
}

interface BrowserError {
  text: string;
  url: string;
}

// What is asked for though it doesn't have to exist: a path's own configuration, a banner, an icon.
const OPTIONAL = /404 .*(\/[\w-]+\/assets\/data\/appConfig\.json|\/global-banner\/|\/favicon\.ico)/;

const describe = ({ text, url }: BrowserError) => `${text} (${url})`;

export const test = base.extend<Fixtures & { expectedErrors: ((error: BrowserError) => boolean)[] }>({
  expectedErrors: ({}, use) => use([(error) => OPTIONAL.test(describe(error))]),

  allowErrors: ({ expectedErrors }, use) =>
    use((...patterns) => {
      expectedErrors.push((error) => patterns.some((pattern) => pattern.test(describe(error))));
    }),

  platform: async ({ expectedErrors }, use) => {
    const platform = await startLocalPlatform({ clientDir: process.env['CLIENT_DIR'] });
    // At some times of the day it would open over a test.
    for (const settings of platform.data.agendaSettings) settings.show_whats_next_prompt = false;
    // What is still being read at a logout is refused.
    expectedErrors.push(({ text }) => {
      return text.includes('401') && platform.requests.some(({ path }) => path.endsWith('/auth/logout/'));
    });
    const { fail } = platform;
    platform.fail = (method, path, status, options) => {
      expectedErrors.push(({ text, url }) => {
        if (!text.startsWith('Failed to load resource')) return false;
        return typeof path === 'string' ? url.includes(path) : path.test(new URL(url).pathname);
      });
      fail(method, path, status, options);
    };
    await use(platform);
    await platform.stop();
  },

  baseURL: ({ platform }, use) => use(platform.url),

  cookiesAnswered: [true, { option: true }],

  context: async ({ context, expectedErrors, cookiesAnswered, platform }, use) => {
    if (cookiesAnswered) {
      await context.addInitScript(
        ({ site, apps }) => {
          if (self.origin !== site) return;
          // Of every app: a tab may go on to another one without loading anew.
          for (const app of [location.pathname.split('/')[1], ...apps]) {
            const key = `${app}-cookie-preferences`;
            if (!localStorage.getItem(key)) localStorage.setItem(key, '{"cookies_dismissed":true}');
          }
        },
        { site: platform.url, apps: platform.data.apps.map(({ url_name }) => url_name) },
      );
    }
    const errors: BrowserError[] = [];
    context.on('weberror', (event) => {
      errors.push({
        text: `Uncaught ${event.error().stack || event.error().message}`,
        url: event.page()?.url() ?? '',
      });
    });
    context.on('console', (message) => {
      if (message.type() === 'error') errors.push({ text: message.text(), url: message.location().url });
    });
    await use(context);
    const unexpected = errors.filter((error) => !expectedErrors.some((isExpected) => isExpected(error)));
    expect(unexpected.map(describe), 'errors in the browser that the test did not announce').toEqual([]);
  },

  signIn: ({ context, platform }, use) =>
    use(async (email, appName) => {
      const { cookies, origins } = await context.storageState();
      const localStorage = origins.flatMap((entry) => entry.localStorage);
      localStorage.push(
        { name: `${appName}-auth-info`, value: JSON.stringify(platform.logIn(email, appName)) },
        { name: `${appName}-mfa-dismissed`, value: JSON.stringify({ $$_: true }) },
      );
      await context.setStorageState({ cookies, origins: [{ origin: platform.url, localStorage }] });
    }),
});

export { expect };
