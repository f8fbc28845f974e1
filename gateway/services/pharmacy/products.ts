import { getBody, type Service, type VisitorCall } from '../../routers.ts';
import { serveDrawings } from '../../drawings.ts';
import { findMakers, findShelves, findProducts, applyFilters } from '../../pharmacy/find.ts';
import { facetsOf } from '../../pharmacy/facets.ts';
import { getCollection, isInCollection } from '../../pharmacy/collections.ts';
import {
  getBestSellers,
  getBoughtTogether,
  getRelatedProducts,
  toProductItems,
  withoutHealthProducts,
  getBrandProducts,
  getShelfProducts,
  productList,
} from '../../pharmacy/lists.ts';
import { toCatalogueItem } from '../../pharmacy/catalogueForm.ts';
import { productDetails } from '../../pharmacy/productDetails.ts';
import {
  brandItem,
  getShelfKey,
  offerItem,
  productItem,
  shelfItem,
  getTitle,
  topShelves,
  getUrlKey,
} from '../../pharmacy/records.ts';
import { notYours, refuse, type LocalizedText } from '../../refusals.ts';
import { wareCalled, wares } from '../../seed/pharmacy/catalogue.ts';
import type { Ware } from '../../seed/pharmacy/ware.ts';
import { offers, type OfferName } from '../../seed/pharmacy/offers.ts';
import { WHOLE } from '../../seed/pages/products.ts';
import {
  couponPicture,
  makerPicture,
  offerPicture,
  shelfPicture,
  warePicture,
} from '../../seed/pharmacy/pictures.ts';

const offerNames = Object.keys(offers) as OfferName[];

const existing = (ware?: Ware) => {
  if (!ware) throw refuse(404, { en: 'There is no such product.', ar: 'هذا المنتج غير موجود.' });
  return ware;
};

/** Words that are better answered by a page than by a list. */
const redirections: Record<string, string> = {
  offers: '/landing/deals',
  deals: '/landing/deals',
  عروض: '/landing/deals',
  العروض: '/landing/deals',
};

function search(call: VisitorCall) {
  const { text = '', collection, q = '' } = call.query;
  if (collection) return productList(call, getCollection(collection));
  const words = text.trim().toLowerCase();
  const redirectionUrl = Object.hasOwn(redirections, words) ? redirections[words] : undefined;
  return productList(call, text || !q ? findProducts(text) : wares, { redirectionUrl });
}

/** A row of products, as pages name what they want in it. */
function carousel(call: VisitorCall) {
  const { type, id = '' } = call.query;
  const { translate } = call;
  if (type === 'category') {
    const { shelf, products } = getShelfProducts(id);
    return productList(call, products, {
      id,
      type,
      metaData: { name: translate(shelf.name) },
      showViewAll: true,
    });
  }
  if (type === 'brand') {
    const { maker, here } = getBrandProducts(id.replace(WHOLE, ''));
    const about = { id: maker.id, type, metaData: { name: translate(maker.name) }, showViewAll: true };
    return productList(call, id.startsWith(WHOLE) ? here : withoutHealthProducts(here), about);
  }
  return productList(call, withoutHealthProducts(getCollection(id)), { id, type, showViewAll: true });
}

/** What is often bought with a product, in the catalogue's own form. */
const linked = (call: VisitorCall, sku: string) =>
  toProductItems(call, getBoughtTogether([sku])).map(item => toCatalogueItem(item));

/** One after the other: what is meant by a text, each with the link to it. */
export function suggestProducts(call: VisitorCall, text: string, count: number, from = 0) {
  const { translate } = call;
  const found = from
    ? []
    : [
        ...findShelves(text)
          .slice(0, 2)
          .map(shelf => ({ ...shelfItem(call, shelf), type: 'category', url: `/c/${shelf.id}` })),
        ...findMakers(text)
          .slice(0, 2)
          .map(maker => ({ ...brandItem(call, maker), type: 'brand', url: `/brand/${maker.id}` })),
      ];
  return [
    ...found.map(({ id, type, url, image, ...names }) => ({
      id,
      type,
      url,
      image,
      title: 'name' in names ? names.name : names.title,
    })),
    ...findProducts(text)
      .slice(from, from + count)
      .map(ware => ({
        id: ware.sku,
        type: 'product',
        url: `/p/${ware.sku}`,
        title: translate(getTitle(ware)),
        image: productItem(call, ware).small_image,
        product: productItem(call, ware),
      })),
  ];
}

const pictured = ({ name, mobile, redirectionUrl }: ReturnType<typeof offerItem>) => ({
  contentType: 'img',
  contentTitle: name,
  image: mobile,
  contentUrlApp: redirectionUrl,
});

