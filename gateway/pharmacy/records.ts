import type { VisitorCall } from '../doors.ts';
import type { Words } from '../refusals.ts';
import type { Maker } from '../seed/pharmacy/brands.ts';
import { shelves, wares, type Shelf, type Ware } from '../seed/pharmacy/catalogue.ts';
import { offers, type OfferName } from '../seed/pharmacy/offers.ts';

export const currencyOf = ({ country }: VisitorCall) => (country === 'SA' ? 'SAR' : 'AED');

const cents = (amount: number) => Math.round(amount * 100) / 100;

/** Taxes are higher in Saudi Arabia. */
const listPrice = ({ country }: VisitorCall, { price }: Ware) =>
  country === 'SA' ? Math.round(price * 2.2) / 2 : price;

export const priceOf = (call: VisitorCall, ware: Ware) =>
  cents(listPrice(call, ware) * (1 - ware.reduction / 100));

/** Zones in which the pharmacy's riders are out all day. */
const expressZones = ['DXB', 'SHJ', 'AUH', 'RUH', 'JED'];

/** A cart tells the zones as records, in its body or as text. */
function toldZones({ query, body }: VisitorCall): { zoneId?: string }[] | undefined {
  if (Array.isArray(body?.zones)) return body.zones;
  return query.zones?.startsWith('[') ? JSON.parse(query.zones) : undefined;
}

const zonesOf = (call: VisitorCall) =>
  toldZones(call)?.map(({ zoneId = '' }) => zoneId) ??
  (call.query.zone ?? call.header('x-zones') ?? '').split(',').filter(Boolean);

/** Large things come with the van. */
export const isExpress = (call: VisitorCall, { form }: Ware) =>
  !['tub', 'brace', 'monitor'].includes(form) && zonesOf(call).some(zone => expressZones.includes(zone));

/** How many there are: always the same number for the same thing. */
const stockOf = ({ sku, supply }: Ware) =>
  supply === 'out' ? 0 : supply === 'low' ? 2 + (Number(sku) % 3) : 12 + (Number(sku) % 40);

export const pathTo = (shelf: Shelf): Shelf[] => [...(shelf.parent ? pathTo(shelf.parent) : []), shelf];

/** "/1/11/": the key of a shelf stands in those of all that is on it. */
export const keyOf = (shelf: Shelf) =>
  `/${pathTo(shelf)
    .map(({ id }) => id)
    .join('/')}/`;

export const titleOf = ({ maker, title, size }: Ware): Words => ({
  en: [`${maker.name.en} ${title.en}`, size?.en].filter(Boolean).join(', '),
  ar: [`${maker.name.ar} ${title.ar}`, size?.ar].filter(Boolean).join('، '),
});

/** Three digits of the market, and a last one that proves the others. */
export function barCodeOf({ sku }: Ware) {
  const digits = `629${sku.padStart(9, '0')}`;
  const sum = [...digits].reduce((total, digit, place) => total + Number(digit) * (place % 2 ? 3 : 1), 0);
  return `${digits}${(10 - (sum % 10)) % 10}`;
}

const pictureAt = ({ url }: VisitorCall, folder: string, name: string) =>
  `${url.origin}/static/${folder}/${name}.svg`;

const tiersOf = (call: VisitorCall, ware: Ware) =>
  [
    { quantity: 2, discountPercentage: 10 },
    { quantity: 3, discountPercentage: 15 },
  ].map(tier => {
    const whole = priceOf(call, ware) * tier.quantity;
    const price = cents(whole * (1 - tier.discountPercentage / 100));
    return { ...tier, price, amountSaved: cents(whole - price) };
  });

const badges = {
  best: { en: 'Best seller', ar: 'الأكثر مبيعًا' },
  new: { en: 'New', ar: 'جديد' },
};

