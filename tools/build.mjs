// Builds the client for production: node tools/build.mjs [options of ng build]
import { createHash } from 'node:crypto';
import { mkdirSync, readdirSync, readFileSync, renameSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { join, relative } from 'node:path';
import { parseArgs } from 'node:util';
import { commandFile, prepare, run } from './prepare.mjs';

await prepare();

const args = process.argv.slice(2);
const { values } = parseArgs({
  args,
  options: { 'output-path': { type: 'string', default: 'dist/client' } },
  strict: false,
});
const output = values['output-path'];
const folder = relative('.', join(output, 'browser'));

const LICENCES = '3rdpartylicenses.txt';
const FONTS = ['@fontsource/roboto', 'material-icons'];
const LARGE_BYTES = 100_000;

const textsHash = hashTexts();
await runOrExit(
  'ng',
  'build',
  `--define=TEXTS_HASH="${textsHash}"`,
  '--stats-json',
  ...args.map(nameSourceMaps),
);
const stats = JSON.parse(readFileSync(join(output, 'browser-stats.json'), 'utf8'));
const { packScripts } = await import('./pack-scripts.mjs');
const { bundleHeadStart } = await import('./head-start.mjs');
const scripts = await packScripts(folder, stats);
writeIndex(await bundleHeadStart(scripts, textsHash));
serveLicences();
putSourceMapsAside();
await listFilesForServiceWorker();

/** The builder's own `--source-map` would have what is served point to the maps. */
function nameSourceMaps(arg) {
  return arg === '--source-map' ? '--configuration=production,source-maps' : arg;
}

/** Part of each dictionary's address, so that no cache hands an old one to a new client. */
function hashTexts() {
  const texts = 'public/assets/i18n';
  const hash = createHash('sha256');
  for (const name of readdirSync(texts).sort()) hash.update(readFileSync(join(texts, name)));
  return hash.digest('hex').slice(0, 8);
}

/** The first requests leave before the bundle comes, and the splash screen shows before the client's styles do. */
function writeIndex(headStart) {
  const find = (files, prefix) => files.find((file) => file.startsWith(prefix));
  const built = Object.keys(stats.outputs);
  const styles = `<link rel="stylesheet" href="${find(built, 'styles-')}">`;
  const index = join(folder, 'index.html');
  let html = readFileSync(index, 'utf8');
  html = replaceOnce(html, find(built, 'main-'), find(readdirSync(folder), 'main-'));
  html = replaceOnce(html, '<style>', `<script>${headStart}</script><style>`);
  html = replaceOnce(html, styles, '');
  html = replaceOnce(html, '</body>', `${styles}</body>`);
  writeFileSync(index, html);
}

/** A new version of the builder may write its files in another way, which must not go unnoticed. */
function replaceOnce(text, part, replacement) {
  const parts = text.split(part);
  if (parts.length !== 2) throw new Error(`The built index.html should have this once: ${part}`);
  return parts.join(replacement);
}

/** The builder collects those of the scripts, and leaves them beside the folder that is served. */
function serveLicences() {
  const ofFonts = FONTS.map((name) => {
    const text = readFileSync(join('node_modules', name, 'LICENSE'), 'utf8');
    return `Package: ${name}\n\n${text.trim()}\n\n${'-'.repeat(80)}\n`;
  });
  const file = join(output, LICENCES);
  writeFileSync(join(folder, LICENCES), readFileSync(file, 'utf8') + ofFonts.join(''));
  rmSync(file);
}

/** They hold the sources, and are for the crash reports only. */
function putSourceMapsAside() {
  const aside = join(output, 'source-maps');
  rmSync(aside, { recursive: true, force: true });
  const maps = readdirSync(folder).filter((name) => name.endsWith('.map'));
  if (maps.length) mkdirSync(aside);
  for (const name of maps) renameSync(join(folder, name), join(aside, name));
}

/**
 * It stores the client ahead, but for what few people need: the player, the editor and their like are large, and
 * stored when they are first used.
 */
async function listFilesForServiceWorker() {
  const pages = scripts.filter(({ source }) => source?.endsWith('.module.ts')).flatMap(({ files }) => files);
  const large = readdirSync(folder).filter(
    (name) =>
      name.startsWith('chunk-') && !pages.includes(name) && statSync(join(folder, name)).size > LARGE_BYTES,
  );
  const config = JSON.parse(readFileSync('ngsw-config.json', 'utf8'));
  config.assetGroups[0].resources.files.push(...large.map((name) => `!/${name}`));
  const file = relative('.', join(output, 'ngsw-config.json'));
  writeFileSync(file, JSON.stringify(config));
  await runOrExit('ngsw-config', folder, file);
}

async function runOrExit(name, ...args) {
  const { code } = await run(process.execPath, [commandFile(name), ...args]).ended;
  if (code !== 0) process.exit(code);
}
