// Bundles the script that makes the first requests, for index.html.
import { resolve } from 'node:path';
import { build } from 'esbuild';

export async function bundleHeadStart(scripts, textsHash) {
  const { outputFiles } = await build({
    entryPoints: ['src/app/head-start.ts'],
    bundle: true,
    minify: true,
    write: false,
    target: 'es2022',
    define: { TEXTS_HASH: JSON.stringify(textsHash) },
    plugins: [preloadImports(scripts)],
  });
  return outputFiles[0].text.trim();
}

/** What the script imports with `import()` it doesn't run: it has the browser fetch the client's files for that. */
const preloadImports = (scripts) => ({
  name: 'preload-imports',
  setup(build) {
    build.onResolve({ filter: /^@/ }, async ({ kind, path, resolveDir }) => {
      if (kind !== 'dynamic-import') return undefined;
      const source = await build.resolve(path, { kind: 'import-statement', resolveDir });
      return source.errors.length ? source : { path: source.path, namespace: 'preload' };
    });
    build.onLoad({ filter: /./, namespace: 'preload' }, ({ path }) => {
      const script = scripts.find(({ source }) => source && resolve(source) === path);
      return script
        ? { contents: preload(script.files) }
        : { errors: [{ text: `The build has no file for ${path}.` }] };
    });
  },
});

const preload = (files) => `for (const href of ${JSON.stringify(files)})
  document.head.append(Object.assign(document.createElement('link'), { rel: 'modulepreload', href }));`;
