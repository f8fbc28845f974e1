/*
 * Draws product packs as SVG text, without any image files. drawPack takes the brand's two
 * colours, splits the title and prepares two functions, one for a full label and one for the
 * brand's name alone; the drawing for the product's form then places one of them on its shapes.
 * The results are fragments, not whole pictures: the caller wraps them in an svg element and must
 * include packGradients there, because many shapes are filled from the gradient with the id
 * "round".
 */
import { neutral } from '../../../src/base/theme/colors.ts';
import { packageColors } from '../../../src/base/theme/packageColors.ts';
import type { Brand } from './brands.ts';
import type { Form, Product } from './product.ts';

const { black, white } = neutral;

/** The brands' logos, in a square of 20. */
const logos: Record<Brand['logo'], string> = {
  leaf: 'M3 17C2 8 8 2 18 2c0 10-5 15-12 14l-2 3-1-2Z',
  drop: 'M10 1c5 6 7 9 7 12a7 7 0 0 1-14 0c0-3 2-6 7-12Z',
  sun: 'M10 5a5 5 0 1 1 0 10 5 5 0 0 1 0-10ZM9 0h2v3H9ZM9 17h2v3H9ZM0 9h3v2H0ZM17 9h3v2h-3Z',
  star: 'm10 1 2.6 6 6.4.6-4.9 4.3 1.5 6.3L10 14.8l-5.6 3.4 1.5-6.3L1 7.6 7.4 7Z',
  wave: 'M0 7c4-5 6-5 10 0s6 5 10 0v5c-4 5-6 5-10 0S4 7 0 12Z',
  cross: 'M7 1h6v6h6v6h-6v6H7v-6H1V7h6Z',
  rings:
    'M7 4a6 6 0 1 1 0 12A6 6 0 0 1 7 4Zm0 2.5a3.5 3.5 0 1 0 0 7 3.5 3.5 0 0 0 0-7ZM13 4a6 6 0 0 1 0 12c2-2 2.5-4 2.5-6S15 6 13 4Z',
  heart: 'M10 18C3 13 1 9.5 1 6.5 1 2 7.5.5 10 5c2.5-4.5 9-3 9 1.5 0 3-2 6.5-9 11.5Z',
};

/**
 * `attributes` is put into the tag as it is, so it has to be complete SVG, such as a stroke with
 * its quotes. A radius of 0 gives sharp corners.
 */
const box = (
  x: number,
  y: number,
  width: number,
  height: number,
  radius: number,
  fill: string,
  attributes = '',
) =>
  `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${radius}" fill="${fill}" ${attributes}/>`;
const shape = (d: string, fill: string, attributes = '') => `<path d="${d}" fill="${fill}" ${attributes}/>`;

/** A rounded box with light from the left. */
const roundedBox = (x: number, y: number, width: number, height: number, corner: number, fill: string) =>
  box(x, y, width, height, corner, fill) + box(x, y, width, height, corner, 'url(#round)');

/**
 * The & has to be replaced first; otherwise the & of a new "&lt;" would be escaped again. Quotes
 * stay as they are, so this suits text between tags, not attribute values.
 */
const escapeHtml = (text: string) => text.replaceAll('&', '&amp;').replaceAll('<', '&lt;');

/** Centred text, as large as the width allows. */
function textLine(text: string, y: number, width: number, maxSize: number, fill: string, weight = 700) {
  // Counts each letter as 0.58 of the font size. On a width of 72, "Pellio Basics" with 13 letters
  // gets 72 / 7.54, about 9.5, while "Omvita" would get 20.7 and is held at a `maxSize` of 15. An
  // empty text divides by zero, which gives Infinity and so `maxSize`.
  const size = Math.min(maxSize, width / (text.length * 0.58));
  // The centre is fixed at x = 100, the middle of the square. A drawing whose surface lies
  // elsewhere has to move the text with a translated group.
  return `<text x="100" y="${y}" text-anchor="middle" font-family="sans-serif" font-weight="${weight}" font-size="${size.toFixed(1)}" fill="${fill}">${escapeHtml(text)}</text>`;
}

