// Builds the client again at every change and serves it, with the local platform, on http://localhost:4200 or PORT.
import { createInterface } from 'node:readline';
import { commandFile, prepare, run } from './prepare.mjs';

await prepare();

console.log('Building the client …');
// The bundler's reports go to standard output and are left out; its errors and warnings don't.
const build = run(
  process.execPath,
  [commandFile('ng'), 'build', '--watch', '--configuration=development', '--progress=false'],
  { stdio: ['ignore', 'pipe', 'inherit'] },
);
let platform;
for await (const line of createInterface({ input: build.child.stdout })) {
  if (!line.startsWith('Output location:')) continue;
  if (platform) {
    console.log(`${new Date().toLocaleTimeString()}  Built, open pages reload.`);
  } else {
    platform = run(process.execPath, ['local-platform/main.ts']);
    platform.ended.then(() => build.child.kill());
  }
}
// The build only ends when it is told to, or when it cannot go on.
platform?.child.kill();
const ends = await Promise.all([build.ended, platform?.ended]);
process.exit(ends.every((end) => !end || end.signal || end.code === 130) ? 0 : 1);
