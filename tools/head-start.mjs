// Writes the script that makes the first requests into a built index.html, and tells it which files a page needs.
import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { build } from 'esbuild';

const ROUTES = 'src/app/app.routes.ts';

export async function writeHeadStart(folder, scripts, textsHash) {
  const pages = await findPages(scripts);
  const chunks = [...new Set(Object.values(pages).flat())];
  const places = Object.entries(pages).map(([page, files]) => [page, files.map((f) => chunks.indexOf(f))]);
  const { outputFiles } = await build({
    entryPoints: ['src/app/core/startup/head-start/head-start.ts'],
    bundle: true,
    minify: true,
    write: false,
    target: 'es2022',
    define: {
      CHUNKS: JSON.stringify(chunks.map((file) => file.replace(/^chunk-|\.js$/g, ''))),
      PAGE_CHUNKS: JSON.stringify(Object.fromEntries(places)),
      TEXTS_HASH: JSON.stringify(textsHash),
    },
  });

  const index = join(folder, 'index.html');
  const script = `<script>${outputFiles[0].text.trim()}</script>`;
  writeFileSync(
    index,
    readFileSync(index, 'utf8').replace('<style', (style) => script + style),
  );
}

/** The pages that a visit begins with, by their segment of the address: every module's, and the login. */
async function findPages(scripts) {
  const paths = await import('../src/app/core/routing/route-paths.ts');
  const routes = readFileSync(ROUTES, 'utf8').matchAll(
    /path: (ModuleTypePath|RoutePath(?=\.login))\.(\w+),(?:(?!path:).)*?import\('@(.+?)'\)/gs,
  );
  return Object.fromEntries(
    [...routes].map(([, group, name, source]) => {
      const entry = scripts.find((script) => script.source === `src/app/${source}.ts`);
      if (!entry) throw new Error(`The build has no file for ${source} of ${ROUTES}.`);
      return [paths[group][name], entry.files];
    }),
  );
}
