/*
 * Draws placeholder pictures as SVG text and papers as PDF. A request picks a function from
 * drawings by kind and passes the name; most of them hash that name and use the number to choose
 * colours and shapes, so the same name gives the same picture without anything being stored.
 * Posters and papers share the layout from posterSheet: poster writes it out as SVG, and paper
 * hands three such sheets to pdfFile.
 */
import type { Readable } from 'node:stream';
import { floorPlans } from './floor-plans.ts';
import { escape } from './html.ts';
import { pdfFile, posterSheet } from './posters.ts';

const INKS = ['#01579b', '#00695c', '#6a1b9a', '#bf360c', '#283593', '#ad1457', '#33691e', '#5d4037'];
/**
 * As long as INKS and in the same order of hues, so one number picks an ink and the pale paper
 * that goes with it. Keep the two lists in step.
 */
const PAPERS = ['#cfe3f1', '#d0ebe4', '#e6d6ee', '#fbdccb', '#dadcf2', '#f6d5e1', '#dfeccd', '#eadfd9'];
const SKINS = ['#f6d3b8', '#e8b58f', '#c98e63', '#9c6440', '#6e432a'];
const HAIRS = ['#2b1d16', '#5b3a20', '#a5692c', '#d9b36a', '#8d8d8d', '#7c2d1a'];

/** A number that is always the same for the same text, to choose colours and shapes by. */
function hash(text: string): number {
  // An FNV-1a hash; Math.imul keeps the products within 32 bits.
  let number = 0x811c9dc5;
  for (const character of text) number = Math.imul(number ^ character.charCodeAt(0), 0x01000193);
  // Folds the high bits into the low ones, on which the choice by remainder depends most.
  number = Math.imul(number ^ (number >>> 16), 0x85ebca6b);
  // The last shift makes the number unsigned; a negative one would give a negative remainder and
  // so no list entry.
  return (number ^ (number >>> 13)) >>> 0;
}
/**
 * The number 21 with eight inks gives 21 % 8 = 5, the sixth colour. The list must not be empty.
 */
const choose = <T>(list: T[], number: number): T => list[number % list.length];

const svg = (width: number, height: number, content: string): string =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" width="${width}" height="${height}">${content}</svg>`;

/**
 * The content is escaped here, so callers pass plain text. The y is the baseline, and x the middle
 * of the text.
 */
const text = (x: number, y: number, size: number, colour: string, content: string): string =>
  `<text x="${x}" y="${y}" font-family="sans-serif" font-size="${size}" font-weight="600" fill="${colour}" text-anchor="middle">${escape(content)}</text>`;

function face(name: string): string {
  // The prefix gives a face other choices than a logo or booth of the same name.
  const number = hash(`face${name}`);
  // Each feature reads the number from a different bit on, so that skin, hair, cut and clothes
  // vary separately instead of always coming in the same sets.
  const skin = choose(SKINS, number >>> 3);
  const hair = choose(HAIRS, number >>> 6);
  const cut = choose(
    [
      'M52 92c-8-52 18-70 48-70s56 18 48 70c-6-22-14-34-22-38-20 8-44 8-54 0-8 6-14 18-20 38z',
      'M46 140c-12-80 14-118 54-118s66 38 54 118c-8 6-16 6-20 0 6-40 0-66-14-80-16 10-36 10-46 2-10 14-14 40-8 78-4 6-12 6-20 0z',
      'M56 78c2-40 22-54 44-54s42 14 44 54c-10-20-24-26-44-26s-34 6-44 26z',
    ],
    number >>> 9,
  );
  return svg(
    200,
    200,
    `<path fill="${choose(PAPERS, number)}" d="M0 0h200v200H0z"/>
    <path fill="${choose(INKS, number >>> 12)}" d="M24 200c4-40 34-54 76-54s72 14 76 54z"/>
    <path fill="${skin}" d="M84 124h32v30c-8 10-24 10-32 0z"/>
    <ellipse cx="100" cy="92" rx="42" ry="50" fill="${skin}"/>
    <path fill="${hair}" d="${cut}"/>
    <circle cx="84" cy="94" r="4"/><circle cx="116" cy="94" r="4"/>
    <path d="M86 116c8 8 20 8 28 0" fill="none" stroke="#000" stroke-width="3" stroke-linecap="round"/>`,
  );
}

