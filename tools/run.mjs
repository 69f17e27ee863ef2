// Runs a command of the installed packages, on a Node.js that it accepts: node tools/run.mjs ng build
import { commandFile, prepare, run } from './prepare.mjs';

await prepare();
const [name, ...args] = process.argv.slice(2);
process.exit((await run(process.execPath, [commandFile(name), ...args]).ended).code);