/** As it stands in every list. */
export function productItem(call: VisitorCall, ware: Ware) {
  const { say } = call;
  const { sku, maker, reduction, supply, collections } = ware;
  const path = pathTo(ware.shelf).map(({ id, name }) => ({ id, name: say(name) }));
  const isThere = supply !== 'out';
  const express = isThere && isExpress(call, ware);
  const badge = collections.includes('new') ? badges.new : collections.includes('best') && badges.best;
  return {
    sku,
    name: say(titleOf(ware)),
    price: listPrice(call, ware),
    specialPrice: reduction ? priceOf(call, ware) : undefined,
    currency: currencyOf(call),
    small_image: pictureAt(call, 'products', sku),
    brandDetails: { brandId: maker.id, brandName: say(maker.name) },
    categoryPathDetail: path,
    categoryDetails: path.map(({ name }) => ({ categoryName: name, isCategoryHierarchy: true })),
    availableStock: stockOf(ware),
    inStock: isThere,
    lowStock: supply === 'low',
    notifyMe: !isThere,
    express_bool: express,
    deliverByV2: !isThere
      ? undefined
      : say(express ? { en: 'Today', ar: 'اليوم' } : { en: 'Tomorrow', ar: 'غدًا' }),
    isRxRequired: ware.needsPrescription,
    badgeDetails: {
      offerBadge: reduction || undefined,
      velmoBadge: badge ? [{ content: say(badge) }] : [],
    },
    tierPrices: ware.isBundled ? tiersOf(call, ware) : undefined,
    packSize: ware.size && say(ware.size),
  };
}

const advice = {
  medicine: {
    en: 'Read the leaflet before the first use, and ask our pharmacists if anything is unclear.',
    ar: 'اقرأ النشرة قبل أول استخدام، واسأل صيادلتنا عن أي شيء غير واضح.',
  },
  other: {
    en: 'Keep it dry and away from the sun. Our pharmacists are glad to help you choose.',
    ar: 'يُحفظ في مكان جاف بعيدًا عن الشمس. ويسعد صيادلتنا بمساعدتك في الاختيار.',
  },
};

/** On its own page: with its text, its pictures and its other sizes. */
export function productDetails(call: VisitorCall, ware: Ware) {
  const { say } = call;
  const item = productItem(call, ware);
  const words = advice[ware.shelf.id.startsWith('1') ? 'medicine' : 'other'];
  return {
    ...item,
    quantity: item.availableStock,
    isShowConsultNow: ware.isPrescribedByVideo,
    outOfStock: !item.inStock,
    urlKey: urlKeyOf(ware),
    barCode: barCodeOf(ware),
    description: `<p>${say(ware.purpose)}.</p><p>${say(words)}</p>`,
    mediaGalleryEntries: [{ id: ware.sku, mediaType: 'image', file: item.small_image, position: 1 }],
    sizes: wares
      .filter(({ line }) => line === ware.line)
      .map(other => ({ sku: other.sku, name: other.size && say(other.size), price: priceOf(call, other) })),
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

/** With what is below it, so many levels deep. */
export const shelfTree = (call: VisitorCall, shelf: Shelf, depth: number): object => ({
  ...shelfItem(call, shelf),
  subCategories: depth > 1 ? shelf.below.map(below => shelfTree(call, below, depth - 1)) : undefined,
});

const makersOn = (shelf: Shelf) => [
  ...new Set(wares.filter(ware => keyOf(ware.shelf).startsWith(keyOf(shelf))).map(({ maker }) => maker)),
];

/** The same as the catalogue itself keeps it. */
export const catalogueNode = (call: VisitorCall, shelf: Shelf, position: number): object => {
  const { id, name, level, image, appNavigationURL } = shelfItem(call, shelf);
  return {
    id,
    name,
    slug: shelf.name.en.toLowerCase().replaceAll(' ', '-'),
    level,
    position,
    assets: [{ source: image }],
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
  const { title, link } = offers[id];
  const picture = pictureAt(call, 'offers', `${id}.${call.say({ en: 'en', ar: 'ar' })}`);
  const address = `onevelmo://online-pharmacy${link}`;
  return { id, name: call.say(title), mobile: picture, redirectionUrl: address };
}