function logo(name: string): string {
  const number = hash(name);
  const shape = choose(
    [
      '<circle cx="100" cy="100" r="84"/>',
      '<rect x="18" y="18" width="164" height="164" rx="36"/>',
      '<path d="M100 10l78 45v90l-78 45-78-45V55z"/>',
    ],
    number >>> 4,
  );
  // Splits at whatever is neither letter nor digit, in any script: "Harbour Summit" gives HS, a
  // single word gives one letter. Empty parts at the ends add nothing.
  const initials = name
    .split(/[^\p{L}\d]+/u)
    .map((word) => word.charAt(0).toUpperCase())
    .join('')
    .slice(0, 2);
  return svg(
    200,
    200,
    `<g fill="${choose(INKS, number)}">${shape}</g>${text(100, 126, 72, '#fff', initials)}`,
  );
}

function landscape(name: string, width: number, height: number, label: string): string {
  const number = hash(name);
  // Two curves, each half the width, run from the left edge to the right at the height `top`; the
  // path then closes along the bottom, so the area below the wave is filled.
  const wave = (top: number, lift: number) =>
    `M0 ${top}c${width / 4}-${lift} ${width / 4} ${lift} ${width / 2} 0s${width / 4} ${lift} ${width / 2} 0V${height}H0z`;
  return svg(
    width,
    height,
    `<path fill="${choose(PAPERS, number)}" d="M0 0h${width}v${height}H0z"/>
    <circle cx="${width * 0.8}" cy="${height * 0.3}" r="${height * 0.14}" fill="#fff"/>
    <path fill="${choose(INKS, number)}" opacity=".55" d="${wave(height * 0.62, height * 0.2)}"/>
    <path fill="${choose(INKS, number)}" d="${wave(height * 0.74, height * 0.14)}"/>
    ${text(width / 2, height * 0.5, height * 0.16, choose(INKS, number), label)}`,
  );
}

/**
 * Colours follow from the title, so a poster has the same ones in both formats.
 */
const sheet = (title: string, width: number, height: number) =>
  posterSheet(title, width, height, choose(INKS, hash(title)), choose(PAPERS, hash(title)));

function poster(title: string, width: number, height: number): string {
  const { boxes, lines } = sheet(title, width, height);
  // SVG paints in the order of the elements, so the boxes must come before the text that lies on
  // them.
  const shapes = [
    ...boxes.map(
      (box) => `<path fill="${box.colour}" d="M${box.x} ${box.y}h${box.width}v${box.height}H${box.x}z"/>`,
    ),
    ...lines.map(
      (line) =>
        `<text x="${line.x}" y="${line.y}" font-size="${line.size}" font-weight="${line.bold ? 700 : 400}" fill="${line.colour}">${escape(line.text)}</text>`,
    ),
  ];
  return svg(width, height, `<g font-family="Helvetica, Arial, sans-serif">${shapes.join('')}</g>`);
}

/** A PDF of three pages. */
export const paper = (title: string): Promise<Readable> =>
  pdfFile(
    [title, 'Appendix A: the sites', 'Appendix B: the instruments'].map((page) => sheet(page, 840, 1188)),
  );

