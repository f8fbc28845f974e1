import { gold, green, neutral, orange, teal } from '../../../src/base/theme/colors.ts';
import { packageColors } from '../../../src/base/theme/packageColors.ts';
import { brands } from './brands.ts';
import { categories, getProductBySku, allProducts } from './catalogue.ts';
import { deliveryOffers, offers } from './offers.ts';
import { packGradients, getLogoPath, drawPack } from './packs.ts';
import type { Category, Product } from './product.ts';

/** `fit` sets how the picture fills a frame with other proportions. By default, the whole picture is visible. */
const svg = (width: number, height: number, content: string, fit = 'xMidYMid meet') =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" preserveAspectRatio="${fit}">${packGradients}${content}</svg>`;

const backgrounds = [green.medium, gold._50, teal._50, orange._50];

/** "11111" is a product's pack. "11111.ar" also contains the product's purpose, in Arabic. */
export function productPicture(name: string) {
  const [sku = '', language] = name.split('.');
  const product = getProductBySku(sku);
  if (!product || !language) return product && svg(200, 200, drawPack(product));
  const purpose = product.purpose[language === 'ar' ? 'ar' : 'en'];
  const middle = purpose.indexOf(' ', purpose.length / 2);
  const lines =
    purpose.length > 28 && middle > 0 ? [purpose.slice(0, middle), purpose.slice(middle + 1)] : [purpose];
  const size = Math.min(12, 340 / Math.max(...lines.map(({ length }) => length)));
  const text = lines
    .map(
      (line, index) =>
        `<text x="100" y="${156 + index * 17}" text-anchor="middle" font-family="sans-serif" font-size="${size.toFixed(1)}" fill="${neutral.black}">${line}</text>`,
    )
    .join('');
  const background = backgrounds[Number(product.category.id) % backgrounds.length]!;
  return svg(
    200,
    200,
    `<path fill="${background}" d="M0 0h200v200H0z"/><g transform="translate(40 8) scale(.6)">${drawPack(product)}</g>${text}`,
  );
}

const isInCategory = (product: Product, category: Category): boolean => {
  for (let current: Category | undefined = product.category; current; current = current.parent)
    if (current === category) return true;
  return false;
};

/** Draws some packs next to each other, with different forms and brands if possible. */
function drawPacks(products: Product[], count: number, width: number, x: number, y: number, size: number) {
  const differentPacks = new Map(products.map(product => [product.form + product.brand.id, product]));
  return [...differentPacks.values()]
    .slice(0, count)
    .map((product, index) => {
      const step = width / count;
      return `<g transform="translate(${x + step * index} ${y}) scale(${size / 200})">${drawPack(product)}</g>`;
    })
    .join('');
}

/** The picture of a category, with some of its products. */
export function categoryPicture(id: string) {
  const category = categories.find(candidate => candidate.id === id);
  if (!category) return undefined;
  const categoryProducts = allProducts.filter(product => isInCategory(product, category));
  const background = backgrounds[Number(id) % backgrounds.length]!;
  return svg(
    200,
    200,
    `<path fill="${background}" d="M0 0h200v200H0z"/>${drawPacks(categoryProducts, 2, 120, 0, 42, 125)}`,
  );
}

/** The logo and the name of a brand. */
export function brandPicture(id: string) {
  const brand = brands.find(candidate => candidate.id === id);
  if (!brand) return undefined;
  const [main, print] = packageColors[brand.color];
  const textColour = brand.color === 'pearl' || brand.color === 'mint' ? print : main;
  const size = Math.min(30, 170 / (brand.name.en.length * 0.58));
  return svg(
    200,
    120,
    `<path fill="${neutral.white}" d="M0 0h200v120H0z"/><path transform="translate(80 18) scale(2)" d="${getLogoPath(brand)}" fill="${textColour}"/>
    <text x="100" y="94" text-anchor="middle" font-family="sans-serif" font-weight="700" font-size="${size.toFixed(1)}" fill="${textColour}">${brand.name.en}</text>`,
  );
}

const offersByName = new Map(Object.entries({ ...offers, ...deliveryOffers }));

/**
 * "sun.ar" is the picture of an offer with its Arabic texts, for places where the app doesn't write them over the
 * picture.
 */
export function offerPicture(name: string) {
  const [key = '', language] = name.split('.');
  const offer = offersByName.get(key);
  if (!offer) return undefined;
  const { title, text, isIncluded, color } = offer;
  const isArabic = language === 'ar';
  const [main, print] = packageColors[color];
  const textLanguage = isArabic ? 'ar' : 'en';
  // Some banners show only the middle of the picture: they are narrower, or much wider than high.
  const textStart = isArabic ? 708 : 120;
  // Arabic letters are wider, and the packs are next to them.
  const [maxSize, maxWidth] = isArabic ? [30, 560] : [40, 600];
  const line = (y: number, size: number, content: string, weight: number) =>
    `<text x="${textStart}" y="${y}" direction="${isArabic ? 'rtl' : 'ltr'}" font-family="sans-serif" font-weight="${weight}" font-size="${size}" fill="${print}">${content}</text>`;
  return svg(
    828,
    360,
    `<path fill="${main}" d="M0 0h828v360H0z"/><circle cx="${isArabic ? 223 : 605}" cy="180" r="200" fill="${print}" opacity=".18"/>
    ${drawPacks(allProducts.filter(isIncluded), 2, 190, isArabic ? 123 : 505, 128, 105)}${line(172, Math.min(maxSize, maxWidth / title[textLanguage].length), title[textLanguage], 700)}${line(212, 26, text[textLanguage], 400)}`,
    // The texts are far enough from the edges to stay visible.
    'xMidYMid slice',
  );
}

/** The background of a coupon. The pack is at the end of the lines in this language. */
export const couponPicture = (language: string) =>
  svg(
    352,
    90,
    `<path fill="${green.medium}" d="M0 0h352v90H0z"/>${drawPacks(allProducts.filter(offers.basics.isIncluded), 1, 0, language === 'ar' ? 6 : 296, 20, 50)}`,
  );
