import { packageColors } from '../../../src/base/theme/packageColors.ts';
import { gold, green, neutral, orange, teal } from '../../../src/base/theme/colors.ts';
import { deliveryOffers, offers } from './offers.ts';
import { makers } from './brands.ts';
import { shelves, getProductBySku, allProducts } from './catalogue.ts';
import type { Shelf, Product } from './ware.ts';
import { packGradients, getLogoPath, drawPack } from './packs.ts';

/** `fit` says how it fills a frame of other proportions; otherwise it is shown whole. */
const svg = (width: number, height: number, content: string, fit = 'xMidYMid meet') =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" preserveAspectRatio="${fit}">${packGradients}${content}</svg>`;

const grounds = [green.medium, gold._50, teal._50, orange._50];

/** "11111", or "11111.ar": the same pack, and what it is for. */
export function productPicture(name: string) {
  const [sku = '', language] = name.split('.');
  const ware = getProductBySku(sku);
  if (!ware || !language) return ware && svg(200, 200, drawPack(ware));
  const words = ware.purpose[language === 'ar' ? 'ar' : 'en'];
  const middle = words.indexOf(' ', words.length / 2);
  const lines = words.length > 28 && middle > 0 ? [words.slice(0, middle), words.slice(middle + 1)] : [words];
  const size = Math.min(12, 340 / Math.max(...lines.map(({ length }) => length)));
  const text = lines
    .map(
      (line, place) =>
        `<text x="100" y="${156 + place * 17}" text-anchor="middle" font-family="sans-serif" font-size="${size.toFixed(1)}" fill="${neutral.black}">${line}</text>`,
    )
    .join('');
  const ground = grounds[Number(ware.shelf.id) % grounds.length]!;
  return svg(
    200,
    200,
    `<path fill="${ground}" d="M0 0h200v200H0z"/><g transform="translate(40 8) scale(.6)">${drawPack(ware)}</g>${text}`,
  );
}

const isOn = (ware: Product, shelf: Shelf): boolean => {
  for (let place: Shelf | undefined = ware.shelf; place; place = place.parent)
    if (place === shelf) return true;
  return false;
};

/** Some packs beside each other, each of another kind where that can be. */
function group(among: Product[], count: number, width: number, x: number, y: number, size: number) {
  const kinds = new Map(among.map(ware => [ware.form + ware.maker.id, ware]));
  return [...kinds.values()]
    .slice(0, count)
    .map((ware, place) => {
      const step = width / count;
      return `<g transform="translate(${x + step * place} ${y}) scale(${size / 200})">${drawPack(ware)}</g>`;
    })
    .join('');
}

/** What stands on a shelf. */
export function shelfPicture(id: string) {
  const shelf = shelves.find(known => known.id === id);
  if (!shelf) return undefined;
  const here = allProducts.filter(ware => isOn(ware, shelf));
  const ground = grounds[Number(id) % grounds.length]!;
  return svg(200, 200, `<path fill="${ground}" d="M0 0h200v200H0z"/>${group(here, 2, 120, 0, 42, 125)}`);
}

/** The mark and the name of a maker. */
export function makerPicture(id: string) {
  const maker = makers.find(known => known.id === id);
  if (!maker) return undefined;
  const [main, print] = packageColors[maker.color];
  const ink = maker.color === 'pearl' || maker.color === 'mint' ? print : main;
  const size = Math.min(30, 170 / (maker.name.en.length * 0.58));
  return svg(
    200,
    120,
    `<path fill="${neutral.white}" d="M0 0h200v120H0z"/><path transform="translate(80 18) scale(2)" d="${getLogoPath(maker)}" fill="${ink}"/>
    <text x="100" y="94" text-anchor="middle" font-family="sans-serif" font-weight="700" font-size="${size.toFixed(1)}" fill="${ink}">${maker.name.en}</text>`,
  );
}

const told = new Map(Object.entries({ ...offers, ...deliveryOffers }));

/** "sun.ar": an offer with its words, for places that write none over it. */
export function offerPicture(name: string) {
  const [key = '', language] = name.split('.');
  const offer = told.get(key);
  if (!offer) return undefined;
  const { title, text, isIncluded, color } = offer;
  const isArabic = language === 'ar';
  const [main, print] = packageColors[color];
  const words = isArabic ? 'ar' : 'en';
  // A banner may be less wide than the picture.
  const edge = isArabic ? 748 : 80;
  // Arabic letters are wider, and the packs begin beside them.
  const [largest, room] = isArabic ? [30, 560] : [40, 680];
  const line = (y: number, size: number, content: string, weight: number) =>
    `<text x="${edge}" y="${y}" direction="${isArabic ? 'rtl' : 'ltr'}" font-family="sans-serif" font-weight="${weight}" font-size="${size}" fill="${print}">${content}</text>`;
  return svg(
    828,
    360,
    `<path fill="${main}" d="M0 0h828v360H0z"/><circle cx="${isArabic ? 190 : 638}" cy="190" r="200" fill="${print}" opacity=".18"/>
    ${group(allProducts.filter(isIncluded), 3, 300, isArabic ? 60 : 438, 130, 130)}${line(150, Math.min(largest, room / title[words].length), title[words], 700)}${line(205, 28, text[words], 400)}`,
    // The words stand far enough from the edges.
    'xMidYMid slice',
  );
}

/** The ground for the words of a coupon, with packs at the end of its lines in this language. */
export const couponPicture = (language: string) =>
  svg(
    600,
    180,
    `<path fill="${green.medium}" d="M0 0h600v180H0z"/>${group(allProducts.filter(offers.basics.isIncluded), 2, 170, language === 'ar' ? 20 : 420, 45, 100)}`,
  );
