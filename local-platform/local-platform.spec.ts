/*
 * Uses the local platform as its clients do: the realtime and database SDKs connect to it, and
 * plain HTTP requests go to its API. One platform serves all tests, so logins, records and the
 * list of requests pass from one test to the next. Tests that need a login therefore open their
 * own, and the one on recorded requests looks at the newest only. The cursor test calls its
 * function directly, without a server.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { Realtime } from 'ably';
import type { InboundMessage, TokenParams } from 'ably';
import { deleteApp, initializeApp, setLogLevel } from 'firebase/app';
import {
  connectAuthEmulator,
  inMemoryPersistence,
  initializeAuth,
  signInWithCustomToken,
  signOut,
} from 'firebase/auth';
import { connectDatabaseEmulator, getDatabase, onValue, ref, serverTimestamp, set } from 'firebase/database';
import { cursorPage } from './api.ts';
import type { Call } from './api.ts';
import { privateChannel, startLocalPlatform } from './index.ts';
import type { LocalPlatform } from './index.ts';

let platform: LocalPlatform;

before(async () => {
  platform = await startLocalPlatform();
});
after(() => platform.stop());

/**
 * The path begins after `/api`. An empty token is falsy, so spreading it adds no header and the
 * request goes out without a login.
 */
async function ask(
  method: string,
  path: string,
  { token = '', body }: { token?: string; body?: object } = {},
) {
  const response = await fetch(`${platform.url}/api${path}`, {
    method,
    headers: {
      'Content-Type': 'application/json',
      ...(token && { Authorization: `Token ${token}` }),
    },
    body: body && JSON.stringify(body),
  });
  const text = await response.text();
  return { status: response.status, body: text ? JSON.parse(text) : undefined };
}

/**
 * Has no time limit: a condition that never comes true shows as a test that hangs, not as a failed
 * assertion.
 */
async function until(condition: () => boolean): Promise<void> {
  while (!condition()) await new Promise((resolve) => setTimeout(resolve, 5));
}

test('the realtime SDK connects, hears its channels, and renews its token', async () => {
  const login = platform.logIn('ann@example.org', 'demo').auth;
  const config = await (await fetch(`${platform.url}/assets/data/appConfig.json`)).json();
  let tokens = 0;
  const client = new Realtime({
    ...config.realtime,
    clientId: 'device-of-ann',
    logLevel: 0,
    // Called for the first connection and again by `authorize()` below, which is why two tokens
    // are counted at the end.
    authCallback: async (_: TokenParams, done: (error: string | null, token: string) => void) => {
      tokens++;
      done(null, (await ask('GET', '/apps/demo/get-ably-token/', { token: login.token })).body.token);
    },
  });
  const heard: InboundMessage[] = [];
  const hear = (message: InboundMessage) => void heard.push(message);
  // Subscribing resolves once the channel is attached, so the list of channels can be checked
  // without waiting.
  await client.channels.get('demo').subscribe(hear);
  await client.channels.get(login.ably_channel).subscribe(hear);
  assert.deepEqual(platform.channels(), ['demo', 'demo:person:1']);

  platform.publish('demo', 'module.update', { id: 1 });
  platform.publish(privateChannel('demo', 1), 'notification_created', { id: 2 });
  // The sender is attached to the channel too and hears its own message. As a text it arrives
  // unchanged, while the objects above arrive as JSON text.
  await client.channels.get('demo').publish('typing', 'yes');
  await until(() => heard.length === 3);
  assert.deepEqual(
    heard.map(({ name, data }) => [name, data]),
    [
      ['module.update', '{"id":1}'],
      ['notification_created', '{"id":2}'],
      ['typing', 'yes'],
    ],
  );

  await client.auth.authorize();
  assert.equal(tokens, 2);
  await assert.rejects(client.channels.get(privateChannel('demo', 2)).attach(), /No permission/);
  client.close();
  // The platform forgets a connection only when its socket has closed, which is after `close()`
  // returns.
  await until(() => platform.channels().length === 0);
});

test('the database SDK writes presence while signed in, and follows it', async () => {
  const { firebase_token: token } = platform.logIn('bob@example.org', 'demo').auth;
  const { firebase } = await (await fetch(`${platform.url}/assets/data/appConfig.json`)).json();
  const app = initializeApp(firebase);
  const auth = initializeAuth(app, { persistence: inMemoryPersistence });
  connectAuthEmulator(auth, firebase.emulator.authUrl, { disableWarnings: true });
  const database = getDatabase(app);
  connectDatabaseEmulator(database, firebase.emulator.databaseHost, firebase.emulator.databasePort);

  await signInWithCustomToken(auth, token);
  // The platform puts its own clock in place of this marker, hence the tolerance of five seconds.
  await set(ref(database, 'device-of-bob'), serverTimestamp());
  assert.ok(Math.abs(Number(platform.presence.get('device-of-bob')) - Date.now()) < 5000);

  const online: boolean[] = [];
  onValue(ref(database, 'device-of-carla'), (node) => void online.push(!!node.val()));
  // Waiting after each change ties each value to its cause: no node yet, set, deleted.
  await until(() => online.length === 1);
  platform.presence.set('device-of-carla', Date.now());
  await until(() => online.length === 2);
  platform.presence.delete('device-of-carla');
  await until(() => online.length === 3);
  assert.deepEqual(online, [false, true, false]);

  await signOut(auth);
  setLogLevel('silent');
  await assert.rejects(set(ref(database, 'device-of-bob'), 1), /PERMISSION_DENIED/);
  await deleteApp(app);
});

