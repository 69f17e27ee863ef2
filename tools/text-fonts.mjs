// Writes the text font for screens that are fine enough to need no hints: all its weights in one file, the letters
// that every page has apart from the other Latin ones. Run it after an update of the font: node tools/text-fonts.mjs
import { readFile, writeFile } from 'node:fs/promises';
import subsetFont from 'subset-font';

const FONT = 'node_modules/@fontsource-variable/roboto';

/** As `$basic` in src/theme/_fonts.scss. */
const BASIC = 'U+0000-00A0,U+00B7,U+2000-206F';

const { latin } = JSON.parse(await readFile(`${FONT}/unicode.json`, 'utf8'));
const font = await readFile(`${FONT}/files/roboto-latin-wght-normal.woff2`);
const basic = getCharacters(BASIC);
await writeFont('basic', basic);
await writeFont('latin', getCharacters(latin).difference(basic));

function getCharacters(ranges) {
  const characters = new Set();
  for (const range of ranges.replaceAll('U+', '').split(',')) {
    const [first, last = first] = range.split('-').map((code) => Number.parseInt(code, 16));
    for (let code = first; code <= last; code++) characters.add(String.fromCodePoint(code));
  }
  return characters;
}

async function writeFont(name, characters) {
  const small = await subsetFont(font, [...characters].join(''), {
    targetFormat: 'woff2',
    noHinting: true,
    keepFeatures: ['ccmp', 'kern', 'liga', 'locl', 'mark', 'mkmk', 'tnum'],
    variationAxes: { wght: { min: 400, max: 700 } },
  });
  await writeFile(`src/theme/unhinted/roboto-${name}.woff2`, small);
  console.log(`${name}: ${Math.round(small.length / 1000)} kB`);
}
