import { existsSync } from 'node:fs';
import { readFile } from 'node:fs/promises';
import { join } from 'node:path';
import type signs from 'lucide-static/tags.json';
import {
  forest,
  gold,
  green,
  neutral,
  orange,
  petrol,
  red,
  teal,
  wine,
} from '../../../src/base/theme/colors.ts';

/**
 * For each tint the colours of the background, the icon, and texts, which have to be darker than icons to be
 * readable.
 */
const tints = {
  green: [green.medium, green._700, forest],
  gold: [gold._50, gold._900, gold.dark],
  teal: [teal._50, teal._700, petrol],
  peach: [orange._50, wine, wine],
  forest: [forest, neutral.white, neutral.white],
} as const;
export type Tint = keyof typeof tints;

/** The name of an icon in the icon set. A `TileName` is a picture with this icon on a background of its tint. */
export type IconName = keyof typeof signs;
export type TileName = `${IconName}.${Tint}`;

/** The colours of texts that the app writes over a picture of this tint. */
export const getBannerColors = (tint: Tint) => ({
  backgroundColor: tints[tint][0],
  textColor: tints[tint][2],
});

const getFilePath = (icon: string) => join(process.cwd(), 'node_modules/lucide-static/icons', `${icon}.svg`);

/**
 * Checks the name of an icon that comes from a table in a string. The gateway doesn't start if the name is misspelt.
 */
export function toIconName(cell = '') {
  if (!existsSync(getFilePath(cell))) throw new Error(`There is no sign "${cell}".`);
  return cell as IconName;
}
export function toTileName(cell = '') {
  const [icon, tint = ''] = cell.split('.');
  if (!(tint in tints)) throw new Error(`There is no tint for "${cell}".`);
  return `${toIconName(icon)}.${tint as Tint}` as const;
}

/** The lines of an icon, in a square of 24. */
async function readIcon(icon: string) {
  const text = await readFile(getFilePath(icon), 'utf8').catch(() => '');
  return text.replace(/^[\s\S]*?<svg[\s\S]*?>|<\/svg>\s*$/g, '');
}

const strokeStyle = (colour: string, width: number) =>
  `fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"`;

/** "stethoscope.green" is an icon on a background of its tint. With ".rounded", the picture has rounded corners. */
export async function tilePicture(name: string) {
  const [icon = '', tint = '', form] = name.split('.');
  const tintColours = tints[tint as Tint];
  const iconLines = /^[a-z\d-]+$/.test(icon) && tintColours && (await readIcon(icon));
  if (!iconLines) return undefined;
  const [background, colour] = tintColours;
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="${form === 'square' ? '15 0 90 90' : '0 0 120 90'}" preserveAspectRatio="xMidYMid slice">
    ${form === 'rounded' ? `<rect x="15" width="90" height="90" rx="9" fill="${background}"/>` : `<path fill="${background}" d="M-60-60h240v210H-60z"/>`}<circle cx="60" cy="45" r="30" fill="${neutral.white}" opacity="${tint === 'forest' ? 0.15 : 0.75}"/>
    <g transform="translate(42 27) scale(1.5)" ${strokeStyle(colour, 1.6)}>${iconLines}</g></svg>`;
}

/** Grey marks what can't be selected. The other colours show how good a reading is. */
const iconColours: Record<string, string | undefined> = {
  grey: neutral._300,
  gold: gold.dark,
  red: red._700,
};

/** An icon without a background, such as "apple" or "apple.grey". */
export async function iconPicture(name: string) {
  const [icon = '', colourName = ''] = name.split('.');
  const iconLines = /^[a-z\d-]+$/.test(icon) && (await readIcon(icon));
  if (!iconLines) return undefined;
  const colour = iconColours[colourName] ?? green._700;
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24" ${strokeStyle(colour, 1.6)}>${iconLines}</svg>`;
}

/** A square picture with an icon and a title. */
export async function posterPicture({ icon, title }: { icon: string; title: string }) {
  const [background, colour, textColour] = tints.teal;
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 185 169">
    <path fill="${background}" d="M0 0h185v169H0z"/><circle cx="92" cy="66" r="44" fill="${neutral.white}" opacity=".75"/>
    <g transform="translate(65 39) scale(2.25)" ${strokeStyle(colour, 1.6)}>${await readIcon(icon)}</g>
    <text x="92" y="142" text-anchor="middle" font-family="sans-serif" font-size="15" font-weight="700" fill="${textColour}">${title}</text></svg>`;
}

/**
 * The picture of a banner. Its icon is at the end of the lines in this language, because the app writes texts over
 * the picture. Banners for bookings are taller.
 */
export async function bannerPicture(
  { icon, tint }: { icon: string; tint: Tint },
  isArabic: boolean,
  isTall: boolean,
) {
  const [background, colour] = tints[tint];
  const centre = isArabic ? 150 : 678;
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="${isTall ? '0 -25 828 410' : '0 0 828 360'}" preserveAspectRatio="xM${isArabic ? 'in' : 'ax'}YMid slice">
    <path fill="${background}" d="M0-25h828v410H0z"/>
    <circle cx="${centre}" cy="180" r="210" fill="${colour}" opacity=".08"/><circle cx="${centre}" cy="180" r="130" fill="${colour}" opacity=".1"/>
    <g transform="translate(${centre - 78} 102) scale(6.5)" ${strokeStyle(colour, 1.3)}>${await readIcon(icon)}</g></svg>`;
}
