// Runs a command of the installed packages, or a script, on a Node.js that it accepts: node tools/run.mjs ng build
import { commandFile, prepare, run } from './prepare.mjs';

await prepare();
const [name, ...args] = process.argv.slice(2);
const file = name.endsWith('.mjs') ? name : commandFile(name);
process.exit((await run(process.execPath, [file, ...args]).ended).code);
