// Makes the first requests while the bundle is on its way. The production build writes this script into
// index.html, so it may import only what imports no library. The client never depends on it: where the two
// disagree about a request, the client makes its own (see `EarlyAnswerInterceptor`).
import type { AgendaModuleSettings } from '@agenda/agenda.models';
import { getRangeQuery } from '@agenda/session-list-query';
import { createDateState, getDays, getInitialDay, readDay } from '@agenda/store/agenda-days';
import { AuthStorageKey } from '@core/login/auth-storage';
import type { AuthenticatedPerson, UserAuthInfo } from '@core/login/auth.models';
import { isOpenToGuests } from '@core/login/guest-access';
import type { PortalConfig } from '@core/portals/portal.service';
import { chooseLanguage } from '@core/i18n/language-match';
import { TimezoneMode } from '@core/i18n/timezone-mode';
import { readTimezone } from '@core/i18n/timezone-offset';
import type { Module } from '@core/modules/module.models';
import { RequestHeaders } from '@core/rest/request-headers';
import { AppPagePath, ModuleTypePath, RoutePath } from '@core/routing/route-paths';
import { StorageKey } from '@core/services/storage-key';
import { readStoredText, toStoredText } from '@core/services/stored-value';
import { EarlyAnswer, EarlyAnswers, getRequestKey } from '@core/startup/early-answers';
import type { AppSettings } from '@core/store/app-settings.models';
import { loadLogin, modulePages } from './first-pages';

/** Set by the build. */
declare const TEXTS_HASH: string;

/**
 * Undefined stands for any failure, so callers just stop there.
 */
type Read = <T>(path: string) => Promise<T | undefined>;

/**
 * The map is shared through the global object, where the client can find requests that are still
 * running.
 */
const answers: EarlyAnswers = (globalThis.earlyAnswers = new Map());
/**
 * One trailing slash is dropped, but not that of the bare root. For /demo/a/12/ the app name is
 * demo and the page path is a, 12.
 */
const [, appName, ...pagePath] = location.pathname.replace(/(.)\/$/, '$1').split('/');

/** From then on the line is free, and the processor is busy for a while. */
const bundleArrived = new Promise<void>((resolve) => {
  const observer = new PerformanceObserver((files) => {
    // Matches the main script by the end of its address, such as /main-AB12.js; other resources
    // leave the observer running.
    if (!files.getEntries().some(({ name }) => /\/main-\w+\.js$/.test(name))) return;
    observer.disconnect();
    resolve();
  });
  observer.observe({ type: 'resource' });
});

// Whatever goes wrong here the client meets again, and knows what to do about it.
start().catch(() => undefined);

async function start(): Promise<void> {
  if (appName === AppPagePath.failedToLoad) return;
  // Both files are requested at once, to save a round trip. The app's own address wins over the
  // site's, and /api/ is the last resort.
  const [site, own] = await Promise.all([readConfig(''), readConfig(`${location.origin}/${appName}`)]);
  if (!appName || appName === AppPagePath.container) return;

  const appUrl = `${own?.API_URL ?? site?.API_URL ?? '/api/'}apps/${appName}`;
  // One object serves the requests below and gains the language, then the login, as they become
  // known. The order matters, since the headers are part of the key under which an answer is kept.
  // A request already sent isn't affected, because its headers were copied.
  const headers = getAppHeaders();
  const readApi: Read = (path) => read(appUrl + path, headers);
  const settings = await readApi<AppSettings>('/');
  if (!settings) return;

  const storedLanguage = getStored<string>(StorageKey.language(settings.url_name));
  const language = chooseLanguage(settings, storedLanguage, navigator.languages);
  Object.assign(headers, RequestHeaders.language(language));
  // Waits so that the texts don't compete with the bundle for the line.
  void bundleArrived.then(() => readTexts(language));

  const login = getStored<UserAuthInfo>(AuthStorageKey.login(appName));
  let person: AuthenticatedPerson | undefined;
  if (login) {
    Object.assign(headers, RequestHeaders.login(login.auth.token));
    // A login that still lacks its second factor leaves the person undefined, just like a refused
    // profile request, and the next line ends the head start.
    if (!login.meta.mfa_required) person = await readApi('/edit-profile/');
    if (!person) return;
  }
  const hasAccess = login || isOpenToGuests(settings);
  if (!hasAccess || pagePath[0] === RoutePath.login) return void bundleArrived.then(loadLogin);
  // Not awaited: the module list and the module itself load side by side.
  void readApi('/modules/');
  // Guests have no stored preference, so for them no event time zone is passed on.
  const showsEventTime = person && person.timezone_preference !== TimezoneMode.Local;
  await prepareModule(settings, readApi, showsEventTime ? settings.timezone : undefined);
}

