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

/** The ground of a picture, the sign on it, and words, which have to be darker than a sign to be read. */
const tints = {
  green: [green.medium, green._700, forest],
  gold: [gold._50, gold._900, gold.dark],
  teal: [teal._50, teal._700, petrol],
  peach: [orange._50, wine, wine],
  forest: [forest, neutral.white, neutral.white],
} as const;
export type Tint = keyof typeof tints;

/** One of the icon set's signs by its present name, and a picture that shows it on a ground of its tint. */
export type IconName = keyof typeof signs;
export type TileName = `${IconName}.${Tint}`;

/** The colours in which the application writes over such a picture. */
export const getBannerColors = (tint: Tint) => ({ backgroundColor: tints[tint][0], textColor: tints[tint][2] });

const fileOf = (icon: string) => join(process.cwd(), 'node_modules/lucide-static/icons', `${icon}.svg`);

/** A sign, or a picture, in a table that is written as text: a misspelt one ends the gateway at its start. */
export function signIn(cell = '') {
  if (!existsSync(fileOf(cell))) throw new Error(`There is no sign "${cell}".`);
  return cell as IconName;
}
export function toTileName(cell = '') {
  const [icon, tint = ''] = cell.split('.');
  if (!(tint in tints)) throw new Error(`There is no tint for "${cell}".`);
  return `${signIn(icon)}.${tint as Tint}` as const;
}

/** The lines of one of the icon set's signs, in a square of 24. */
async function signOf(icon: string) {
  const text = await readFile(fileOf(icon), 'utf8').catch(() => '');
  return text.replace(/^[\s\S]*?<svg[\s\S]*?>|<\/svg>\s*$/g, '');
}

const lines = (colour: string, width: number) =>
  `fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"`;

/** "stethoscope.green": a sign on a ground of its tint. With ".rounded" the ground is a square with corners of its own. */
export async function tilePicture(name: string) {
  const [icon = '', tint = '', form] = name.split('.');
  const colours = tints[tint as Tint];
  const sign = /^[a-z\d-]+$/.test(icon) && colours && (await signOf(icon));
  if (!sign) return undefined;
  const [ground, colour] = colours;
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 120 90" preserveAspectRatio="xMidYMid slice">
    ${form === 'rounded' ? `<rect x="15" width="90" height="90" rx="9" fill="${ground}"/>` : `<path fill="${ground}" d="M-60-60h240v210H-60z"/>`}<circle cx="60" cy="45" r="30" fill="${neutral.white}" opacity="${tint === 'forest' ? 0.15 : 0.75}"/>
    <g transform="translate(42 27) scale(1.5)" ${lines(colour, 1.6)}>${sign}</g></svg>`;
}

/** Grey is what can't be chosen; the others say how good a reading is. */
const inks: Record<string, string | undefined> = { grey: neutral._300, gold: gold.dark, red: red._700 };

/** A sign alone: "apple", or "apple.grey". */
export async function iconPicture(name: string) {
  const [icon = '', ink = ''] = name.split('.');
  const sign = /^[a-z\d-]+$/.test(icon) && (await signOf(icon));
  if (!sign) return undefined;
  const colour = inks[ink] ?? green._700;
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24" ${lines(colour, 1.6)}>${sign}</svg>`;
}

/** A square picture that says by itself where it leads. */
export async function posterPicture({ icon, title }: { icon: string; title: string }) {
  const [ground, colour, words] = tints.teal;
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 185 169">
    <path fill="${ground}" d="M0 0h185v169H0z"/><circle cx="92" cy="66" r="44" fill="${neutral.white}" opacity=".75"/>
    <g transform="translate(65 39) scale(2.25)" ${lines(colour, 1.6)}>${await signOf(icon)}</g>
    <text x="92" y="142" text-anchor="middle" font-family="sans-serif" font-size="15" font-weight="700" fill="${words}">${title}</text></svg>`;
}

/** The picture of a banner: its sign, where lines end in this language. The application writes the words over it. */
export async function bannerPicture({ icon, tint }: { icon: string; tint: Tint }, isArabic: boolean) {
  const [ground, colour] = tints[tint];
  const centre = isArabic ? 150 : 678;
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 828 360" preserveAspectRatio="xM${isArabic ? 'in' : 'ax'}YMid slice">
    <path fill="${ground}" d="M0 0h828v360H0z"/>
    <circle cx="${centre}" cy="180" r="210" fill="${colour}" opacity=".08"/><circle cx="${centre}" cy="180" r="130" fill="${colour}" opacity=".1"/>
    <g transform="translate(${centre - 78} 102) scale(6.5)" ${lines(colour, 1.3)}>${await signOf(icon)}</g></svg>`;
}
