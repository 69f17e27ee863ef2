import type { FastifyInstance, FastifyReply, FastifyRequest } from 'fastify';
import { findLogin, needsSecondFactor } from './logins.ts';
import type { PresenceNodes } from './protocols/presence.ts';
import type { App } from './seed/apps.ts';
import type { PlatformData } from './seed/index.ts';
import type { Login } from './seed/accounts.ts';
import type { Person } from './seed/people.ts';

/** What every area of the API gets to register its routes with. */
export interface Platform {
  /** The client's address without a trailing slash. */
  readonly url: string;
  readonly data: PlatformData;
  readonly presence: PresenceNodes;
  /** Routes under /api/apps/<app>, for everybody whom the app lets in. */
  readonly app: Routes;
  /** Routes under /api/v2/apps/<app>. */
  readonly appV2: Routes;
  /** Routes under /api that belong to no app; `call.app` answers 404 there. */
  readonly root: Routes;
  /** Pages and files outside of the API. */
  readonly server: FastifyInstance;
  /** Sends a realtime message; `data` travels as JSON text. */
  publish(channel: string, name: string, data: unknown): void;
}

/** `open` routes answer without a login, even where the app asks for one, and overlook a stale token. */
export interface RouteOptions {
  open?: boolean;
}

type Handler<Body> = (call: Call<Body>) => unknown;
type Register = <Body = Record<string, unknown>>(
  path: string,
  handler: Handler<Body>,
  options?: RouteOptions,
) => void;

export interface Routes {
  get: Register;
  post: Register;
  put: Register;
  patch: Register;
  delete: Register;
}

export class Refusal extends Error {
  readonly status: number;
  readonly body: unknown;

  constructor(status: number, body: unknown) {
    super(JSON.stringify(body));
    this.status = status;
    this.body = body;
  }
}

export const notFound = () => new Refusal(404, { detail: 'Not found.' });
export const forbidden = (detail = 'You do not have permission to perform this action.') =>
  new Refusal(403, { detail });
export const unauthorised = (detail = 'Authentication credentials were not provided.') =>
  new Refusal(401, { detail });
/** The client shows this message in its error dialog. */
export const rejected = (message: string) => new Refusal(400, { non_field_errors: [message] });
export const invalid = (fields: Record<string, string>) =>
  new Refusal(400, Object.fromEntries(Object.entries(fields).map(([field, text]) => [field, [text]])));

/** One request to the API. A handler takes from it what it needs: `({ me, data, body }) => …`. */
export class Call<Body = Record<string, unknown>> {
  readonly data: PlatformData;
  readonly params: Record<string, string>;
  readonly query: URLSearchParams;
  readonly body: Partial<Body>;
  readonly url: URL;
  readonly login: Login | undefined;
  readonly request: FastifyRequest;
  readonly reply: FastifyReply;

  constructor(platform: Pick<Platform, 'data' | 'url'>, request: FastifyRequest, reply: FastifyReply) {
    this.data = platform.data;
    this.request = request;
    this.reply = reply;
    this.params = request.params as Record<string, string>;
    this.url = new URL(request.url, platform.url);
    this.query = this.url.searchParams;
    this.body = (request.body ?? {}) as Partial<Body>;
    this.login = findLogin(this.data, request.headers.authorization, this.query.get('token'));
  }

  get app(): App {
    return find(this.data.apps, this.params['app'], 'url_name');
  }

  /** The signed-in person, if any. */
  get person(): Person | undefined {
    return this.data.people.find(({ id }) => id === this.login?.person);
  }

  /** The signed-in person; a handler that asks for it answers 401 to everybody else. */
  get me(): Person {
    if (!this.person) throw unauthorised();
    return this.person;
  }

  /** The id in the path, `:id` unless named otherwise. */
  id = (name = 'id'): number => Number(this.params[name]);
}

/** The record with that id (or another key), or the answer 404. */
export function find<T extends object>(records: T[], value: unknown, key: string = 'id'): T {
  const record = records.find((candidate) => String(candidate[key as keyof T]) === String(value));
  if (!record) throw notFound();
  return record;
}

export const nextId = (records: { id: number }[]): number =>
  records.reduce((highest, { id }) => Math.max(highest, id), 0) + 1;

export interface Page<T> {
  count: number;
  next: string | null;
  previous: string | null;
  results: T[];
}

