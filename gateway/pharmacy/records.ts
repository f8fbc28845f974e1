import type { VisitorCall } from '../doors.ts';
import type { Words } from '../refusals.ts';
import type { Maker } from '../seed/pharmacy/brands.ts';
import { shelves, wares } from '../seed/pharmacy/catalogue.ts';
import { offers, type OfferName } from '../seed/pharmacy/offers.ts';
import type { Shelf, Ware } from '../seed/pharmacy/ware.ts';
import { promiseOf } from './arrivals.ts';
import { cents } from './money.ts';
import { stockOf } from './stock.ts';
import { isExpress, isFlash, zonesOf } from './zones.ts';

export const currencyOf = ({ country }: Pick<VisitorCall, 'country'>) => (country === 'SA' ? 'SAR' : 'AED');

/** Taxes are higher in Saudi Arabia. */
export function listPrice({ country, state }: VisitorCall, { sku, price }: Ware) {
  const now = state.wareChanges[sku]?.price ?? price;
  return country === 'SA' ? Math.round(now * 2.2) / 2 : now;
}

export const priceOf = (call: VisitorCall, ware: Ware) =>
  cents(listPrice(call, ware) * (1 - ware.reduction / 100));

export const pathTo = (shelf: Shelf): Shelf[] => [...(shelf.parent ? pathTo(shelf.parent) : []), shelf];

/** The key of a shelf, such as "/1/11/". It begins with the keys of the shelves above it. */
export const keyOf = ({ id, parent }: Shelf): string => `${parent ? keyOf(parent) : '/'}${id}/`;

export const titleOf = ({ maker, title, size, power }: Ware): Words => ({
  en: [`${maker.name.en} ${title.en}`, size?.en, power].filter(Boolean).join(', '),
  ar: [`${maker.name.ar} ${title.ar}`, size?.ar, power].filter(Boolean).join('، '),
});

/** A bar code: three digits for the market, the product's number, and a check digit. */
export function barCodeOf({ sku, digits: number = sku }: Ware) {
  const digits = `629${number.padStart(9, '0')}`;
  const sum = [...digits].reduce((total, digit, place) => total + Number(digit) * (place % 2 ? 3 : 1), 0);
  return `${digits}${(10 - (sum % 10)) % 10}`;
}

export const pictureAt = ({ url }: VisitorCall, folder: string, name: string) =>
  `${url.origin}/static/${folder}/${name}.svg`;

const tiersOf = (call: VisitorCall, ware: Ware) =>
  [
    { quantity: 2, discountPercentage: 10 },
    { quantity: 3, discountPercentage: 15 },
  ].map(tier => {
    const single = priceOf(call, ware);
    // Rounded for one first, as in the cart: otherwise its total would differ.
    const price = cents(cents(single * (1 - tier.discountPercentage / 100)) * tier.quantity);
    return { ...tier, price, amountSaved: cents(single * tier.quantity - price) };
  });

/** As a line of its own begins. */
const begun = (text: string) => text.charAt(0).toUpperCase() + text.slice(1);

const badges = {
  best: { en: 'Best seller', ar: 'الأكثر مبيعًا' },
  new: { en: 'New', ar: 'جديد' },
};

/** What a payment brings: a point for ten dirhams. Saudi Arabia has no points programme. */
export const pointsFor = ({ country }: Pick<VisitorCall, 'country'>, amount: number) =>
  country === 'AE' ? Math.floor(amount / 10) : 0;

/** A drawing is the same for all sizes of a thing, and for all powers of a lens. */
const drawnAs = new Map(wares.toReversed().map(({ line, sku }) => [line, sku]));

/** What has been in other hands can’t be sold again: medicines, lenses and what a baby needs. */
export const isTakenBack = ({ shelf, needsPrescription }: Ware) =>
  !needsPrescription && !['1', '5', '6'].includes(shelf.id[0]!);

