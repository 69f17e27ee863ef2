// Packs the built scripts once more. The builder gives whatever two pages share a file of its own, however small, so
// that a page would ask for some twenty. Here the small ones that many pages need become one.
import { existsSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { basename, join } from 'node:path';
import { rolldown } from 'rolldown';

const SMALL_BYTES = 2000;
const MANY_PAGES = 4;
/**
 * Has Chromium compile the whole start bundle beside the page while it loads, not bit by bit when it runs. Without it
 * the page's own thread works a fifth longer until the agenda shows.
 */
const COMPILE_HINT = '//# allFunctionsCalledOnLoad';

/** Tells of each script which source `import()` gets from it, and all the files that this takes beside the main one. */
export async function packScripts(folder, { outputs }) {
  const built = Object.keys(outputs).filter((file) => /^(main|chunk|rolldown-runtime)-.*\.js$/.test(file));
  const getImports = (file) =>
    outputs[file].imports.filter(({ kind }) => kind === 'import-statement').map(({ path }) => path);
  const bringsNothingLarge = (file) =>
    withImports(file, getImports).every((needed) => outputs[needed].bytes < SMALL_BYTES);

  const main = join(folder, built.find(isMain));
  const hasSourceMaps = existsSync(`${main}.map`);
  const bundle = await rolldown({
    input: main,
    plugins: hasSourceMaps && [{ name: 'source-maps', load: readWithSourceMap }],
    preserveEntrySignatures: 'allow-extension',
  });
  const { output } = await bundle.generate({
    minify: true,
    sourcemap: hasSourceMaps && 'hidden',
    comments: false,
    // Its other alphabet has hyphens.
    hashCharacters: 'base36',
    entryFileNames: 'main-[hash].js',
    chunkFileNames: 'chunk-[hash].js',
    postBanner: ({ isEntry }) => (isEntry ? COMPILE_HINT : ''),
    codeSplitting: {
      groups: [
        { name: 'main', tags: ['$initial'] },
        { name: 'common', minShareCount: MANY_PAGES, test: (path) => bringsNothingLarge(basename(path)) },
      ],
    },
  });
  await bundle.close();
  for (const file of built) {
    rmSync(join(folder, file));
    rmSync(join(folder, `${file}.map`), { force: true });
  }
  for (const { fileName, code, source } of output) writeFileSync(join(folder, fileName), code ?? source);

  const chunks = output.filter(({ type }) => type === 'chunk');
  const packed = new Map(chunks.map((chunk) => [chunk.fileName, chunk]));
  return chunks.map(({ fileName, facadeModuleId }) => ({
    source: outputs[basename(facadeModuleId ?? '')]?.entryPoint,
    files: withImports(fileName, (file) => packed.get(file).imports),
  }));
}

/** Files that only pass on what others export have no map. */
function readWithSourceMap(file) {
  const map = `${file}.map`;
  return { code: readFileSync(file, 'utf8'), map: existsSync(map) ? readFileSync(map, 'utf8') : null };
}

const isMain = (file) => file.startsWith('main-');

function withImports(entry, getImports) {
  const files = new Set([entry]);
  for (const file of files) for (const path of getImports(file)) if (!isMain(path)) files.add(path);
  return [...files];
}