/** The colours and texts of a pack, for its drawing. */
interface Pack {
  /**
   * The first colour of the brand's pair, used for the body of most packs.
   */
  main: string;
  /**
   * The second colour of the pair, for caps, waves and other details, and for letters that stand
   * on `main`.
   */
  print: string;
  /** The logo, the brand and the product, from this height on. `isOnMain` says which colour the background has. */
  label: (y: number, width: number, isOnMain?: boolean) => string;
  /** The brand's name alone, for products without a pack. */
  name: (y: number) => string;
}

/**
 * The record needs a drawing for each Form, so a new form doesn't compile without one. SVG paints
 * in the order of the strings: bodies come first, then bands and waves, and the label last, or it
 * would be covered.
 */
const drawings: Record<Form, (pack: Pack) => string> = {
  // The top and the side are painted twice: in the main colour, then with a thin layer of white or
  // black, which gives light and shade for any brand. The front reaches from 36 to 152, so its
  // middle is 94 and the label moves 6 to the left.
  carton: ({ main, print, label }) =>
    shape('M36 62 50 50h116l-14 12Z', main) +
    shape('M36 62 50 50h116l-14 12Z', white, 'opacity=".35"') +
    shape('m152 62 14-12v94l-14 14Z', main) +
    shape('m152 62 14-12v94l-14 14Z', black, 'opacity=".22"') +
    box(36, 62, 116, 96, 0, main) +
    shape('M36 134c40-14 76 10 116-8v32H36Z', print) +
    `<g transform="translate(-6 0)">${label(70, 100, true)}</g>`,
  // The label stands on the white band, so it is called without `isOnMain`. The band ends at 152,
  // and the second title line has its baseline at 92 + 42 + 9 = 143.
  bottle: ({ main, print, label }) =>
    roundedBox(84, 44, 32, 22, 2, main) +
    roundedBox(78, 22, 44, 30, 5, print) +
    roundedBox(60, 60, 80, 116, 16, main) +
    box(60, 86, 80, 66, 0, white) +
    label(92, 72),
  // The body is drawn twice with the same path, first in its colour and then with the gradient
  // over it. Change both paths together, or the light no longer fits the shape.
  tube: ({ main, print, label }) =>
    shape('M56 26h88l-12 124H68Z', main) +
    shape('M56 26h88l-12 124H68Z', 'url(#round)') +
    box(54, 22, 92, 10, 2, print) +
    roundedBox(74, 148, 52, 28, 5, print) +
    label(48, 72, true),
  pouch: ({ main, print, label }) =>
    shape('M40 40c20 6 100 6 120 0-5 40-5 90 0 132-20-5-100-5-120 0 5-42 5-92 0-132Z', main) +
    shape('M40 40c20 6 100 6 120 0-5 40-5 90 0 132-20-5-100-5-120 0 5-42 5-92 0-132Z', 'url(#round)') +
    shape('M44 136c40-16 76 10 112-6 0 14 1 28 4 42-20-5-100-5-120 0 3-12 4-24 4-36Z', print) +
    label(58, 96, true),
  spray: ({ main, print, label }) =>
    box(78, 34, 40, 14, 5, print) +
    box(70, 37, 12, 6, 2, print) +
    roundedBox(88, 46, 24, 18, 2, print) +
    roundedBox(66, 62, 68, 114, 18, main) +
    label(86, 60, true),
  jar: ({ main, print, label }) =>
    roundedBox(54, 56, 92, 120, 14, main) +
    roundedBox(58, 28, 84, 32, 6, print) +
    box(54, 82, 92, 68, 0, white) +
    label(90, 84),
  // The lid comes after the body because they overlap between 92 and 100, and the lid has to hide
  // the body's upper edge.
  pot: ({ main, print, label }) =>
    roundedBox(36, 92, 128, 80, 18, main) + roundedBox(32, 66, 136, 34, 8, print) + label(108, 110, true),
  tub: ({ main, print, label }) =>
    roundedBox(44, 46, 112, 130, 12, main) +
    roundedBox(38, 24, 124, 28, 7, print) +
    shape('M44 142c40-14 74 8 112-6v28c0 8-5 12-12 12H56c-7 0-12-4-12-12Z', print) +
    label(66, 100, true),
  pump: ({ main, print, label }) =>
    shape('M96 24h24c4 0 6 3 6 6v6H88V30l-18 4v-6Z', print) +
    box(97, 36, 10, 22, 0, print) +
    roundedBox(84, 52, 34, 18, 4, print) +
    roundedBox(58, 68, 86, 108, 18, main) +
    label(88, 78, true),
  dropper: ({ main, print, label }) =>
    roundedBox(88, 20, 24, 40, 11, print) +
    roundedBox(80, 54, 40, 26, 4, print) +
    roundedBox(62, 78, 76, 98, 16, main) +
    box(62, 98, 76, 58, 0, white) +
    label(102, 70),
  // The body is white with an outline in the main colour, passed through `attributes`, and the
  // filling is painted over it from 104 down.
  feeder: ({ main, print, label }) =>
    shape('M90 42c0-18 20-18 20 0 2 6 12 8 14 18H76c2-10 12-12 14-18Z', print) +
    roundedBox(68, 56, 64, 20, 6, main) +
    box(64, 74, 72, 102, 22, white, `stroke="${main}" stroke-width="2.5"`) +
    shape('M66 104h68v50c0 14-8 21-20 21H86c-12 0-20-7-20-21Z', print) +
    shape('M122 92h10v2h-10ZM126 104h6v2h-6ZM122 116h10v2h-10Z', main) +
    label(116, 56),
  // Too thin for a label, so only the brand's name appears. It is outside the rotated group and
  // therefore stays level below the brush.
  brush: ({ main, print, name }) =>
    `<g transform="rotate(-38 100 88)">${roundedBox(18, 70, 140, 13, 6, main)}${box(34, 73, 50, 7, 3, print)}` +
    `${box(128, 52, 5, 19, 1, print)}${box(134, 52, 5, 19, 1, main)}${box(140, 52, 5, 19, 1, print)}${box(146, 52, 5, 19, 1, main)}</g>` +
    name(160),
  // The group moves everything down by 32, so the device ends at 174, just above the middle of the
  // shadow. The name is inside the group: its 131 becomes 163.
  monitor: ({ main, print, name }) =>
    `<g transform="translate(0 32)">${box(34, 34, 132, 108, 20, print)}${box(34, 34, 132, 108, 20, 'url(#round)')}` +
    box(48, 48, 76, 66, 8, main) +
    shape('M60 84h12l6-16 10 30 7-18 4 4h14v4H98l-3-2-7 18-10-28-3 10H60Z', white) +
    `<circle cx="145" cy="68" r="11" fill="${main}"/><circle cx="145" cy="98" r="7" fill="${white}"/>${name(131)}</g>`,
  // The reading turns with the thermometer, as it is inside the rotated group. textLine centres it
  // at 100, and the inner group moves it to 90, the middle of the display from 66 to 114.
  thermometer: ({ main, print, name }) =>
    `<g transform="rotate(-38 100 88)">${box(10, 74, 40, 8, 4, neutral._300)}${roundedBox(44, 62, 120, 32, 16, main)}${box(66, 68, 48, 20, 4, print)}` +
    `<g transform="translate(-10 0)">${textLine('36.6', 84, 44, 15, main)}</g><circle cx="138" cy="78" r="8" fill="${print}"/></g>` +
    name(160),
  brace: ({ main, print, label }) =>
    shape('M58 22h84c-6 40-2 50 2 76 3 24-2 50-8 78H66c-8-28-12-54-9-78 4-26 7-36 1-76Z', main) +
    shape('M58 22h84c-6 40-2 50 2 76 3 24-2 50-8 78H66c-8-28-12-54-9-78 4-26 7-36 1-76Z', 'url(#round)') +
    shape('M58 22h84l-2 14H60ZM64 164h74l-2 12H66Z', print) +
    `<ellipse cx="100" cy="98" rx="27" ry="32" fill="none" stroke="${print}" stroke-width="5"/>` +
    label(82, 40, true),
};