/** A product as every list has it. What the cart's own unpaid order holds counts as in stock for that cart. */
export function productItem(call: VisitorCall, ware: Ware, cartId?: string) {
  const { say } = call;
  const { sku, maker, reduction, supply, collections } = ware;
  const path = pathTo(ware.shelf).map(({ id, name }) => ({ id, name: say(name) }));
  const availableStock = stockOf(call, ware, cartId);
  const isThere = availableStock > 0;
  const express = isThere && isExpress(call, ware);
  const flash = isThere && isFlash(call, ware);
  const badge = collections.includes('new') ? badges.new : collections.includes('best') && badges.best;
  const price = priceOf(call, ware);
  const picture = pictureAt(call, 'products', drawnAs.get(ware.line) ?? sku);
  return {
    sku,
    productId: ware.digits ?? sku,
    name: say(titleOf(ware)),
    price: listPrice(call, ware),
    specialPrice: reduction ? price : undefined,
    currency: currencyOf(call),
    small_image: picture,
    customAttribute: [{ attributeCode: 'small_image', value: picture }],
    brandDetails: { brandId: maker.id, brandName: say(maker.name) },
    categoryPathDetail: path,
    categoryDetails: path.map(({ name }) => ({ categoryName: name, isCategoryHierarchy: true })),
    availableStock,
    inStock: isThere,
    outOfStock: !isThere,
    lowStock: supply === 'low' || (isThere && availableStock < 5),
    notifyMe: !isThere,
    express,
    express_bool: express,
    isFlash: flash,
    // Who doesn't say where it goes hears nothing of when it comes: it would be later than it is.
    deliverByV2:
      isThere && zonesOf(call).length
        ? begun(say(promiseOf(call, flash ? 'FLASH' : express ? 'EXPRESS' : 'STANDARD')))
        : undefined,
    isRxProduct: ware.needsPrescription,
    isBundled: ware.isBundled,
    /** The options are chosen on the product's page. */
    showViewDetails: !!ware.powers,
    isOpticalProduct: !!(ware.powers ?? ware.power),
    loyaltyPoints: pointsFor(call, price),
    badgeDetails: {
      offerBadge: reduction || undefined,
      velmoBadge: badge ? [{ content: say(badge) }] : [],
    },
    tierPrices: ware.isBundled ? tiersOf(call, ware) : undefined,
    packSize: ware.size && say(ware.size),
  };
}

/** The name by which the website's addresses know it. */
export const urlKeyOf = (ware: Ware) =>
  `${titleOf(ware)
    .en.toLowerCase()
    .replace(/[^a-z\d]+/g, '-')
    .replace(/-$/, '')}`;

export const brandItem = (call: VisitorCall, { id, name }: Maker) => ({
  id,
  title: call.say(name),
  brandName: call.say(name),
  image: pictureAt(call, 'brands', id),
  appNavigationURL: `onevelmo://online-pharmacy/brand/${id}`,
});

export const shelfItem = (call: VisitorCall, { id, name, level, parent }: Shelf) => ({
  id,
  name: call.say(name),
  level,
  parentId: parent?.id ?? '0',
  image: pictureAt(call, 'shelves', id),
  appNavigationURL: `onevelmo://online-pharmacy/c/${id}`,
});

/** A shelf with those below it, `depth` levels in all. */
export const shelfTree = (call: VisitorCall, shelf: Shelf, depth: number): object => ({
  ...shelfItem(call, shelf),
  subCategories: depth > 1 ? shelf.below.map(below => shelfTree(call, below, depth - 1)) : undefined,
});

const makersOn = (shelf: Shelf) => [
  ...new Set(wares.filter(ware => keyOf(ware.shelf).startsWith(keyOf(shelf))).map(({ maker }) => maker)),
];

/** A shelf in the form of the catalogue's own service. */
export const catalogueNode = (call: VisitorCall, shelf: Shelf, position: number): object => {
  const { id, name, level, image, appNavigationURL } = shelfItem(call, shelf);
  return {
    id,
    name,
    slug: shelf.name.en.toLowerCase().replaceAll(' ', '-'),
    level,
    position,
    assets: [{ asset: { source: image } }],
    customFields: {
      appNavigationURL,
      featuredBrands: makersOn(shelf)
        .filter(({ isPromoted }) => isPromoted)
        .map(maker => brandItem(call, maker))
        .map(brand => ({
          id: brand.id,
          name: brand.title,
          assets: [{ source: brand.image }],
          customFields: { appNavigationUrl: brand.appNavigationURL, promoted: true },
        })),
    },
    children: shelf.below.map((below, place) => catalogueNode(call, below, place + 1)),
  };
};

export const topShelves = () => shelves.filter(({ parent }) => !parent);

export function offerItem(call: VisitorCall, id: OfferName) {
  const { title, text, link } = offers[id];
  const picture = pictureAt(call, 'offers', `${id}.${call.say({ en: 'en', ar: 'ar' })}`);
  const address = `onevelmo://online-pharmacy${link}`;
  return {
    id,
    // Screen readers say the name, so it has the words of the picture.
    name: `${call.say(title)}: ${call.say(text)}`,
    mobile: picture,
    redirectionUrl: address,
    appImage: picture,
    ctaAppDeepLink: address,
    ctaWebLink: '',
    priority: Object.keys(offers).indexOf(id) + 1,
    bannerName: title.en,
    bannerId: Object.keys(offers).indexOf(id) + 1,
  };
}