/** A list by `offset` and `limit`, or by `page` and `limit`. */
export function page<T>({ query, url }: Call<unknown>, records: T[], size = 20): Page<T> {
  const limit = Number(query.get('limit')) || size;
  const offset = Number(query.get('offset') ?? (Number(query.get('page') ?? 1) - 1) * limit);
  const link = (start: number) => {
    const target = new URL(url);
    target.searchParams.delete('page');
    target.searchParams.set('limit', String(limit));
    target.searchParams.set('offset', String(start));
    return target.href;
  };
  return {
    count: records.length,
    next: offset + limit < records.length ? link(offset + limit) : null,
    previous: offset > 0 ? link(Math.max(0, offset - limit)) : null,
    results: records.slice(offset, offset + limit),
  };
}

/** A list by `cursor`, which counts from the end: new rows come above. */
export function cursorPage<T>(
  { query, url }: Call<unknown>,
  records: T[],
  size = 20,
): Omit<Page<T>, 'count'> {
  const limit = Number(query.get('limit')) || size;
  const [direction, rowsBehind] = (query.get('cursor') ?? `after-${records.length}`).split('-');
  const place = Math.max(0, records.length - Number(rowsBehind));
  const [start, end] = direction === 'before' ? [Math.max(0, place - limit), place] : [place, place + limit];
  const link = (towards: string, index: number) => {
    const target = new URL(url);
    target.searchParams.set('cursor', `${towards}-${records.length - index}`);
    return target.href;
  };
  return {
    next: end < records.length ? link('after', end) : null,
    previous: start > 0 ? link('before', start) : null,
    results: records.slice(start, end),
  };
}

/**
 * A record as the read asks for it: nested records where `expand` names them (or is `~all`), and no more
 * than the wanted `fields`.
 */
export function shape(
  { query }: Call<unknown>,
  record: object,
  nested: Record<string, () => unknown> = {},
): Record<string, unknown> {
  const expand = listParameter(query, 'expand');
  const fields = listParameter(query, 'fields');
  const result: Record<string, unknown> = { ...record };
  for (const [key, read] of Object.entries(nested)) {
    if (expand.includes('~all') || expand.includes(key)) result[key] = read();
  }
  return fields.length > 0
    ? Object.fromEntries(Object.entries(result).filter(([key]) => fields.includes(key)))
    : result;
}

/** The values of a parameter that is repeated or holds a comma-separated list. */
export const listParameter = (query: URLSearchParams, name: string): string[] =>
  query
    .getAll(name)
    .flatMap((value) => value.split(','))
    .filter(Boolean);

/** The entries of a request's body that the server lets people change. */
export function pick<T extends object, Key extends keyof T>(record: T, keys: readonly Key[]): Pick<T, Key> {
  return Object.fromEntries(keys.filter((key) => key in record).map((key) => [key, record[key]])) as Pick<
    T,
    Key
  >;
}

export function routes(
  server: FastifyInstance,
  platform: Pick<Platform, 'data' | 'url'>,
  prefix: string,
): Routes {
  const register =
    (method: 'GET' | 'POST' | 'PUT' | 'PATCH' | 'DELETE'): Register =>
    (path, handler, { open = false } = {}) => {
      server.route({
        method,
        url: prefix + path,
        handler: async (request, reply) => {
          const call = new Call<never>(platform, request, reply);
          if (!open) checkAccess(call, prefix.includes(':app'));
          rememberDevice(call);
          const answer = await handler(call);
          if (reply.sent) return reply;
          return answer === undefined ? reply.code(204).send() : reply.send(answer);
        },
      });
    };
  return {
    get: register('GET'),
    post: register('POST'),
    put: register('PUT'),
    patch: register('PATCH'),
    delete: register('DELETE'),
  };
}

function checkAccess(call: Call<never>, ofApp: boolean): void {
  const { login, data } = call;
  if (!login && call.request.headers.authorization) throw unauthorised('Invalid token.');
  if (!ofApp) return;
  if (!login && call.app.privacy !== 'public') throw unauthorised();
  if (login && !login.second_factor && needsSecondFactor(data, call.app, login.person)) {
    throw forbidden('A second factor is needed.');
  }
}

/** People are online where one of their devices is. */
function rememberDevice({ person, request }: Call<never>): void {
  const device = request.headers['x-ov-device-id'];
  if (person && typeof device === 'string' && !person.device_ids.includes(device)) {
    person.device_ids.push(device);
  }
}