/** The module that the address names, or the home module. */
async function prepareModule(settings: AppSettings, readApi: Read, zone?: string | null): Promise<void> {
  // An address with nothing after the app name falls back to the home module and its list. Without
  // a home module the id becomes the text "undefined", which fails the digit test below.
  const [page = RoutePath.module, id = settings.homepage?.id, namedType, subPage = 'list'] = pagePath;
  if (page !== RoutePath.module || !/^\d+$/.test(`${id}`)) return;
  // A type in the address saves this request. Otherwise the module's own type decides, and a
  // directlink yields no type, so no page code is loaded for it.
  const module = namedType ? undefined : await readApi<Module>(`/modules/${id}/`);
  const type = module && module.type !== 'directlink' ? ModuleTypePath[module.type] : namedType;
  void bundleArrived.then(() => modulePages[type]?.());
  if (type === ModuleTypePath.agenda && subPage === 'list')
    await readAgenda(`/modules/${id}/agenda/`, readApi, zone);
}

/** Its settings, and the sessions of the day at which it opens. */
async function readAgenda(path: string, readApi: Read, zone?: string | null): Promise<void> {
  const agenda = await readApi<AgendaModuleSettings>(path);
  const startTimes = agenda?.utc_start_times;
  if (!startTimes?.length) return;
  const timezone = readTimezone(zone);
  // A missing parameter becomes 0 and an unreadable one NaN. Both are falsy and lead to the
  // initial day.
  const named = Number(new URLSearchParams(location.search).get('activeDate'));
  const day = named ? readDay(named, timezone) : getInitialDay(getDays(startTimes, timezone), timezone);
  const { startOfDay, endOfDay } = createDateState(day, timezone);
  const query = Object.entries(getRangeQuery(startOfDay, endOfDay)).map((pair) => pair.join('='));
  // The agenda settings are small talk before the bundle; the sessions wait for it. If the client
  // has asked for them by then, read does nothing.
  await bundleArrived;
  await readApi(`${path}sessions/?${query.join('&')}`);
}

function readConfig(base: string): Promise<{ API_URL?: string } | undefined> {
  // The changing parameter gets round the browser's cache, and the header makes Angular's service
  // worker leave the request alone.
  return read(`${base}/assets/data/appConfig.json?cacheBuster=${Date.now()}`, { 'ngsw-bypass': 'true' });
}

function readTexts(language: string): void {
  // The set avoids a second request where the language is English itself.
  for (const code of new Set(['en', language])) {
    const url = `./assets/i18n/${encodeURIComponent(code)}.json?cache=${TEXTS_HASH}`;
    void read(url, {});
  }
}

function getAppHeaders(): Record<string, string> {
  const deviceId = getStored<string>(StorageKey.deviceId) ?? crypto.randomUUID();
  // A new id must be stored at once, so that the client and later visits send the same one.
  localStorage.setItem(StorageKey.deviceId, toStoredText(deviceId));
  const containerApp = getStored<string>(StorageKey.containerApp);
  const portal = getStored<PortalConfig>(StorageKey.portal(appName))?.portal;
  return { ...RequestHeaders.device(deviceId), ...RequestHeaders.entryPoint(appName, containerApp, portal) };
}

const getStored = <T>(key: string): T | undefined => readStoredText(localStorage.getItem(key) ?? '');

/** Gives nothing after a refusal, and where the bundle has been quicker. */
async function read<T>(url: string, headers: Record<string, string>): Promise<T | undefined> {
  const key = getRequestKey(url, headers);
  if (answers.has(key) || !globalThis.earlyAnswers) return undefined;
  const answer = fetchAnswer(url, headers).catch(() => undefined);
  // Stored before it is awaited, so that a second reader finds the running request. The promise
  // doesn't reject: a network failure has already become undefined.
  answers.set(key, answer);
  const early = await answer;
  // A refusal stays in the map with its response; only this script treats it as nothing.
  return early?.response.ok ? (early.body as T) : undefined;
}

async function fetchAnswer(url: string, headers: Record<string, string>): Promise<EarlyAnswer> {
  // This is the Accept header that Angular's HttpClient sends by default.
  const response = await fetch(url, { headers: { ...headers, Accept: 'application/json, text/plain, */*' } });
  // Read as text first, so that a body that isn't JSON still gives an answer, just without a
  // parsed body.
  const text = await response.text();
  try {
    return { response, body: JSON.parse(text) };
  } catch {
    return { response };
  }
}