/** The pharmacy's products: one, lists of them, and the word that one is back. */
export const products: Service = (doors, at) => {
  const { visitors, patients } = doors;
  serveDrawings(doors, 'products', warePicture);
  serveDrawings(doors, 'shelves', shelfPicture);
  serveDrawings(doors, 'brands', makerPicture);
  serveDrawings(doors, 'offers', offerPicture);
  serveDrawings(doors, 'coupons', couponPicture);

  const bySku = (call: VisitorCall) =>
    productDetails(call, existing(wareCalled(call.pathParams.sku ?? call.query.sku)));
  visitors.get(`${at.API_PELLIO_URL}${at.PRODUCT_DETAILS}:sku`, bySku);
  visitors.get(`${at.API_PELLIO_URL}${at.PRODUCT_DETAILS_PDP}:sku`, bySku);
  visitors.get(at.BASE_URL + at.PRODUCT_DETAILS, bySku);
  visitors.get(`${at.BASE_URL}${at.PRODUCT_DETAILS_VENDURE}:sku`, call => ({
    status: 200,
    body: {
      ...bySku(call),
      extensionAttributes: undefined,
      variants: wareCalled(call.pathParams.sku!)?.powers?.map(lens =>
        toCatalogueItem(productItem(call, lens), lens.power),
      ),
      frequentlyBoughtTogether: linked(call, call.pathParams.sku!),
    },
  }));
  visitors.get(`${at.BASE_URL}${at.PRODUCT_DETAILS_URL_KEY}:key`, call =>
    productDetails(call, existing(wares.find(ware => getUrlKey(ware) === call.pathParams.key))),
  );

  visitors.get(at.PRODUCTS_BY_SEARCH, search);
  visitors.get(`${at.PRODUCTS_BY_CATEGORY}/:id`, call => {
    const { shelf, products: here } = getShelfProducts(call.pathParams.id!);
    return productList(call, here, {
      categoryPath: getShelfKey(shelf),
      metaData: { name: call.translate(shelf.name) },
    });
  });
  visitors.get(`${at.PRODUCTS_BY_BRAND}/:id`, call => {
    const { maker, here } = getBrandProducts(call.pathParams.id!);
    return productList(call, here, { metaData: { name: call.translate(maker.name) } });
  });
  visitors.get(at.PRODUCTS_BY_AUTOSUGGEST, call => productList(call, findProducts(call.query.text ?? '')));
  visitors.get(at.RE_PRODUCTS_FOR_CAROUSEL, call => productList(call, getBestSellers()));
  visitors.get(at.RE_COMMON_CAROUSEL_PRODUCTS, carousel);
  visitors.post(at.FBT_PRODUCTS_BY_SEARCH, call => ({
    data: toProductItems(call, getRelatedProducts(getBody(call))),
  }));

  // How a list could be narrowed, and how long it would be, before anybody asks for it.
  visitors.get(at.PRODUCT_FILTER, call => {
    const { categoryId, brandId, text } = call.query;
    const among = categoryId
      ? getShelfProducts(categoryId).products
      : brandId
        ? getBrandProducts(brandId).here
        : text
          ? findProducts(text)
          : wares;
    return { facetList: facetsOf(call, among), totalItems: applyFilters(among, call).length };
  });
  visitors.get(at.QUICK_FILTER, call => ({
    data: topShelves().map(shelf => ({
      key: getShelfKey(shelf),
      displayName: call.translate(shelf.name),
      count: 0,
    })),
  }));

  // Rows of pages begin with what costs less. Their pages are counted from 1.
  visitors.get(at.BASE_URL + at.PRODUCT_BY_FILTER, call => {
    const { categoryId, brandId, pageFrom } = call.query;
    const here = categoryId
      ? getShelfProducts(categoryId).products
      : withoutHealthProducts(getBrandProducts(brandId ?? '').here);
    const query = { ...call.query, page: `${(Number(pageFrom) || 1) - 1}` };
    const [less, usual] = [true, false].map(wanted =>
      here.filter(ware => isInCollection('deals', ware) === wanted),
    );
    const { data } = productList({ ...call, query }, [...less!, ...usual!]);
    return { data: { productList: data, metaDetails: { id: categoryId ?? brandId } } };
  });

  visitors.get(at.BASE_URL + at.PRODUCT_PROMOTION_RULES, call => {
    const ware = existing(wareCalled(call.query.sku));
    const { reduction, isBundled, maker } = ware;
    const { translate } = call;
    const offer = offerNames.find(name => offers[name].choose(ware));
    const text = (title: LocalizedText, description: LocalizedText) => ({
      contentType: 'txt',
      contentTitle: translate(title),
      value: translate(title),
      contentDescription: translate(description),
      contentText: '',
      contentUrlApp: `onevelmo://online-pharmacy/brand/${maker.id}`,
      contentUrl: '',
    });
    const rules = [
      reduction &&
        text(
          { en: `${reduction}% off this week`, ar: `خصم ${reduction}% هذا الأسبوع` },
          { en: 'Until Sunday night, as long as there are any.', ar: 'حتى مساء الأحد، أو حتى نفاد الكمية.' },
        ),
      isBundled &&
        text(
          { en: '10% off two, 15% off three', ar: 'خصم 10% على قطعتين و15% على ثلاث قطع' },
          { en: 'The cart takes it off by itself.', ar: 'يُحتسب الخصم تلقائيًا في السلة.' },
        ),
      offer && pictured(offerItem(call, offer)),
    ];
    return { data: { content: rules.filter(Boolean) } };
  });

  patients.post(at.BASE_URL + at.NOTIFY_ME, ({ state, account, body, translate }) => {
    if (body.userId !== account.patientId) throw notYours();
    const { sku } = existing(wareCalled(String(body.eventId)));
    const wanted = (state.stockNotices[account.id] ??= []);
    if (!wanted.includes(sku)) wanted.push(sku);
    return {
      data: {
        message: translate({ en: 'We’ll tell you when it is back.', ar: 'سنخبرك عند توفره من جديد.' }),
      },
    };
  });

  visitors.get(at.BASE_URL + at.GET_PHARMACY_SEARCH_AUTOSUGGESTION, call => {
    const { query, productPageSize, productPageFrom } = call.query;
    const from = Number(productPageFrom) || 0;
    return { data: suggestProducts(call, query ?? '', Number(productPageSize) || 6, from) };
  });
  visitors.post(at.SEARCH_TERM + at.SEARCH_TERM_PRODUCT_ENDPOINT, ({ state, body }) => {
    state.productClicks.push(body);
    return {};
  });
};
