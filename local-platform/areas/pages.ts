/*
 * Serves the organiser's written pages and framed pages from the records of the calling app, and
 * one weather page from the bare server. The weather page's rows are put together once, when the
 * routes are registered, so its content does not change between requests.
 */
import { find } from '../api.ts';
import type { Platform } from '../api.ts';
import { htmlPage } from '../assets/html.ts';

/** Modules that show a page: one that the organiser has written, or one from elsewhere. */
export function pages({ app, server, data }: Platform): void {
  // Narrowing to the app before find runs makes another app's page look the same as an unknown id.
  const ofApp = <T extends { app: string }>(records: T[], name: string) =>
    records.filter((record) => record.app === name);

  app.get('/modules/:id/html/', (call) => ({
    html: find(ofApp(data.htmlPages, call.app.url_name), call.params['id'], 'module').html,
  }));
  app.get('/module-types/iframe/', (call) =>
    ofApp(data.framedPages, call.app.url_name).map(({ module, iframe_url }) => ({ module, iframe_url })),
  );

  const forecast = [
    ['Today', '☀️ 21 °C'],
    ['Tomorrow', '⛅ 18 °C'],
    ['In two days', '🌧️ 15 °C'],
  ];
  const rows = forecast.map(([day, weather]) => `<p><strong>${day}</strong><br>${weather}</p>`);
  server.get('/pages/weather', (_, reply) =>
    reply.type('text/html').send(htmlPage('Weather', rows.join(''))),
  );
}
