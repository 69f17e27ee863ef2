/*
 * Serves the built client from a minimal HTTP server that answers unknown paths with index.html,
 * and opens it with service workers allowed. The server notes which files it hands out; once the
 * worker has stored its files, the sizes of those scripts are added up and must stay below half of
 * all the scripts on disk.
 */
import { readdirSync, statSync } from 'node:fs';
import { readFile } from 'node:fs/promises';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { extname, join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { expect, test } from './fixtures.ts';

/**
 * A built client has to be in this directory, because the test lists and reads its files.
 */
const CLIENT_DIR =
  process.env['CLIENT_DIR'] ?? fileURLToPath(new URL('../dist/client/browser', import.meta.url));
const TYPES: Record<string, string> = {
  '.css': 'text/css',
  '.js': 'text/javascript',
  '.json': 'application/json',
  '.svg': 'image/svg+xml',
};

test.use({ serviceWorkers: 'allow' });

test('a plain web server is enough, and sends nobody the whole client', async ({
  page,
  platform,
  allowErrors,
}) => {
  // The head start, which is part of the page.
  allowErrors(/Content Security Policy/);
  const isScript = (name: string) => /^(main|chunk|worker)-.*\.js$/.test(name);
  const sizes = new Map(
    readdirSync(CLIENT_DIR)
      .filter(isScript)
      .map((name) => [`/${name}`, statSync(join(CLIENT_DIR, name)).size]),
  );
  // Paths that are not among the measured scripts count as 0, so pictures, styles and pages don't
  // weigh in.
  const sum = (paths: Iterable<string>) =>
    [...paths].reduce((total, path) => total + (sizes.get(path) ?? 0), 0);
  const sent = new Set<string>();
  const settings = await (await fetch(`${platform.url}/assets/data/appConfig.json`)).json();
  const config = JSON.stringify({ ...settings, PWA_ENABLED: true });
  const server = createServer(async (request, response) => {
    const { pathname } = new URL(request.url!, 'http://localhost');
    // A path that can't be read, such as /demo or a directory, gives undefined. It is then
    // answered with index.html as text/html, with status 200 and without being noted as sent.
    const file =
      pathname === '/assets/data/appConfig.json'
        ? config
        : await readFile(join(CLIENT_DIR, pathname)).catch(() => undefined);
    if (file) sent.add(pathname);
    response.writeHead(200, {
      'Content-Type': (file && TYPES[extname(pathname)]) ?? 'text/html',
      'Content-Security-Policy': "script-src 'self'",
    });
    response.end(file ?? (await readFile(join(CLIENT_DIR, 'index.html'))));
  }).listen();
  const url = `http://localhost:${(server.address() as AddressInfo).port}`;

  await page.goto(`${url}/demo`);

  await expect(page.locator('ov-agenda-card').first()).toBeVisible();
  const manifest = await page.locator('link[rel=manifest]').getAttribute('href');
  const { start_url } = await page.evaluate(async (address) => (await fetch(address)).json(), manifest!);
  expect(start_url).toBe(`${url}/demo/`);
  // Files are stored in the order of their names, so the scripts have come when the page itself is there.
  const isStored = () =>
    page.evaluate(async () => {
      // ready resolves once there is an active worker, which may still be activating, so its state
      // is checked as well.
      const { active } = await navigator.serviceWorker.ready;
      return active?.state === 'activated' && !!(await caches.match('/index.html'));
    });
  await expect.poll(isStored, { timeout: 40_000 }).toBe(true);
  expect(sum(sent)).toBeLessThan(sum(sizes.keys()) / 2);

  await page.close();
  // Connections kept open would hold up close(), so they are ended first.
  server.closeAllConnections();
  server.close();
});
