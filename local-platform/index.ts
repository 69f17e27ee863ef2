import { once } from 'node:events';
import { createServer } from 'node:http';
import type { IncomingHttpHeaders } from 'node:http';
import type { AddressInfo, Socket } from 'node:net';
import { Readable } from 'node:stream';
import { setTimeout as wait } from 'node:timers/promises';
import { fileURLToPath } from 'node:url';
import { gzipSync } from 'node:zlib';
import Fastify from 'fastify';
import type { FastifyInstance, FastifyRequest } from 'fastify';
import { WebSocketServer } from 'ws';
import { find, Refusal, routes } from './api.ts';
import type { Platform } from './api.ts';
import { areas } from './areas/index.ts';
import { clientFiles, watchClient } from './client-files.ts';
import { openLogin, userAuthInfo, withPortalChannels } from './logins.ts';
import type { UserAuthInfo } from './logins.ts';
import { acceptPresence, PresenceNodes } from './protocols/presence.ts';
import { RealtimeServer } from './protocols/realtime.ts';
import { seedContext } from './seed/context.ts';
import { createData } from './seed/index.ts';
import type { PlatformData } from './seed/index.ts';

export { privateChannel } from './logins.ts';
export type { UserAuthInfo } from './logins.ts';
export type { PlatformData } from './seed/index.ts';

export interface LocalPlatformOptions {
  /** A free one by default. */
  port?: number;
  /** Where the built client lies. */
  clientDir?: string;
  /** Makes open pages load again when the built client changes. */
  liveReload?: boolean;
}

export interface PlatformRequest {
  method: string;
  /** The whole path, such as `/api/apps/demo/modules/`. */
  path: string;
  query: Record<string, string | string[]>;
  headers: IncomingHttpHeaders;
  body: unknown;
}

export interface FailOptions {
  /** How many requests, 1 unless given. */
  times?: number;
  body?: unknown;
  /** Milliseconds before the answer. */
  delay?: number;
  /** The platform does what was asked, and only its answer fails. */
  done?: boolean;
}

export interface LocalPlatform {
  /** The client's address; the API lies under it. */
  url: string;
  /** The records by kind. What a test changes is served at once. */
  data: PlatformData;
  /** What was asked, in order. */
  requests: PlatformRequest[];
  /** Sends a realtime message; a text goes out as it is, everything else as JSON. */
  publish(channel: string, name: string, data: unknown): void;
  /**
   * The next answers to a path fail or come late. The path is the whole one, one that begins after `/api`,
   * or a pattern. Status 0 breaks the connection; a status below 400 without a body only delays the real
   * answer.
   */
  fail(method: string, path: string | RegExp, status: number, options?: FailOptions): void;
  /** The channels that clients are attached to now. */
  channels(): string[];
  /** The presence nodes by device id. */
  presence: PresenceNodes;
  /** A login of that person with every step behind it, as the client stores it. */
  logIn(email: string, appName: string): UserAuthInfo;
  stop(): Promise<void>;
}

interface Failure extends FailOptions {
  method: string;
  path: string | RegExp;
  status: number;
  times: number;
}

const CLIENT_DIR = fileURLToPath(new URL('../dist/client/browser', import.meta.url));
const FAILED = { detail: 'This answer was asked to fail.' };
const LARGEST_UPLOAD = 100 * 1024 * 1024;

