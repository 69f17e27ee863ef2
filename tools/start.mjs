// Builds the client again at every change and serves it, with the local platform, on http://localhost:4200 or PORT.
import { createServer } from 'node:net';
import { createInterface } from 'node:readline';
import { commandFile, prepare, run } from './prepare.mjs';

await prepare();

const port = Number(process.env.PORT || 4200);
if (await isTaken(port)) {
  console.error(`Port ${port} is taken. Choose another: PORT=${port + 1} npm start`);
  process.exit(1);
}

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
process.exit(ends.every((end) => !end || end.signal || end.code > 128) ? 0 : 1);

function isTaken(port) {
  return new Promise((resolve) => {
    const server = createServer()
      .once('error', () => resolve(true))
      .listen(port, '127.0.0.1', () => server.close(() => resolve(false)));
  });
}
