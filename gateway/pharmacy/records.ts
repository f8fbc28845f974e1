import type { LocalizedText } from '../refusals.ts';
import type { VisitorCall } from '../routers.ts';
import type { Brand } from '../seed/pharmacy/brands.ts';
import { categories, allProducts } from '../seed/pharmacy/catalogue.ts';
import { offers, type OfferName } from '../seed/pharmacy/offers.ts';
import type { Category, Product } from '../seed/pharmacy/product.ts';
import { getDeliveryPromise } from './arrivals.ts';
import { roundToCents } from './money.ts';
import { getStock } from './stock.ts';
import { isExpress, isFlash, getZones } from './zones.ts';

export const currencyOf = ({ country }: Pick<VisitorCall, 'country'>) => (country === 'SA' ? 'SAR' : 'AED');

/** The price without discounts. It is higher in Saudi Arabia, because of the taxes. */
export function listPrice({ country, state }: VisitorCall, { sku, price }: Product) {
  const currentPrice = state.productChanges[sku]?.price ?? price;
  return country === 'SA' ? Math.round(currentPrice * 2.2) / 2 : currentPrice;
}

export const priceOf = (call: VisitorCall, product: Product) =>
  roundToCents(listPrice(call, product) * (1 - product.reduction / 100));

export const getCategoryPath = (category: Category): Category[] => [
  ...(category.parent ? getCategoryPath(category.parent) : []),
  category,
];

/** The key of a category, such as "/1/11/". It begins with the keys of the categories above it. */
export const getCategoryKey = ({ id, parent }: Category): string =>
  `${parent ? getCategoryKey(parent) : '/'}${id}/`;

export const getTitle = ({ brand, title, size, power }: Product): LocalizedText => ({
  en: [`${brand.name.en} ${title.en}`, size?.en, power].filter(Boolean).join(', '),
  ar: [`${brand.name.ar} ${title.ar}`, size?.ar, power].filter(Boolean).join('، '),
});

/** A bar code: three digits for the market, the number of the product, and a check digit. */
export function getBarCode({ sku, digits: number = sku }: Product) {
  const digits = `629${number.padStart(9, '0')}`;
  const sum = [...digits].reduce((total, digit, index) => total + Number(digit) * (index % 2 ? 3 : 1), 0);
  return `${digits}${(10 - (sum % 10)) % 10}`;
}

export const getPictureUrl = ({ url }: VisitorCall, folder: string, name: string) =>
  `${url.origin}/static/${folder}/${name}.svg`;

const getTierPrices = (call: VisitorCall, product: Product) =>
  [
    { quantity: 2, discountPercentage: 10 },
    { quantity: 3, discountPercentage: 15 },
  ].map(tier => {
    const singlePrice = priceOf(call, product);
    // Round the price of a single pack first, as the cart does: otherwise the totals would differ.
    const price = roundToCents(
      roundToCents(singlePrice * (1 - tier.discountPercentage / 100)) * tier.quantity,
    );
    return { ...tier, price, amountSaved: roundToCents(singlePrice * tier.quantity - price) };
  });

const capitalize = (text: string) => text.charAt(0).toUpperCase() + text.slice(1);

const badges = {
  best: { en: 'Best seller', ar: 'الأكثر مبيعًا' },
  new: { en: 'New', ar: 'جديد' },
};

/** The points for a payment: one for ten dirhams. Saudi Arabia has no points programme. */
export const getPointsFor = ({ country }: Pick<VisitorCall, 'country'>, amount: number) =>
  country === 'AE' ? Math.floor(amount / 10) : 0;

/** All sizes of a product and all powers of a lens share one picture. */
const pictureSkus = new Map(allProducts.toReversed().map(({ variantGroupId, sku }) => [variantGroupId, sku]));

/** Some products can't be sold again after a return: medicines, lenses and products for babies. */
export const canBeReturned = ({ category, needsPrescription }: Product) =>
  !needsPrescription && !['1', '5', '6'].includes(category.id[0]!);

