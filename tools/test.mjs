// npm test                        everything, up to the first step that fails
// npm test -- e2e/agenda.spec.ts  the build and these browser tests; takes all options of Playwright
import { mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { provideChromium } from './chromium.mjs';
import { commandFile, prepare, run } from './prepare.mjs';

// Has to come before the steps are defined, as `commandFile` looks into the installed packages. On
// too old a Node.js the whole script runs again on a newer one, and this process exits with that
// one's code.
await prepare();

const browserTestArgs = process.argv.slice(2);
// Each run has reports and a build of its own, so that neither `npm start` nor another run gets in its way.
const folder = mkdtempSync(join(tmpdir(), 'client-tests-'));
const inFolder = (name) => join(folder, name);

const build = {
  title: 'Production build',
  args: ['tools/build.mjs', '--progress=false', `--output-path=${inFolder('client')}`],
};
/**
 * Runs after `build`, whose output folder has the served client in `browser`; `CLIENT_DIR` names
 * that place.
 */
const browserTests = {
  title: 'Browser tests',
  needs: provideChromium,
  args: [commandFile('playwright'), 'test', '--reporter=dot,json', ...browserTestArgs],
  env: { CLIENT_DIR: inFolder('client/browser'), PLAYWRIGHT_JSON_OUTPUT_FILE: inFolder('browser.json') },
  // A flaky test failed first and passed when retried, so it counts as passed: 40 expected, 2
  // flaky and 1 unexpected give 42 passed, 1 failed.
  count() {
    const { expected, flaky, unexpected } = JSON.parse(readFileSync(inFolder('browser.json'), 'utf8')).stats;
    return { passed: expected + flaky, failed: unexpected };
  },
};
const checks = [
  {
    title: 'Format',
    args: [
      commandFile('prettier'),
      '--check',
      '--log-level=warn',
      '--cache',
      '--cache-strategy=content',
      '.',
    ],
  },
  {
    title: 'Lint',
    args: [
      commandFile('eslint'),
      '--max-warnings=0',
      '--cache',
      '--cache-location=node_modules/.cache/eslint/',
      '.',
    ],
  },
  { title: 'Translations', args: ['tools/texts.mjs'] },
  { title: 'Types outside the client', args: [commandFile('tsc'), '-p', 'tsconfig.node.json'] },
  {
    title: 'Unit tests',
    args: [
      commandFile('ng'),
      'test',
      '--no-watch',
      '--progress=false',
      '--reporters=dot',
      '--reporters=json',
      `--output-file=${inFolder('unit.json')}`,
    ],
    count() {
      const { numPassedTests, numFailedTests } = JSON.parse(readFileSync(inFolder('unit.json'), 'utf8'));
      return { passed: numPassedTests, failed: numFailedTests };
    },
  },
  {
    title: 'Local platform tests',
    args: [
      '--test',
      '--test-reporter=dot',
      '--test-reporter-destination=stdout',
      '--test-reporter=tap',
      `--test-reporter-destination=${inFolder('platform.tap')}`,
      'local-platform/**/*.spec.ts',
    ],
    // Reads the totals that end the TAP report: `# pass 12`, `# fail 1` and `# cancelled 2` give
    // 12 passed, 3 failed. A total that isn't found counts as 0.
    count() {
      const tap = readFileSync(inFolder('platform.tap'), 'utf8');
      const total = (name) => Number(tap.match(new RegExp(`^# ${name} (\\d+)$`, 'm'))?.[1] ?? 0);
      return { passed: total('pass'), failed: total('fail') + total('cancelled') };
    },
  },
];

/**
 * `runStep` adds to this and `runSteps` to `summary`, so both must be initialised before
 * `runSteps()` is called.
 */
const sum = { passed: 0, failed: 0 };
const summary = [];
/**
 * Any argument, even a mere option, leaves out the checks.
 */
const steps = browserTestArgs.length ? [build, browserTests] : [...checks, build, browserTests];
const succeeded = await runSteps();
// Only now, as the browser tests use the build in it and the counts are read from its reports.
rmSync(folder, { recursive: true });
console.log(`\n${summary.join('\n')}\n\n${sum.passed} passed, ${sum.failed} failed`);
process.exit(succeeded ? 0 : 1);

async function runSteps() {
  for (const step of steps) {
    console.log(`\n— ${step.title}`);
    const start = performance.now();
    const { ok, note } = await runStep(step);
    const seconds = ((performance.now() - start) / 1000).toFixed(1);
    summary.push(`${ok ? '✓' : '✗'} ${step.title.padEnd(26)}${seconds.padStart(7)} s  ${note}`.trimEnd());
    // The failed step is in the summary already; those after it don't run and don't appear there.
    if (!ok) return false;
  }
  return true;
}

/**
 * A step without `count` is judged by its exit code alone. One with it must also have run at least
 * one test and had none fail, so exit code 0 with no tests counted still fails. The counts are
 * read after a failing exit code too, so that the summary tells how many tests failed.
 */
async function runStep({ needs, args, env, count }) {
  if (needs && !needs()) return { ok: false, note: '' };
  const { code } = await run(process.execPath, args, { env: { ...process.env, ...env } }).ended;
  if (!count) return { ok: code === 0, note: '' };
  const { passed, failed } = countOrNone(count);
  sum.passed += passed;
  sum.failed += failed;
  const ran = passed + failed > 0;
  return {
    ok: code === 0 && failed === 0 && ran,
    note: ran ? `${passed} passed, ${failed} failed` : 'no test ran',
  };
}

/** A runner that broke down leaves no report. */
function countOrNone(count) {
  // A missing or unreadable report gives zeros, which `runStep` takes for a failure, noted as "no
  // test ran".
  try {
    return count();
  } catch {
    return { passed: 0, failed: 0 };
  }
}
