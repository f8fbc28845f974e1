import { sentIn, type Service, type VisitorCall } from '../../doors.ts';
import { serveDrawings } from '../../drawings.ts';
import { findMakers, findShelves, findWares, narrow } from '../../pharmacy/find.ts';
import { facetsOf } from '../../pharmacy/facets.ts';
import { inCollection, isIn } from '../../pharmacy/collections.ts';
import {
  bestSellers,
  boughtWith,
  foundWith,
  items,
  offered,
  ofMaker,
  onShelf,
  productList,
} from '../../pharmacy/lists.ts';
import { inCatalogueForm } from '../../pharmacy/catalogueForm.ts';
import { productDetails } from '../../pharmacy/productDetails.ts';
import {
  brandItem,
  keyOf,
  offerItem,
  productItem,
  shelfItem,
  titleOf,
  topShelves,
  urlKeyOf,
} from '../../pharmacy/records.ts';
import { notYours, refuse, type Words } from '../../refusals.ts';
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
  if (collection) return productList(call, inCollection(collection));
  const words = text.trim().toLowerCase();
  const redirectionUrl = Object.hasOwn(redirections, words) ? redirections[words] : undefined;
  return productList(call, text || !q ? findWares(text) : wares, { redirectionUrl });
}

/** A row of products, as pages name what they want in it. */
function carousel(call: VisitorCall) {
  const { type, id = '' } = call.query;
  const { say } = call;
  if (type === 'category') {
    const { shelf, here } = onShelf(id);
    return productList(call, here, { id, type, metaData: { name: say(shelf.name) }, showViewAll: true });
  }
  if (type === 'brand') {
    const { maker, here } = ofMaker(id.replace(WHOLE, ''));
    const about = { id: maker.id, type, metaData: { name: say(maker.name) }, showViewAll: true };
    return productList(call, id.startsWith(WHOLE) ? here : offered(here), about);
  }
  return productList(call, offered(inCollection(id)), { id, type, showViewAll: true });
}

/** What is often bought with a product, in the catalogue's own form. */
const linked = (call: VisitorCall, sku: string) =>
  items(call, boughtWith([sku])).map(item => inCatalogueForm(item));

/** One after the other: what is meant by a text, each with the link to it. */
export function suggestProducts(call: VisitorCall, text: string, count: number, from = 0) {
  const { say } = call;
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
    ...findWares(text)
      .slice(from, from + count)
      .map(ware => ({
        id: ware.sku,
        type: 'product',
        url: `/p/${ware.sku}`,
        title: say(titleOf(ware)),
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
    productDetails(call, existing(wareCalled(call.path.sku ?? call.query.sku)));
  visitors.get(`${at.API_PELLIO_URL}${at.PRODUCT_DETAILS}:sku`, bySku);
  visitors.get(`${at.API_PELLIO_URL}${at.PRODUCT_DETAILS_PDP}:sku`, bySku);
  visitors.get(at.BASE_URL + at.PRODUCT_DETAILS, bySku);
  visitors.get(`${at.BASE_URL}${at.PRODUCT_DETAILS_VENDURE}:sku`, call => ({
    status: 200,
    body: {
      ...bySku(call),
      extensionAttributes: undefined,
      variants: wareCalled(call.path.sku!)?.powers?.map(lens =>
        inCatalogueForm(productItem(call, lens), lens.power),
      ),
      frequentlyBoughtTogether: linked(call, call.path.sku!),
    },
  }));
  visitors.get(`${at.BASE_URL}${at.PRODUCT_DETAILS_URL_KEY}:key`, call =>
    productDetails(call, existing(wares.find(ware => urlKeyOf(ware) === call.path.key))),
  );

  visitors.get(at.PRODUCTS_BY_SEARCH, search);
  visitors.get(`${at.PRODUCTS_BY_CATEGORY}/:id`, call => {
    const { shelf, here } = onShelf(call.path.id!);
    return productList(call, here, { categoryPath: keyOf(shelf), metaData: { name: call.say(shelf.name) } });
  });
  visitors.get(`${at.PRODUCTS_BY_BRAND}/:id`, call => {
    const { maker, here } = ofMaker(call.path.id!);
    return productList(call, here, { metaData: { name: call.say(maker.name) } });
  });
  visitors.get(at.PRODUCTS_BY_AUTOSUGGEST, call => productList(call, findWares(call.query.text ?? '')));
  visitors.get(at.RE_PRODUCTS_FOR_CAROUSEL, call => productList(call, bestSellers()));
  visitors.get(at.RE_COMMON_CAROUSEL_PRODUCTS, carousel);
  visitors.post(at.FBT_PRODUCTS_BY_SEARCH, call => ({ data: items(call, foundWith(sentIn(call))) }));

  // How a list could be narrowed, and how long it would be, before anybody asks for it.
  visitors.get(at.PRODUCT_FILTER, call => {
    const { categoryId, brandId, text } = call.query;
    const among = categoryId
      ? onShelf(categoryId).here
      : brandId
        ? ofMaker(brandId).here
        : text
          ? findWares(text)
          : wares;
    return { facetList: facetsOf(call, among), totalItems: narrow(among, call).length };
  });
  visitors.get(at.QUICK_FILTER, call => ({
    data: topShelves().map(shelf => ({ key: keyOf(shelf), displayName: call.say(shelf.name), count: 0 })),
  }));

  // Rows of pages begin with what costs less. Their pages are counted from 1.
  visitors.get(at.BASE_URL + at.PRODUCT_BY_FILTER, call => {
    const { categoryId, brandId, pageFrom } = call.query;
    const here = categoryId ? onShelf(categoryId).here : offered(ofMaker(brandId ?? '').here);
    const query = { ...call.query, page: `${(Number(pageFrom) || 1) - 1}` };
    const [less, usual] = [true, false].map(wanted => here.filter(ware => isIn('deals', ware) === wanted));
    const { data } = productList({ ...call, query }, [...less!, ...usual!]);
    return { data: { productList: data, metaDetails: { id: categoryId ?? brandId } } };
  });

  visitors.get(at.BASE_URL + at.PRODUCT_PROMOTION_RULES, call => {
    const ware = existing(wareCalled(call.query.sku));
    const { reduction, isBundled, maker } = ware;
    const { say } = call;
    const offer = offerNames.find(name => offers[name].choose(ware));
    const text = (title: Words, description: Words) => ({
      contentType: 'txt',
      contentTitle: say(title),
      value: say(title),
      contentDescription: say(description),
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

  patients.post(at.BASE_URL + at.NOTIFY_ME, ({ state, account, body, say }) => {
    if (body.userId !== account.patientId) throw notYours();
    const { sku } = existing(wareCalled(String(body.eventId)));
    const wanted = (state.stockNotices[account.id] ??= []);
    if (!wanted.includes(sku)) wanted.push(sku);
    return {
      data: { message: say({ en: 'We’ll tell you when it is back.', ar: 'سنخبرك عند توفره من جديد.' }) },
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