/** A product, as in all lists. For its own cart, the stock that an unpaid order holds counts as available. */
export function productItem(call: VisitorCall, product: Product, cartId?: string) {
  const { translate } = call;
  const { sku, brand, reduction, supply, collections } = product;
  const path = getCategoryPath(product.category).map(({ id, name }) => ({ id, name: translate(name) }));
  const availableStock = getStock(call, product, cartId);
  const isAvailable = availableStock > 0;
  const express = isAvailable && isExpress(call, product);
  const flash = isAvailable && isFlash(call, product);
  const badge = collections.includes('new') ? badges.new : collections.includes('best') && badges.best;
  const price = priceOf(call, product);
  const picture = getPictureUrl(call, 'products', pictureSkus.get(product.variantGroupId) ?? sku);
  return {
    sku,
    productId: product.digits ?? sku,
    name: translate(getTitle(product)),
    price: listPrice(call, product),
    specialPrice: reduction ? price : undefined,
    currency: currencyOf(call),
    small_image: picture,
    customAttribute: [{ attributeCode: 'small_image', value: picture }],
    brandDetails: { brandId: brand.id, brandName: translate(brand.name) },
    categoryPathDetail: path,
    categoryDetails: path.map(({ name }) => ({ categoryName: name, isCategoryHierarchy: true })),
    availableStock,
    inStock: isAvailable,
    outOfStock: !isAvailable,
    lowStock: supply === 'low' || (isAvailable && availableStock < 5),
    notifyMe: !isAvailable,
    express,
    express_bool: express,
    isFlash: flash,
    // Without a zone, don't name a delivery time: it would be later than the actual one.
    deliverByV2:
      isAvailable && getZones(call).length
        ? capitalize(translate(getDeliveryPromise(call, flash ? 'FLASH' : express ? 'EXPRESS' : 'STANDARD')))
        : undefined,
    isRxProduct: product.needsPrescription,
    isBundled: product.isBundled,
    /** The options are chosen on the product's page. */
    showViewDetails: !!product.powers,
    isOpticalProduct: !!(product.powers ?? product.power),
    loyaltyPoints: getPointsFor(call, price),
    badgeDetails: {
      offerBadge: reduction || undefined,
      velmoBadge: badge ? [{ content: translate(badge) }] : [],
    },
    tierPrices: product.isBundled ? getTierPrices(call, product) : undefined,
    packSize: product.size && translate(product.size),
  };
}

/** The name of a product in the URLs of the website. */
export const getUrlKey = (product: Product) =>
  `${getTitle(product)
    .en.toLowerCase()
    .replace(/[^a-z\d]+/g, '-')
    .replace(/-$/, '')}`;

export const brandItem = (call: VisitorCall, { id, name }: Brand) => ({
  id,
  title: call.translate(name),
  brandName: call.translate(name),
  image: getPictureUrl(call, 'brands', id),
  appNavigationURL: `onevelmo://online-pharmacy/brand/${id}`,
});

export const categoryItem = (call: VisitorCall, { id, name, level, parent }: Category) => ({
  id,
  name: call.translate(name),
  level,
  parentId: parent?.id ?? '0',
  image: getPictureUrl(call, 'shelves', id),
  appNavigationURL: `onevelmo://online-pharmacy/c/${id}`,
});

/** A category with its subcategories, down to `depth` levels. */
export const categoryTree = (call: VisitorCall, category: Category, depth: number): object => ({
  ...categoryItem(call, category),
  subCategories: depth > 1 ? category.children.map(below => categoryTree(call, below, depth - 1)) : undefined,
});

const brandsOf = (category: Category) => [
  ...new Set(
    allProducts
      .filter(product => getCategoryKey(product.category).startsWith(getCategoryKey(category)))
      .map(({ brand }) => brand),
  ),
];

/** A category in the format of the catalogue service. */
export const catalogueNode = (call: VisitorCall, category: Category, position: number): object => {
  const { id, name, level, image, appNavigationURL } = categoryItem(call, category);
  return {
    id,
    name,
    slug: category.name.en.toLowerCase().replaceAll(' ', '-'),
    level,
    position,
    assets: [{ asset: { source: image } }],
    customFields: {
      appNavigationURL,
      featuredBrands: brandsOf(category)
        .filter(({ isPromoted }) => isPromoted)
        .map(brand => brandItem(call, brand))
        .map(brand => ({
          id: brand.id,
          name: brand.title,
          assets: [{ source: brand.image }],
          customFields: { appNavigationUrl: brand.appNavigationURL, promoted: true },
        })),
    },
    children: category.children.map((below, index) => catalogueNode(call, below, index + 1)),
  };
};

export const topCategories = () => categories.filter(({ parent }) => !parent);

export function offerItem(call: VisitorCall, id: OfferName) {
  const { title, text, link } = offers[id];
  const picture = getPictureUrl(call, 'offers', `${id}.${call.translate({ en: 'en', ar: 'ar' })}`);
  const address = `onevelmo://online-pharmacy${link}`;
  return {
    id,
    // Screen readers read this name, so it contains the texts of the picture.
    name: `${call.translate(title)}: ${call.translate(text)}`,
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
