/*
 * Serves the configuration for clients, the record of an app and its web manifest. The addresses
 * in the main configuration are built from url, so they follow the host and port it names. The
 * app's record and the manifest are registered as open.
 */
import { Refusal } from '../api.ts';
import type { Platform } from '../api.ts';

export function settings({ app, server, data, url }: Platform): void {
  const host = new URL(url).host;
  const port = Number(new URL(url).port);

  // In the address for video streams, playback_id and token have no dollar sign before their
  // braces, so they reach the client as literal placeholders.
  server.get('/assets/data/appConfig.json', () => ({
    PRODUCTION: false,
    API_URL: `${url}/api/`,
    SITE_URL: `${url}/`,
    OV_MEDIA_URL: host,
    PLATFORM_HOST: host,
    VIDEO_STREAM_URL: `${url}/streams/{playback_id}.m3u8?token={token}`,
    ZOOM_EMBED_URL: `${url}/pages/zoom/`,
    BREAKOUTS_URL: `${url}/pages/breakouts/`,
    SOCIAL_SITE_URLS: Object.fromEntries(
      ['facebook', 'instagram', 'linkedin', 'snapchat', 'snapcode', 'twitter', 'youtube'].map((site) => [
        site,
        `${url}/networks/${site}`,
      ]),
    ),
    realtime: {
      endpoint: 'localhost',
      port,
      tlsPort: port,
      tls: false,
      useBinaryProtocol: false,
      fallbackHosts: [],
    },
    firebase: {
      apiKey: 'local',
      projectId: 'local',
      databaseURL: `${url}?ns=local`,
      refreshInterval: 30_000,
      emulator: { authUrl: url, databaseHost: 'localhost', databasePort: port },
    },
  }));

  // A segment without a configuration of its own gets a 404 with no body.
  server.get<{ Params: { segment: string } }>('/:segment/assets/data/appConfig.json', (request, reply) => {
    const config = data.appConfigs[request.params.segment];
    return config ?? reply.code(404).send();
  });

  app.get(
    '/',
    (call) => {
      // An app listed as broken answers with status 500 in place of its record.
      if (data.brokenApps.includes(call.app.url_name)) throw new Refusal(500, { detail: 'Server error.' });
      return call.app;
    },
    { open: true },
  );

  app.get(
    '/manifest.json',
    ({ app: { name, url_name, theme }, request }) => {
      // A client of another origin could not be installed with an address of this one.
      const address = `${request.headers.origin ?? url}/${url_name}/`;
      // The id, start address and scope are the same, so the installed app covers everything below
      // its own path.
      return {
        name,
        short_name: name,
        id: address,
        start_url: address,
        scope: address,
        display: 'standalone',
        theme_color: theme.primary_color,
        background_color: theme.background_color,
        icons: [{ src: theme.icon_image, sizes: 'any', type: 'image/svg+xml' }],
      };
    },
    { open: true },
  );
}
