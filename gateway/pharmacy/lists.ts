import { refuse } from '../refusals.ts';
import type { PatientCall, VisitorCall } from '../routers.ts';
import { brands } from '../seed/pharmacy/brands.ts';
import { categories, getProductBySku, allProducts } from '../seed/pharmacy/catalogue.ts';
import type { Product } from '../seed/pharmacy/product.ts';
import { getPage } from '../services/doctors/doctors.ts';
import { getCollection } from './collections.ts';
import { facetsOf } from './facets.ts';
import { applyFilters, findSimilarNames, sortProducts } from './find.ts';
import { getCategoryKey, productItem } from './records.ts';
import { getStock } from './stock.ts';
import { getLaterDeliveryText } from './zones.ts';

/** The categories of medicines, vitamins and products for a pregnancy. */
const notRecommended = ['/1/', '/2/', '/5/53/531/'];

/**
 * Removes the products that shouldn't be recommended to people who haven't searched for them. A medicine may be for another
 * age, or contain the same substance as one that the person already takes.
 */
export const withoutHealthProducts = (products: Product[]) =>
  products.filter(({ category }) => !notRecommended.some(key => getCategoryKey(category).startsWith(key)));

export const getBestSellers = () => withoutHealthProducts(getCollection('best-sellers'));

export const getCategoryProducts = (id: string) => {
  const category = categories.find(candidate => candidate.id === id);
  if (!category) throw refuse(404, { en: 'There is no such category.', ar: 'هذه الفئة غير موجودة.' });
  const key = getCategoryKey(category);
  return {
    category,
    products: allProducts.filter(product => getCategoryKey(product.category).startsWith(key)),
  };
};

export const getBrandProducts = (id: string) => {
  const brand = brands.find(candidate => candidate.id === id);
  if (!brand) throw refuse(404, { en: 'There is no such brand.', ar: 'هذه العلامة غير موجودة.' });
  return { brand, products: allProducts.filter(product => product.brand === brand) };
};

export const toProductItems = (call: VisitorCall, products: Product[]) =>
  products.map(product => productItem(call, product));

/** The products that the account has saved for later. */
export const getSavedProducts = (call: PatientCall) =>
  toProductItems(
    call,
    (call.state.wishLists[call.account.id] ?? []).flatMap(sku => getProductBySku(sku) ?? []),
  ).map(item => ({
    ...item,
    status: '1',
    qty: call.state.savedCounts[call.account.id]?.[item.sku] ?? 1,
    available_stock: item.availableStock,
  }));

/** A page of products, separately those that aren't in stock, and the filters. */
export function productList(call: VisitorCall, products: Product[], otherFields: object = {}) {
  const { query, translate } = call;
  const matchingProducts = sortProducts(applyFilters(products, call), call);
  const availableSet = new Set(matchingProducts.filter(product => getStock(call, product) > 0));
  const available = matchingProducts.filter(product => availableSet.has(product));
  const size = Number(query.pageSize) || 10;
  const list = {
    data: toProductItems(call, getPage(call, available)),
    totalItems: matchingProducts.length,
    totalPages: Math.ceil(available.length / size),
    oosData: toProductItems(
      call,
      matchingProducts.filter(product => !availableSet.has(product)),
    ),
    scheduledDeliveryMessage: getLaterDeliveryText(call),
    facetList: query.includeFacets === 'false' ? undefined : facetsOf(call, products),
    ...otherFields,
  };
  if (available.length) return list;
  return {
    ...list,
    didYouMeanData: matchingProducts.length
      ? []
      : findSimilarNames(query.text ?? '', translate).map(title => ({ title })),
    recommendationData: {
      id: 'best-sellers',
      type: 'collection',
      title: translate({ en: 'Others often buy', ar: 'الأكثر طلبًا' }),
      data: toProductItems(call, getBestSellers().slice(0, 10)),
    },
  };
}

/** Products that are often bought with these: from the same part of the shop, the most popular first. */
export function getBoughtTogether(skus: string[]) {
  const boughtProducts = allProducts.filter(({ sku }) => skus.includes(sku));
  const isRelated = (product: Product) =>
    boughtProducts.some(
      ({ category }) => category !== product.category && category.parent === product.category.parent,
    );
  const related = withoutHealthProducts(allProducts).filter(
    product =>
      isRelated(product) &&
      product.supply !== 'out' &&
      !product.needsPrescription &&
      product.sku.endsWith('1'),
  );
  const popularity = ({ collections: sets }: Product) => (sets.includes('best') ? 2 : sets.length ? 1 : 0);
  return related.sort((a, b) => popularity(b) - popularity(a)).slice(0, 3);
}

/** For the ids of medicine categories, the id of the category with devices that measure the effect at home. */
const deviceCategoryIds: Record<string, string> = { '111': '712', '112': '712', '141': '711', '142': '713' };

/** The same, but also with products for medicines, for which `getBoughtTogether` returns nothing. */
export function getRelatedProducts(skus: string[]) {
  const boughtTogether = getBoughtTogether(skus);
  if (boughtTogether.length) return boughtTogether;
  const categoryId = deviceCategoryIds[allProducts.find(({ sku }) => skus.includes(sku))?.category.id ?? ''];
  return allProducts
    .filter(product => product.category.id === categoryId && product.supply !== 'out')
    .slice(0, 6);
}
