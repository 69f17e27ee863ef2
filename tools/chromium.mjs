import { spawnSync } from 'node:child_process';
import { accessSync, constants } from 'node:fs';
import { delimiter, join } from 'node:path';

const names = ['chromium', 'chromium-browser', 'google-chrome'];

/** The browser that the tests drive: the machine's own. */
export function findChromium() {
  if (process.env.CHROMIUM_PATH) return process.env.CHROMIUM_PATH;
  const folders = (process.env.PATH ?? '').split(delimiter);
  return names.flatMap((name) => folders.map((folder) => join(folder, name))).find(isExecutable);
}

/** Installs Chromium where that takes no password; says whether there is one now. */
export function provideChromium() {
  if (findChromium()) return true;
  if (process.getuid?.() === 0 && spawnSync('apt-get', ['--version']).status === 0) {
    console.log('Installing Chromium …');
    const options = {
      stdio: ['ignore', 'ignore', 'inherit'],
      env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' },
    };
    spawnSync('apt-get', ['update', '--quiet'], options);
    spawnSync(
      'apt-get',
      ['install', '--yes', '--no-install-recommends', 'chromium', 'fonts-liberation'],
      options,
    );
    if (findChromium()) return true;
  }
  console.error(
    `The browser tests need Chromium. Install it so that one of ${names.join(', ')} is on the PATH, ` +
      'or set CHROMIUM_PATH to the program.',
  );
  return false;
}

function isExecutable(file) {
  try {
    accessSync(file, constants.X_OK);
    return true;
  } catch {
    return false;
  }
}
