/*
 * Serves a built web client from a folder and can make open pages reload after a new build. The
 * handler from clientFiles sorts requests into API paths, files and pages: files go through
 * sendFile, which deals with caching and compression, and pages get index.html. With live reload
 * on, that page also receives a script that listens to the route set up by watchClient, so the two
 * belong together.
 */
import { mkdirSync, watch } from 'node:fs';
import { readFile, stat } from 'node:fs/promises';
import { extname, join, resolve, sep } from 'node:path';
import { promisify } from 'node:util';
import { gzip } from 'node:zlib';
import type { FastifyInstance, FastifyReply, FastifyRequest } from 'fastify';
import { htmlPage } from './assets/html.ts';

const TYPES: Record<string, string> = {
  '.css': 'text/css; charset=utf-8',
  '.gif': 'image/gif',
  '.html': 'text/html; charset=utf-8',
  '.ico': 'image/x-icon',
  '.jpg': 'image/jpeg',
  '.js': 'text/javascript; charset=utf-8',
  '.json': 'application/json; charset=utf-8',
  '.map': 'application/json; charset=utf-8',
  '.mjs': 'text/javascript; charset=utf-8',
  '.mp3': 'audio/mpeg',
  '.mp4': 'video/mp4',
  '.pdf': 'application/pdf',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
  '.txt': 'text/plain; charset=utf-8',
  '.wasm': 'application/wasm',
  '.wav': 'audio/wav',
  '.webmanifest': 'application/manifest+json',
  '.webp': 'image/webp',
  '.woff2': 'font/woff2',
};
const COMPRESSIBLE = /text|json|javascript|svg|wasm/;
/**
 * Names with a hash change along with their content, which is why sendFile may let browsers keep
 * them for a year.
 */
const HASHED_NAME = /(-[A-Z0-9]{8}\.\w+|(main|chunk)-[\w-]{8}\.js)$/;
/** What the README allows a server to forbid, but for the script in `index.html`, without which the start is slower. */
const SECURITY_POLICY =
  "script-src 'self' 'unsafe-inline' https://www.googletagmanager.com https://www.google-analytics.com https://static.hotjar.com; worker-src 'self' blob:";
const LIVE_RELOAD = `<script>new EventSource('/live-reload').onmessage = () => location.reload()</script>`;

// Shared by all platforms of one process, which mostly serve the same build.
const compressed = new Map<string, Promise<Buffer>>();

async function sendFile(
  file: string,
  { headers }: FastifyRequest,
  reply: FastifyReply,
): Promise<FastifyReply | undefined> {
  const stats = await stat(file).catch(() => undefined);
  // Nothing has been set on the reply yet, so the caller can still choose its own answer.
  if (!stats?.isFile()) return undefined;

  const type = TYPES[extname(file)] ?? 'application/octet-stream';
  // Made from size and time of change, so no content has to be read before a 304.
  const tag = `"${stats.size.toString(36)}-${stats.mtimeMs.toString(36)}"`;
  reply.type(type).header('ETag', tag).header('Vary', 'Accept-Encoding');
  reply.header('Cache-Control', HASHED_NAME.test(file) ? 'max-age=31536000, immutable' : 'no-cache');
  if (headers['if-none-match'] === tag) return reply.code(304).send();

  reply.header('Content-Security-Policy', SECURITY_POLICY);
  const content = await readFile(file);
  if (!COMPRESSIBLE.test(type) || !String(headers['accept-encoding']).includes('gzip')) {
    return reply.send(content);
  }
  const key = `${file} ${tag}`;
  // The map holds promises, so requests that arrive together share one compression. The tag in the
  // key gives a rebuilt file a new entry.
  if (!compressed.has(key)) {
    compressed.set(
      key,
      readFile(`${file}.gz`).catch(() => promisify(gzip)(content, { level: 1 })),
    );
  }
  return reply.header('Content-Encoding', 'gzip').send(await compressed.get(key));
}

/** The built client: its files, and `index.html` for every path that is a page of the client. */
export function clientFiles(clientDir: string, liveReload: boolean) {
  const root = resolve(clientDir);

  return async (request: FastifyRequest, reply: FastifyReply): Promise<FastifyReply> => {
    const { pathname } = new URL(request.url, 'http://localhost');
    const isApi = pathname.startsWith('/api/');
    if (isApi || !['GET', 'HEAD'].includes(request.method)) {
      return reply.code(404).send({ detail: 'Not found.' });
    }

    const path = decodeURIComponent(pathname);
    const file = join(root, path);
    // A path without an extension counts as a page: /schedule/12 gets index.html, /logo.png must
    // exist as a file.
    const isPage = !path.startsWith('/assets/') && !extname(path);
    // join has already resolved any "..", so this shows whether the file is still inside the
    // folder. The separator keeps a neighbour such as client-old from passing as client.
    if (!isPage && file.startsWith(root + sep)) {
      return (await sendFile(file, request, reply)) ?? reply.code(404).send();
    }
    if (!isPage) return reply.code(404).send();

    const index = join(root, 'index.html');
    if (!liveReload) {
      return (await sendFile(index, request, reply)) ?? reply.code(404).send('The client is not built.');
    }
    // The waiting page has a closing body tag too, so it gets the reload script and gives way to
    // the client after the build.
    const html = await readFile(index, 'utf8').catch(() =>
      htmlPage('One moment', '<p>The client is being built. This page opens it when it is ready.</p>'),
    );
    reply.type('text/html; charset=utf-8').header('Cache-Control', 'no-store');
    return reply.send(html.replace('</body>', `${LIVE_RELOAD}</body>`));
  };
}

/** Tells open pages to load again once the built client has been still for a moment after a change. */
export function watchClient(server: FastifyInstance, clientDir: string): () => void {
  const pages = new Set<FastifyReply['raw']>();
  server.get('/live-reload', (request, reply) => {
    // Takes the reply away from Fastify, which would otherwise finish it; the stream has to stay
    // open.
    reply.hijack();
    reply.raw.writeHead(200, { 'Content-Type': 'text/event-stream', 'Cache-Control': 'no-store' });
    reply.raw.write(': watching\n\n');
    pages.add(reply.raw);
    request.raw.on('close', () => pages.delete(reply.raw));
  });

  // Watching a folder that does not exist would fail, and the first build may still be to come.
  mkdirSync(clientDir, { recursive: true });
  let timer: NodeJS.Timeout | undefined;
  const watcher = watch(clientDir, { recursive: true }, () => {
    clearTimeout(timer);
    // Each change restarts the 300 milliseconds, so a build that writes many files causes one
    // reload.
    timer = setTimeout(() => pages.forEach((page) => page.write('data: changed\n\n')), 300);
  });
  return () => {
    clearTimeout(timer);
    watcher.close();
  };
}
