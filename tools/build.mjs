// Builds the client for production: node tools/build.mjs [options of ng build]
import { createHash } from 'node:crypto';
import { readdirSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs';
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
await runOrExit('ng', 'build', `--define=TEXTS_HASH="${textsHash}"`, '--stats-json', ...args);
const { repack } = await import('./repack.mjs');
const { writeHeadStart } = await import('./head-start.mjs');
const stats = JSON.parse(readFileSync(join(output, 'browser-stats.json'), 'utf8'));
const scripts = await repack(folder, stats);
moveStylesToTheEnd();
await writeHeadStart(folder, scripts, textsHash);
serveLicences();
await listFilesForServiceWorker(scripts);

/** Part of each dictionary's address, so that no cache hands an old one to a new client. */
function hashTexts() {
  const texts = 'public/assets/i18n';
  const hash = createHash('sha256');
  for (const name of readdirSync(texts).sort()) hash.update(readFileSync(join(texts, name)));
  return hash.digest('hex').slice(0, 8);
}

/** The splash screen has its own styles, and shows without waiting for those of the client. */
function moveStylesToTheEnd() {
  const index = join(folder, 'index.html');
  const html = readFileSync(index, 'utf8');
  const [link] = html.match(/<link rel="stylesheet"[^>]*>/);
  writeFileSync(
    index,
    html.replace(link, '').replace('<script src="main-', (script) => link + script),
  );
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

/**
 * It stores the client ahead, but for what few people need: the player, the editor and their like are large, and
 * stored when they are first used.
 */
async function listFilesForServiceWorker(scripts) {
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
