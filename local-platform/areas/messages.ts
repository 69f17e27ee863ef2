/*
 * Keeps alerts and each person's inbox, and serves banners, adverts, tracking tags and
 * notification preferences for an app. Other areas add to the inbox through notify, which stores a
 * row and publishes it to the person's private channel. A row may point to an alert, whose read_by
 * and archived_by lists hold the state per person. Reading an alert updates its rows, and changing
 * a row updates its alert, so that both views agree.
 */
import { find, nextId, page } from '../api.ts';
import type { Call, Platform } from '../api.ts';
import { privateChannel } from '../logins.ts';
import type { PlatformData } from '../seed/index.ts';
import type { Alert, Notification } from '../seed/messages.ts';

/**
 * Turns the lists of who read and archived an alert into two flags for one person, so the ids of
 * other readers are not sent.
 */
const asSeenBy = (id: number, { read_by, archived_by, app: _, ...alert }: Alert) => ({
  ...alert,
  read: read_by.includes(id),
  archived: archived_by.includes(id),
});

/**
 * The deeplink is left out of the row and has a route of its own below.
 */
const inboxRow = (data: PlatformData, { app: _app, person, deeplink: _link, ...row }: Notification) => ({
  ...row,
  alert: row.alert ? asSeenBy(person, find(data.alerts, row.alert)) : null,
});

/** Puts a row into a person's inbox and tells the person's devices at once. */
export function notify(
  { data, publish }: Pick<Platform, 'data' | 'publish'>,
  notification: Pick<Notification, 'app' | 'person' | 'message' | 'event_type' | 'deeplink'>,
): void {
  // The row is stored before it is published, so a device that reloads its inbox on the event
  // finds it there.
  const row: Notification = {
    id: nextId(data.notifications),
    custom_deeplink: null,
    read: false,
    archived: false,
    created: new Date().toISOString(),
    alert: null,
    ...notification,
  };
  data.notifications.push(row);
  publish(privateChannel(row.app, row.person), 'notification_created', inboxRow(data, row));
}

/** Alerts, the inbox, the app-wide banner, adverts and what people agree to be told and counted. */
export function messages({ app, data }: Platform): void {
  // Adds an id once only, so marking the same alert again does not lengthen the list.
  const add = (people: number[], id: number) => people.includes(id) || people.push(id);
  // Empties and refills the same array, because the caller passes a list that belongs to a stored
  // alert and keeps no result.
  const remove = (people: number[], id: number) =>
    people.splice(0, Infinity, ...people.filter((p) => p !== id));

  // Filtering by app and person here keeps the routes below from reaching another person's rows.
  // The result is a new array of the stored rows, so changes to a row last.
  const inbox = ({ me, app: { url_name } }: Pick<Call, 'me' | 'app'>) =>
    data.notifications.filter((row) => row.app === url_name && row.person === me.id);

  app.get('/alerts/', ({ me, app: { url_name } }) =>
    data.alerts
      .filter(({ app: name, groups }) => {
        // The alert holds its groups as strings, hence the conversion. One shared group is enough.
        return name === url_name && me.peoplegroups.some((group) => groups.includes(String(group)));
      })
      .map((alert) => asSeenBy(me.id, alert)),
  );
  app.post('/alerts/:id/read/', (call) => {
    const alert = find(data.alerts, call.params['id']);
    add(alert.read_by, call.me.id);
    for (const row of inbox(call)) if (row.alert === alert.id) row.read = true;
  });

  const list = (call: Call<never>) => {
    // A filter that is not in the query lets everything through. Otherwise the text must match
    // exactly: read=false keeps unread rows, while read=0 matches none.
    const flag = (name: string, value: boolean) =>
      !call.query.has(name) || call.query.get(name) === String(value);
    const search = (call.query.get('search') ?? '').toLowerCase();
    const rows = inbox(call)
      .filter(({ read, archived, message }) => {
        return flag('read', read) && flag('archived', archived) && message.toLowerCase().includes(search);
      })
      .sort((a, b) => b.created.localeCompare(a.created));
    const { results, ...rest } = page(call, rows, 10);
    return { ...rest, results: results.map((row) => inboxRow(data, row)) };
  };
  app.get('/me/notifications/', list);
  app.get('/me/notifications/table/', list);
  app.get('/me/notifications/:id/deeplink/', (call) => ({
    deeplink: find(inbox(call), call.params['id']).deeplink,
  }));

  // Updates the row first and then brings its alert into line with it. Reading only ever adds the
  // person to read_by, while archived_by follows the row both ways, so unarchiving takes the
  // person out again.
  const change = (row: Notification, changes: Partial<Pick<Notification, 'read' | 'archived'>>) => {
    Object.assign(row, changes);
    const alert = data.alerts.find(({ id }) => id === row.alert);
    if (alert) {
      if (row.read) add(alert.read_by, row.person);
      (row.archived ? add : remove)(alert.archived_by, row.person);
    }
  };
  const changeOne = (path: string, changes: Parameters<typeof change>[1]) =>
    app.post(`/me/notifications/:id/${path}/`, (call) =>
      change(find(inbox(call), call.params['id']), changes),
    );
  // Covers the person's whole inbox in this app, whatever page or search is on screen.
  const changeAll = (path: string, changes: Parameters<typeof change>[1]) =>
    app.post(`/me/notifications/${path}/`, (call) => inbox(call).forEach((row) => change(row, changes)));
  changeOne('read', { read: true });
  changeOne('archive', { archived: true });
  changeOne('unarchive', { archived: false });
  changeAll('read-all', { read: true });
  changeAll('archive-all', { archived: true });

  app.get('/global-banner/', (call) => {
    const { app: _, ...banner } = find(data.globalBanners, call.app.url_name, 'app');
    return banner;
  });
  const ofApp = <T extends { app: string }>(records: T[], name: string) =>
    records.filter((record) => record.app === name).map(({ app: _, ...record }) => record);
  app.get('/banners/', (call) => ofApp(data.bannerAds, call.app.url_name));
  app.get('/tracking-tags/', (call) => ofApp(data.trackingTags, call.app.url_name));

  app.post<{ analytics_opt_in: boolean }>('/me/set-analytics-prefs/', ({ me, app: { url_name }, body }) => {
    const preference = { app: url_name, person: me.id, analytics_opt_in: !!body.analytics_opt_in };
    // The old preference is dropped before the new one is added, which leaves one for each person
    // and app.
    data.analyticsPreferences = data.analyticsPreferences
      .filter(({ app: name, person }) => name !== url_name || person !== me.id)
      .concat(preference);
    return { analytics_opt_in: preference.analytics_opt_in };
  });
  app.post<{ endpoint: string }>('/me/browser-notifications/', ({ me, app: { url_name }, body, reply }) => {
    data.browserSubscriptions.push({ app: url_name, person: me.id, endpoint: String(body.endpoint) });
    reply.code(201);
    return body;
  });
}
