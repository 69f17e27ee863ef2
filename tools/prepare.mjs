import { spawn, spawnSync } from 'node:child_process';
import { existsSync, readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { delimiter, dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';

export const root = dirname(dirname(fileURLToPath(import.meta.url)));

/**
 * Sees to it that the calling script runs on a Node.js that the build accepts and finds the packages in place.
 * What is written in this file, and in the scripts up to this call, has to run on Node.js 20.
 */
export async function prepare() {
  process.chdir(root);
  const [major, minor] = process.versions.node.split('.').map(Number);
  if (major < 24 || (major === 24 && minor < 15)) process.exit(await runAgainOnNewerNode());
  if (packagesAreOutdated()) {
    console.log('Installing the packages …');
    const { status } = spawnSync('npm', ['ci', '--no-audit', '--no-fund', '--loglevel=error'], {
      stdio: 'inherit',
      shell: process.platform === 'win32',
    });
    if (status !== 0) process.exit(status ?? 1);
  }
}

async function runAgainOnNewerNode() {
  const { stdout, status } = spawnSync(
    'npx',
    ['--yes', '--package=node@24', '--', 'node', '--print', 'process.execPath'],
    { encoding: 'utf8', stdio: ['inherit', 'pipe', 'inherit'], shell: process.platform === 'win32' },
  );
  const node = stdout?.trim().split('\n').at(-1);
  if (status !== 0 || !node) {
    console.error(`Node.js 24 is needed, this is ${process.version}, and npx could not fetch a newer one.`);
    return 1;
  }
  // Everything started from here on has to find the newer one first.
  const PATH = [dirname(node), process.env.PATH].join(delimiter);
  const { code } = await run(node, process.argv.slice(1), { env: { ...process.env, PATH } }).ended;
  return code;
}

/** Only optional ones may be missing: npm leaves out what is for other machines. */
function packagesAreOutdated() {
  const installedList = join('node_modules', '.package-lock.json');
  if (!existsSync(installedList)) return true;
  const [{ '': _client, ...needed }, installed] = ['package-lock.json', installedList].map(
    (file) => JSON.parse(readFileSync(file, 'utf8')).packages,
  );
  return Object.entries(needed).some(([path, { integrity, optional }]) =>
    path in installed ? installed[path].integrity !== integrity : !optional,
  );
}

/** The file behind a command of an installed package, to be run by Node.js. */
export function commandFile(name) {
  const packages = {
    ng: '@angular/cli',
    'ngsw-config': '@angular/service-worker',
    playwright: '@playwright/test',
    tsc: 'typescript',
  };
  const manifest = createRequire(join(root, 'package.json')).resolve(
    `${packages[name] ?? name}/package.json`,
  );
  const { bin } = createRequire(manifest)('./package.json');
  return join(dirname(manifest), typeof bin === 'string' ? bin : bin[name]);
}

/** Starts a program and outlives it: being told to end, it passes that on and waits. */
export function run(file, args, options = {}) {
  const child = spawn(file, args, { stdio: 'inherit', ...options });
  // A terminal sends Ctrl-C to the child as well, so that is only waited for.
  const wait = () => {};
  const end = () => child.kill();
  process.on('SIGINT', wait).on('SIGTERM', end);
  // npm passes it on to its shell only, which leaves this process without a parent.
  const parent = process.ppid;
  const watch = setInterval(() => {
    if (process.env.npm_lifecycle_event && process.ppid !== parent) end();
  }, 500);
  const ended = new Promise((resolve, reject) => {
    child.once('error', reject);
    child.once('close', (code, signal) => resolve({ code: code ?? 1, signal }));
  }).finally(() => {
    clearInterval(watch);
    process.off('SIGINT', wait).off('SIGTERM', end);
  });
  return { child, ended };
}
