import { spawnSync } from 'node:child_process';
import { accessSync, constants } from 'node:fs';
import { delimiter, join } from 'node:path';

// The first is Debian's: it shows no window, and so takes a third less time.
const names = ['chromium-headless-shell', 'chromium', 'chromium-browser', 'google-chrome'];

/** The browser that the tests drive: the machine's own. */
export const findChromium = () => process.env.CHROMIUM_PATH || names.map(findProgram).find(Boolean);

/** Installs the quickest Chromium where that takes no password; says whether there is any now. */
export function provideChromium() {
  if (process.env.CHROMIUM_PATH || findProgram(names[0])) return true;
  if (process.getuid?.() === 0 && findProgram('apt-get')) {
    console.log('Installing Chromium …');
    apt('update', '--quiet');
    // Not every release has the first.
    if (!install(names[0]) && !findChromium()) install('chromium');
  }
  if (findChromium()) return true;
  console.error(
    `The browser tests need Chromium. Install it so that one of ${names.join(', ')} is on the PATH, ` +
      'or set CHROMIUM_PATH to the program.',
  );
  return false;
}

const install = (name) => apt('install', '--yes', '--no-install-recommends', name, 'fonts-liberation');

function apt(...args) {
  const env = { ...process.env, DEBIAN_FRONTEND: 'noninteractive' };
  return spawnSync('apt-get', args, { stdio: ['ignore', 'ignore', 'inherit'], env }).status === 0;
}

function findProgram(name) {
  const folders = (process.env.PATH ?? '').split(delimiter);
  return folders.map((folder) => join(folder, name)).find(isExecutable);
}

function isExecutable(file) {
  try {
    accessSync(file, constants.X_OK);
    return true;
  } catch {
    return false;
  }
}
