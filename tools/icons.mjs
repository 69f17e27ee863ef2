// Packs the client's own icons into small fonts, those of the first screen apart from the rest; all others come from
// the whole icon fonts, when one is shown. Run it after using another icon: npm run icons
import { glob, readFile, writeFile } from 'node:fs/promises';
import subsetFont from 'subset-font';

/** What organisers like to give their menu entries. */
const MENU_ICONS = `assignment business campaign card_giftcard chat chat_bubble contact_page contacts dashboard
  description dynamic_feed emoji_events event event_note explore favorite feedback folder forum group groups
  handshake help home how_to_vote info link list live_tv local_library lunch_dining map menu_book newspaper notes
  ondemand_video people person photo_camera photo_library place play_circle poll public question_answer quiz
  restaurant schedule science share smart_display sports_esports star store storefront subscriptions support
  today video_library videocam view_agenda waving_hand wifi work workspace_premium`;

/** The first screen has few icons in outline: the toolbar's, the toasts', and those of a session's schedule button. */
const FIRST_OUTLINED = 'bookmark check favorite file_download info local_activity star style'.split(' ');

/** The frame without its menus, and the agenda's list. */
const FIRST_SCREEN = [
  'src/app/shell/{layout,toolbar}',
  'src/app/ui/{frame,time}',
  'src/app/people/person/person-icon',
  'src/app/agenda/{advanced-date-picker,agenda-card,agenda-module-page,chips,timezone-tabs}',
  'src/app/content/maps/location-chips',
  'src/app/core/notifications',
];

const codepoints = new Map(
  [
    ...(await readFile('node_modules/material-icons/css/_codepoints.scss', 'utf8')).matchAll(
      /"(\w+)": (\w+)/g,
    ),
  ].map(([, name, codepoint]) => [name, String.fromCodePoint(Number.parseInt(codepoint, 16))]),
);

const first = await findIcons(FIRST_SCREEN);
const rest = (await findIcons(['src/app'], MENU_ICONS.split(/\s+/))).filter((name) => !first.includes(name));
await writeFont('first', '', first);
await writeFont('packed', '', rest);
await writeFont('first', '-outlined', FIRST_OUTLINED);
await writeFont(
  'packed',
  '-outlined',
  [...first, ...rest].filter((name) => !FIRST_OUTLINED.includes(name)),
);
await writeFile(
  'src/app/ui/frame/icon/packed-icons.ts',
  `// The icons of the small fonts, written by tools/icons.mjs.
${declare('FIRST_ICONS', first)}
${declare('FIRST_OUTLINED_ICONS', FIRST_OUTLINED)}
${declare('PACKED_ICONS', rest)}`,
);

/** Every quoted word that names an icon. */
async function findIcons(folders, others = []) {
  const names = new Set(others);
  for await (const file of glob(folders.map((folder) => `${folder}/**/*.{ts,html}`))) {
    if (/\.spec\.ts$|packed-icons\.ts$/.test(file)) continue;
    for (const [, name] of (await readFile(file, 'utf8')).matchAll(/['"]([a-z][a-z0-9_]+)['"]/g))
      names.add(name);
  }
  return [...names].filter((name) => codepoints.has(name)).sort();
}

async function writeFont(fontName, style, icons) {
  // The font knows a glyph by its name, letter by letter, so it needs the letters too.
  const text = 'abcdefghijklmnopqrstuvwxyz0123456789_' + icons.map((name) => codepoints.get(name)).join('');
  const font = await readFile(`node_modules/material-icons/iconfont/material-icons${style}.woff2`);
  const small = await subsetFont(font, text, { targetFormat: 'woff2', noLayoutClosure: true });
  await writeFile(`src/theme/icons/${fontName}${style}.woff2`, small);
  console.log(`${fontName}${style}: ${icons.length} icons, ${Math.round(small.length / 1000)} kB`);
}

function declare(constant, icons) {
  const lines = icons.join(' ').match(/.{1,100}(?: |$)/g);
  return `export const ${constant}: ReadonlySet<string> = new Set(
  \`${lines.map((line) => line.trim()).join('\n')}\`.split(/\\s/),
);
`;
}
