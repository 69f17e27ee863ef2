// Checks the dictionaries in public/assets/i18n; with --fix it sorts them first, and gives each the keys it lacks.
// Their empty texts show in English until they are translated.
import { readFileSync, readdirSync, writeFileSync } from 'node:fs';
import { EnglishTranslations } from '../src/app/core/i18n/english-translations.ts';

const folder = new URL('../public/assets/i18n/', import.meta.url);
/** It holds only what differs from the English that lies below every language. */
const AMERICAN = 'en-us.json';
const fix = process.argv.includes('--fix');
const problems = [];

const sorted = (dictionary) =>
  JSON.stringify(
    Object.fromEntries(Object.entries(dictionary).sort(([a], [b]) => (a < b ? -1 : 1))),
    null,
    2,
  ) + '\n';
/**
 * Sorted, so a translation may put its placeholders in another order, but one used twice must
 * stand twice. "{{ name }} of {count}" gives "{count},{{name}}".
 */
const placeholders = (text) =>
  (text.match(/{{.*?}}|{\w+}/g) ?? [])
    .map((name) => name.replace(/\s/g, ''))
    .sort()
    .join();

/**
 * The keys go in before the comparison, so a file that was sorted but lacked a key is written
 * again too.
 */
function read(file, keys = []) {
  const text = readFileSync(new URL(file, folder), 'utf8');
  const dictionary = JSON.parse(text);
  if (fix) for (const key of keys) dictionary[key] ??= '';
  // JSON.parse keeps only the last of two equal keys, so a repeated key makes the text differ from
  // its sorted form.
  if (text !== sorted(dictionary)) {
    if (fix) writeFileSync(new URL(file, folder), sorted(dictionary));
    else
      problems.push(
        `${file}: not sorted with one key a line, or a key stands twice (npm run texts sorts it)`,
      );
  }
  return dictionary;
}

const english = read('en.json');
for (const [key, text] of Object.entries(english)) {
  if (!text.trim()) problems.push(`en.json: ${key} is empty`);
}
// Checked in one direction: a key that stands only in en.json is no problem here.
for (const [key, text] of Object.entries(EnglishTranslations)) {
  if (english[key] !== text) problems.push(`english-translations.ts: ${key} differs from en.json`);
}

let untranslated = 0;
for (const file of readdirSync(folder).filter((name) => name.endsWith('.json') && name !== 'en.json')) {
  // Without keys, nothing is added to the American file or reported as missing from it.
  const keys = file === AMERICAN ? [] : Object.keys(english);
  const dictionary = read(file, keys);
  for (const [key, text] of Object.entries(dictionary)) {
    // An empty text is passed over, as it would lack every placeholder of the English one; the
    // loop below counts it instead.
    if (!(key in english)) problems.push(`${file}: ${key} is not in en.json`);
    else if (text && placeholders(text) !== placeholders(english[key]))
      problems.push(`${file}: ${key} has other placeholders than in en.json`);
  }
  for (const key of keys) {
    if (!(key in dictionary)) problems.push(`${file}: ${key} is missing (npm run texts adds it)`);
    else if (!dictionary[key]) untranslated++;
  }
}

// With --fix the files are already written by now, even if other problems end the run with code 1.
if (problems.length) {
  console.error(problems.join('\n'));
  process.exit(1);
}
console.log(`${Object.keys(english).length} English texts, ${untranslated} translations to be written`);
