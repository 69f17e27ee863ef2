// Builds the client for production: node tools/build.mjs [options of ng build]
import { createHash } from 'node:crypto';
import { readdirSync, readFileSync } from 'node:fs';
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
const folder = relative('.', join(values['output-path'], 'browser'));

const textsHash = hashTexts();
await runOrExit('ng', 'build', `--define=TEXTS_HASH="${textsHash}"`, '--stats-json', ...args);
const { repack } = await import('./repack.mjs');
const { writeHeadStart } = await import('./head-start.mjs');
const stats = JSON.parse(readFileSync(join(values['output-path'], 'browser-stats.json'), 'utf8'));
await writeHeadStart(folder, await repack(folder, stats), textsHash);
// The service worker compares what it loads with the list that the build wrote.
await runOrExit('ngsw-config', folder, 'ngsw-config.json');

/** Part of each dictionary's address, so that no cache hands an old one to a new client. */
function hashTexts() {
  const texts = 'public/assets/i18n';
  const hash = createHash('sha256');
  for (const name of readdirSync(texts).sort()) hash.update(readFileSync(join(texts, name)));
  return hash.digest('hex').slice(0, 8);
}

async function runOrExit(name, ...args) {
  const { code } = await run(process.execPath, [commandFile(name), ...args]).ended;
  if (code !== 0) process.exit(code);
}
