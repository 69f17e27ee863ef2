// Writes the text font's Latin files without their hints, for screens that are fine enough to need none.
// Run it after an update of the font: node tools/unhinted-fonts.mjs
import { readFile, writeFile } from 'node:fs/promises';
import subsetFont from 'subset-font';

const FONT = 'node_modules/@fontsource/roboto';

const { latin } = JSON.parse(await readFile(`${FONT}/unicode.json`, 'utf8'));
let characters = '';
for (const range of latin.replaceAll('U+', '').split(',')) {
  const [first, last = first] = range.split('-').map((code) => Number.parseInt(code, 16));
  for (let code = first; code <= last; code++) characters += String.fromCodePoint(code);
}

for (const weight of [400, 500, 700]) {
  const font = await readFile(`${FONT}/files/roboto-latin-${weight}-normal.woff2`);
  const small = await subsetFont(font, characters, { targetFormat: 'woff2', noHinting: true });
  await writeFile(`src/theme/unhinted/roboto-latin-${weight}.woff2`, small);
}
