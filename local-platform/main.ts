/*
 * Starts the platform for work on the client, with pages that reload, then prints its apps and
 * logins and, as long as it runs, the e-mails it records.
 */
import { fileURLToPath } from 'node:url';
import { startLocalPlatform } from './index.ts';
import { PASSWORD } from './seed/accounts.ts';

const APPS = {
  demo: 'public, with every feature on',
  closed: 'only for people who have logged in, with terms to accept',
  secure: 'asks for a second factor; every code is 123456',
  keyday: 'public, behind the passcode OPEN',
  broken: 'its settings fail',
  preset24: 'public and small',
  other: 'entered from "More events" of demo',
};

/**
 * An empty PORT counts as 0, which takes a free port.
 */
const { url, data } = await startLocalPlatform({
  port: Number(process.env['PORT'] ?? 4200),
  clientDir: fileURLToPath(new URL('../dist/development/browser', import.meta.url)),
  liveReload: true,
});

console.log(`\nThe local platform runs at ${url}. Its event apps:\n`);
for (const [name, text] of Object.entries(APPS)) console.log(`  ${`${url}/${name}`.padEnd(32)} ${text}`);
console.log(`\nLog in with the password ${PASSWORD} as:\n`);
for (const { email } of data.accounts) console.log(`  ${email}`);

// Nobody reads this platform's e-mails, so their links are shown here.
const show = data.emails.push.bind(data.emails);
// Covers whatever is pushed from here on. The original was bound beforehand, so calling it does
// not come back here, and its result, the new length, is passed on.
data.emails.push = (...emails) => {
  for (const { to, subject, text, link } of emails)
    console.log(`\nE-mail to ${to}: ${subject}\n${link ?? text}`);
  return show(...emails);
};