/** Splits a title into lines that fit on a pack. */
function splitTitle(title: string) {
  // Drops what follows the first comma and space, such as a flavour: "Whey protein, chocolate"
  // becomes "Whey protein".
  const [name = ''] = title.split(', ');
  const middle = name.length / 2;
  const gaps = [...name.matchAll(/ /g)].map(({ index }) => index);
  // Names under 15 letters fit on one line, and a name without a space can't be split. This also
  // ensures that the reduce below has at least one gap; on an empty list it would throw.
  if (name.length < 15 || !gaps.length) return [name];
  // Takes the space nearest to the middle, and the earlier one if two are equally near. "Vitamin
  // D3 1000 IU" has its middle at 9 and spaces at 7, 10 and 15, so it splits at 10 into "Vitamin
  // D3" and "1000 IU".
  const gap = gaps.reduce((best, index) =>
    Math.abs(index - middle) < Math.abs(best - middle) ? index : best,
  );
  return [name.slice(0, gap), name.slice(gap + 1)];
}

/** Draws a product's pack, in a square of 200. The pack stands at the bottom. */
export function drawPack({ brand, title, form }: Pick<Product, 'brand' | 'title' | 'form'>) {
  const [main, print] = packageColors[brand.color];
  // The pack carries the English title in every language; Arabic texts are added around it by the
  // pictures.
  const lines = splitTitle(title.en);
  const label: Pack['label'] = (y, width, isOnMain = false) => {
    // Off the main colour, letters usually take that colour. Pearl and mint are the exceptions and
    // use the second one. brandPicture makes the same exception by colour name, so keep the two in
    // step.
    const textColour = isOnMain
      ? print
      : main === packageColors.pearl[0] || main === packageColors.mint[0]
        ? print
        : main;
    // Lines are 9 apart and at most 8 high, so two of them don't run into each other.
    const titleLines = lines
      .map((line, index) => textLine(line, y + 42 + index * 9, width, 8, textColour, 400))
      .join('');
    // The logo's square of 20 shrinks to 16 and starts at 92, which centres it on 100. The brand
    // and the title follow at fixed distances below `y`.
    return (
      `<path transform="translate(92 ${y}) scale(.8)" d="${logos[brand.logo]}" fill="${textColour}"/>` +
      textLine(brand.name.en, y + 31, width, 15, textColour) +
      titleLines
    );
  };
  const name = (y: number) => textLine(brand.name.en, y, 80, 13, main);
  // The shadow comes first, so that the pack covers its upper part and seems to stand on it.
  return `<ellipse cx="100" cy="177" rx="62" ry="6" fill="${black}" opacity=".12"/>${drawings[form]({ main, print, label, name })}`;
}

/** The SVG gradients that the drawings of packs share. */
export const packGradients = `<defs><linearGradient id="round"><stop stop-color="${white}" stop-opacity=".05"/><stop offset=".2" stop-color="${white}" stop-opacity=".4"/><stop offset=".45" stop-color="${white}" stop-opacity="0"/><stop offset="1" stop-color="${black}" stop-opacity=".28"/></linearGradient></defs>`;

/**
 * For a logo without a pack. The path has no place, size or colour of its own; the caller adds
 * them.
 */
export const getLogoPath = ({ logo }: Brand) => logos[logo];
