// Packs the built scripts once more. The builder gives whatever two pages share a file of its own, however small,
// so that a page would ask for some twenty; here the small ones that many pages need become one.
import { readFileSync, rmSync, writeFileSync } from 'node:fs';
import { basename, join } from 'node:path';
import { rolldown } from 'rolldown';
import { minify } from 'terser';

const SMALL_BYTES = 2000;
const MANY_PAGES = 4;
/** Has browsers compile a whole file while it loads, beside the page, instead of bit by bit when it runs. */
const COMPILE_HINT = '//# allFunctionsCalledOnLoad';

/** Tells of each script which source `import()` gets from it, and all the files that this takes, the largest first. */
export async function repack(folder, { outputs }) {
  const built = Object.keys(outputs).filter((file) => /^(main|chunk)-.*\.js$/.test(file));
  const main = built.find((file) => file.startsWith('main-'));
  const common = findCommon(built, outputs);

  const bundle = await rolldown({
    input: join(folder, main),
    preserveEntrySignatures: 'allow-extension',
    checks: { bundlerTimings: false },
    plugins: [
      { name: 'preload-imports', renderChunk: preloadImports },
      { name: 'shrink-main', renderChunk: shrinkMain },
    ],
  });
  const { output } = await bundle.generate({
    minify: true,
    comments: false,
    hashCharacters: 'base36',
    entryFileNames: 'main-[hash].js',
    chunkFileNames: 'chunk-[hash].js',
    postBanner: ({ isEntry }) => (isEntry ? COMPILE_HINT : ''),
    codeSplitting: {
      includeDependenciesRecursively: false,
      groups: [{ name: 'common', test: (path) => common.has(basename(path)) }],
    },
  });
  await bundle.close();

  for (const file of built) rmSync(join(folder, file));
  for (const { fileName, code } of output) writeFileSync(join(folder, fileName), code);
  const index = join(folder, 'index.html');
  const { fileName: newMain } = output.find(({ isEntry }) => isEntry);
  writeFileSync(index, readFileSync(index, 'utf8').replace(main, newMain));

  const packed = Object.fromEntries(output.map((chunk) => [chunk.fileName, chunk]));
  return output.map(({ fileName, facadeModuleId }) => ({
    source: outputs[basename(facadeModuleId ?? '')]?.entryPoint,
    files: withImports(fileName, (file) => packed[file].imports).sort(
      (a, b) => packed[b].code.length - packed[a].code.length,
    ),
  }));
}

/** Beside each `import()` asks for all that its file imports: a browser would learn of that when the file has come. */
function preloadImports(code, { fileName }, _options, { chunks }) {
  const getFiles = (entry) => withImports(entry, (file) => chunks[file].imports);
  const present = getFiles(fileName);
  return code.replace(/\bimport\(["`]\.\/(chunk-[^"`]+)["`]\)/g, (call, target) => {
    const files = getFiles(target).filter((file) => !present.includes(file));
    return files.length > 1 ? `(globalThis.preloadChunks?.(${JSON.stringify(files)}), ${call})` : call;
  });
}

/** A slower minifier finds another hundredth. That is worth its seconds for the one file that every start waits for. */
async function shrinkMain(code, { isEntry }) {
  return isEntry ? (await minify(code, { module: true, compress: { passes: 2 } })).code : null;
}

/** Only those that bring nothing large with them. */
function findCommon(built, outputs) {
  const getFiles = (entry) =>
    withImports(entry, (file) =>
      outputs[file].imports.filter(({ kind }) => kind === 'import-statement').map(({ path }) => path),
    );
  const pages = built.filter((file) => outputs[file].entryPoint?.endsWith('.module.ts')).map(getFiles);
  return new Set(
    built.filter(
      (file) =>
        pages.filter((files) => files.includes(file)).length >= MANY_PAGES &&
        getFiles(file).every((needed) => outputs[needed].bytes < SMALL_BYTES),
    ),
  );
}

function withImports(entry, getImports) {
  const files = new Set([entry]);
  for (const file of files)
    for (const path of getImports(file)) if (path.startsWith('chunk-')) files.add(path);
  return [...files];
}