test('an expired login is refused until its refresh token, which works once, has bought a new one', async () => {
  const { token, refresh_token } = platform.logIn('ann@example.org', 'closed').auth;
  const modules = (token?: string) => ask('GET', '/apps/closed/modules/', { token });
  const refresh = () => ask('POST', '/apps/closed/refresh-token/', { token, body: { refresh_token } });

  assert.equal((await modules()).status, 401);
  assert.equal((await modules(token)).body.length, 3);
  // Expiry is compared at each request, so this ends every login at once, those of earlier tests
  // included.
  for (const login of platform.data.logins) login.expires = 0;
  assert.equal((await modules(token)).status, 401);

  // Expiry does not matter here: the login is looked up by its refresh token alone, which is then
  // emptied. The second try finds nothing and gets 401.
  const renewed = await refresh();
  assert.equal((await modules(renewed.body.token)).status, 200);
  assert.equal((await refresh()).status, 401);
});

test('an app with a second factor opens after the code only', async () => {
  const credentials = { email: 'eve@example.org', password: 'Passw0rd!' };
  const { body: login } = await ask('POST', '/v2/apps/secure/auth/login/', { body: credentials });
  const token = login.auth.token;
  const validate = (otp_token: string) =>
    ask('POST', '/apps/secure/me/mfa-devices/validate-token/', { token, body: { otp_token } });

  assert.deepEqual(login.meta, { mfa_required: true, has_mfa_device: true });
  assert.equal((await ask('GET', '/apps/secure/modules/', { token })).status, 403);
  assert.equal((await validate('000000')).status, 400);
  assert.equal((await validate('123456')).status, 200);
  assert.equal((await ask('GET', '/apps/secure/modules/', { token })).status, 200);
});

test('chosen requests fail as often as asked, and all are on record', async () => {
  const post = () => ask('POST', '/apps/demo/verify-passcode/', { body: { passcode: 'x' } });
  // Paths after `/api` match too, and the method may be in small letters, as in the next line.
  platform.fail('POST', '/apps/demo/verify-passcode/', 503, { times: 2, body: { detail: 'busy' } });
  platform.fail('get', /\/peoples\/\d+\/$/, 0);

  // Two requests, one for the body and one for the status, use up both failures. The third reaches
  // the real check, which refuses the passcode with 400.
  assert.deepEqual([(await post()).body, (await post()).status], [{ detail: 'busy' }, 503]);
  assert.equal((await post()).status, 400);
  await assert.rejects(ask('GET', '/apps/demo/peoples/2/'));
  assert.equal((await ask('GET', '/apps/demo/peoples/2/')).body.first_name, 'Bob');
  // Failed requests count as well, since they are recorded before a failure is looked up: three
  // posts and two reads.
  assert.deepEqual(
    platform.requests.slice(-5).map(({ method, path, body }) => [method, path, body]),
    [
      ...Array(3).fill(['POST', '/api/apps/demo/verify-passcode/', { passcode: 'x' }]),
      ...Array(2).fill(['GET', '/api/apps/demo/peoples/2/', undefined]),
    ],
  );
});

test('a list by cursor neither repeats nor skips rows when it changes between two pages', () => {
  const rows = [9, 8, 7, 6, 5].map((id) => ({ id }));
  const read = (url: string, records: { id: number }[]) =>
    cursorPage({ url: new URL(url), query: new URL(url).searchParams } as Call, records, 2);
  const ids = ({ results }: ReturnType<typeof read>) => results.map(({ id }) => id);

  const first = read('http://localhost/feed', rows);
  // By counting rows, page two would now start at 8 again. The cursor keeps its place after 8 and
  // gives 7 and 6.
  const grown = [{ id: 10 }, ...rows];
  const second = read(first.next!, grown);
  const last = read(second.next!, grown);
  assert.deepEqual([first, second, last].map(ids), [[9, 8], [7, 6], [5]]);
  assert.equal(last.next, null);
  assert.deepEqual(ids(read(second.previous!, grown)), [9, 8]);
  for (const records of [rows, grown]) {
    // The last row of page one is gone, yet reading goes on at 7, so the cursor must not need that
    // row to exist.
    const withoutLastSeen = records.filter(({ id }) => id !== 8);
    assert.deepEqual(ids(read(first.next!, withoutLastSeen)), [7, 6]);
  }
});