export async function startLocalPlatform({
  port = 0,
  clientDir = CLIENT_DIR,
  liveReload = false,
}: LocalPlatformOptions = {}): Promise<LocalPlatform> {
  const http = createServer();
  http.listen(port, '127.0.0.1');
  await once(http, 'listening');
  const host = `localhost:${(http.address() as AddressInfo).port}`;
  const url = `http://${host}`;

  const data = createData(seedContext(url));
  const presence = new PresenceNodes(
    data.people
      .filter(({ id }) => id % 4 === 0)
      .flatMap(({ device_ids }) => device_ids.map((id) => [id, Date.now()])),
  );
  const realtime = new RealtimeServer({
    knowsToken: (token) => data.realtimeTokens.some((known) => known.token === token),
    mayAttach: (token, channel) => {
      const owner = /:person:(\d+)$/.exec(channel)?.[1];
      const { person } = data.realtimeTokens.find((known) => known.token === token) ?? {};
      return !owner || owner === String(person);
    },
  });
  const publish = (channel: string, name: string, content: unknown) => {
    const message = { name, data: typeof content === 'string' ? content : JSON.stringify(content) };
    for (const each of withPortalChannels(data, channel)) realtime.publish(each, [message]);
  };

  const server = Fastify({
    bodyLimit: LARGEST_UPLOAD,
    exposeHeadRoutes: false,
    serverFactory: (handler) => http.on('request', handler),
  });
  const requests: PlatformRequest[] = [];
  const failures: Failure[] = [];
  const lostAnswers = new WeakMap<FastifyRequest, Failure>();
  readBodies(server);
  allowOtherOrigins(server);
  server.addHook('onSend', async (request, reply, answer) => {
    const failure = lostAnswers.get(request);
    if (!failure) return answer;
    if (failure.status === 0) return Readable.from(breakOff(request.raw.socket));
    reply.code(failure.status).type('application/json');
    return JSON.stringify(failure.body ?? FAILED);
  });
  compressAnswers(server);
  server.addHook('preHandler', async (request, reply) => {
    const path = new URL(request.url, url).pathname;
    const { method, headers, body } = request;
    requests.push({ method, path, headers, body, query: request.query as PlatformRequest['query'] });

    const failure = failures.find((candidate) => matches(candidate, method, path));
    if (!failure) return undefined;
    if (--failure.times <= 0) failures.splice(failures.indexOf(failure), 1);
    if (failure.delay) await wait(failure.delay);
    if (failure.done) {
      lostAnswers.set(request, failure);
      return undefined;
    }
    if (failure.status === 0) {
      reply.hijack();
      request.raw.socket.destroy();
      return reply;
    }
    if (failure.status < 400 && failure.body === undefined) return undefined;
    return reply.code(failure.status).send(failure.body ?? FAILED);
  });
  server.setErrorHandler((error, request, reply) => {
    if (error instanceof Refusal) return reply.code(error.status).send(error.body);
    console.error(`${request.method} ${request.url}`, error);
    return reply.code(500).send({ detail: 'Server error.' });
  });
  // Presence falls back to scripts after a broken socket. Here it has sockets only, and a page would be no script.
  server.get('/.lp', (_request, reply) => reply.type('text/javascript').send(''));
  server.setNotFoundHandler(clientFiles(clientDir, liveReload));

  const platform: Platform = {
    url,
    data,
    presence,
    publish,
    server,
    app: routes(server, { data, url }, '/api/apps/:app'),
    appV2: routes(server, { data, url }, '/api/v2/apps/:app'),
    root: routes(server, { data, url }, '/api'),
  };
  areas.forEach((area) => area(platform));
  const stopWatching = liveReload ? watchClient(server, clientDir) : undefined;
  await server.ready();

  const sockets = new WebSocketServer({ noServer: true });
  http.on('upgrade', (request, socket, head) => {
    const { pathname, searchParams } = new URL(request.url ?? '/', url);
    if (pathname !== '/' && pathname !== '/.ws') return socket.destroy();
    sockets.handleUpgrade(request, socket, head, (connection) => {
      if (pathname === '/') realtime.accept(connection, searchParams);
      else acceptPresence(presence, connection, host);
    });
  });

  return {
    url,
    data,
    requests,
    publish,
    presence,
    fail: (method, path, status, options = {}) => {
      failures.push({ times: 1, ...options, method: method.toUpperCase(), path, status });
    },
    channels: () => realtime.channels(),
    logIn: (email, appName) => {
      const app = find(data.apps, appName, 'url_name');
      const account = find(data.accounts, email, 'email');
      return userAuthInfo(data, app, account, openLogin(data, app, account.person, true));
    },
    stop: async () => {
      stopWatching?.();
      sockets.clients.forEach((client) => client.terminate());
      http.closeAllConnections();
      http.close();
      await server.close();
    },
  };
}

/** An answer that ends in its middle. Before its beginning, browsers would ask once more by themselves. */
async function* breakOff(socket: Socket) {
  yield '{';
  await wait(50);
  socket.destroy();
}

function matches({ method, path }: Failure, requested: string, requestedPath: string): boolean {
  if (method !== requested) return false;
  return typeof path === 'string'
    ? [path, `/api${path}`].includes(requestedPath)
    : requestedPath.search(path) >= 0;
}

/** JSON and forms arrive as records, texts as texts, everything else as bytes. */
function readBodies(server: FastifyInstance): void {
  server.removeAllContentTypeParsers();
  server.addContentTypeParser('*', { parseAs: 'buffer' }, (request, body, done) => {
    const type = request.headers['content-type'] ?? '';
    const text = () => body.toString();
    if (body.length === 0) return done(null, undefined);
    if (type.includes('form-urlencoded')) {
      return done(null, Object.fromEntries(new URLSearchParams(text())));
    }
    if (type.startsWith('text/')) return done(null, text());
    if (!type.includes('json')) return done(null, body);
    try {
      return done(null, JSON.parse(text()));
    } catch {
      return done(new Refusal(400, { detail: 'JSON parse error.' }));
    }
  });
}

/** As the client's files are. */
function compressAnswers(server: FastifyInstance): void {
  server.addHook('onSend', async ({ url, headers }, reply, body) => {
    const isWorthIt = url.startsWith('/api/') && typeof body === 'string' && body.length > 1000;
    if (!isWorthIt || !headers['accept-encoding']?.includes('gzip')) return body;
    reply.header('Content-Encoding', 'gzip').header('Vary', 'Accept-Encoding');
    return gzipSync(body);
  });
}

/** The client may come from another address than the API. */
function allowOtherOrigins(server: FastifyInstance): void {
  server.addHook('onRequest', async (request, reply) => {
    reply.header('Access-Control-Allow-Origin', '*');
    reply.header(
      'Access-Control-Expose-Headers',
      'Authorization, RefreshToken, X-OV-MFA-Valid, OTPSignature, page-total',
    );
    if (request.method !== 'OPTIONS') return undefined;
    reply.header('Access-Control-Allow-Methods', 'GET, POST, PUT, PATCH, DELETE');
    reply.header(
      'Access-Control-Allow-Headers',
      request.headers['access-control-request-headers'] ?? 'Authorization',
    );
    return reply.code(204).send();
  });
}