/** Dark enough for white text. */
const dusk = (): string =>
  svg(
    350,
    226,
    `<linearGradient id="sky" x2=".5" y2="1"><stop stop-color="#14284b"/><stop offset="1" stop-color="#a8456b"/></linearGradient>
    <path fill="url(#sky)" d="M0 0h350v226H0z"/>
    <circle cx="175" cy="148" r="26" fill="#ffb37a"/>
    <path fill="#2b2350" d="M0 150c80-30 140 30 220 12s90-10 130 0v64H0z"/>
    <path fill="#171738" d="M0 196c90-30 150 16 230-6s90-6 120 0v36H0z"/>`,
  );

/**
 * Ink and papers use the same number and match; the figure's clothes read other bits, so they can
 * differ from the counter.
 */
function booth(name: string): string {
  const number = hash(name);
  const ink = choose(INKS, number);
  return svg(
    540,
    280,
    `<ellipse cx="270" cy="262" rx="260" ry="16" opacity=".12"/>
    <rect x="60" y="30" width="420" height="228" rx="8" fill="#fff"/>
    <rect x="44" y="14" width="452" height="58" rx="10" fill="${ink}"/>
    ${text(270, 53, 28, '#fff', name)}
    <rect x="88" y="96" width="170" height="104" rx="6" fill="${choose(PAPERS, number)}"/>
    <path d="M104 180l40-38 32 20 62-48" fill="none" stroke="${ink}" stroke-width="6" stroke-linecap="round"/>
    <circle cx="372" cy="124" r="20" fill="${choose(SKINS, number)}"/>
    <path d="M334 190c0-56 76-56 76 0z" fill="${choose(INKS, number >>> 5)}"/>
    <rect x="296" y="184" width="156" height="80" rx="8" fill="${ink}"/>
    <rect x="286" y="178" width="176" height="12" rx="6" fill="${choose(PAPERS, number)}"/>`,
  );
}

function floorPlan(name: string): string {
  // An unknown name gets the plan of the halls.
  const { width, height, rooms } = floorPlans[name] ?? floorPlans['halls'];
  const shapes = rooms.map(([label, colour, left, top, across, down]) => {
    // Finds the middle of the room, turning percent into units of the plan. North Hall has left 4
    // and across 42 on a width of 1200, so x is 25 * 12 = 300; y is 24 * 8 = 192, and its label
    // sits at 236.
    const [x, y] = [((left + across / 2) * width) / 100, ((top + down / 2) * height) / 100];
    return `<rect x="${left}%" y="${top}%" width="${across}%" height="${down}%" rx="12" fill="${colour}" stroke="#90a4ae" stroke-width="2"/>
      ${text(x, y + 44, 28, '#37474f', label)}`;
  });
  const walls = `<rect x="4" y="4" width="${width - 8}" height="${height - 8}" rx="24" fill="#fff" stroke="#546e7a" stroke-width="6"/>`;
  return svg(width, height, walls + shapes.join(''));
}

/** Pictures under `/media/<kind>/<name>.svg`, each drawn from its name alone. */
export const drawings: Record<string, (name: string) => string> = {
  faces: face,
  logos: logo,
  booths: booth,
  cards: dusk,
  plans: floorPlan,
  // Slicing lets a tile fill a frame of any shape; what is cut comes off the top and the sides,
  // and the bottom edge stays.
  tiles: (name) => landscape(name, 900, 600, '').replace('<svg', '<svg preserveAspectRatio="xMidYMax slice"'),
  banners: (name) => landscape(name, 800, 320, ''),
  photos: (name) => landscape(name, 800, 600, ''),
  scenes: (name) => landscape(name, 800, 450, ''),
  // The one landscape that shows its name.
  adverts: (name) => landscape(name, 800, 200, name),
  'wide-posters': (title) => poster(title, 1188, 840),
  'tall-posters': (title) => poster(title, 840, 1188),
  // Ignores the name; the picture always shows the same code.
  codes: () =>
    svg(
      240,
      240,
      `<path fill="#fff" d="M0 0h240v240H0z"/>${text(120, 110, 20, '#000', 'Every code is')}${text(120, 150, 34, '#000', '123456')}`,
    ),
};
