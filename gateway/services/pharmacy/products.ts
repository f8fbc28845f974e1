/*
 * Answers the pharmacy's product requests: details, lists, rows for pages, filters, suggestions
 * and promotion texts. The list routes choose candidate products by category, brand, collection or
 * text, and productList turns them into the answer for the call. Detail routes look up one product
 * and pass it through requireProduct, so an unknown one ends in a 404. State is written in two
 * places: stockNotices for products that a patient waits for, and productClicks for clicks on
 * search results.
 */
import { serveDrawings } from '../../drawings.ts';
import { toCatalogueItem } from '../../pharmacy/catalogueForm.ts';
import { getCollection, isInCollection } from '../../pharmacy/collections.ts';
import { facetsOf } from '../../pharmacy/facets.ts';
import { findBrands, findCategories, findProducts, applyFilters } from '../../pharmacy/find.ts';
import {
  getBestSellers,
  getBoughtTogether,
  getRelatedProducts,
  toProductItems,
  withoutHealthProducts,
  getBrandProducts,
  getCategoryProducts,
  productList,
} from '../../pharmacy/lists.ts';
import { productDetails } from '../../pharmacy/productDetails.ts';
import {
  brandItem,
  getCategoryKey,
  offerItem,
  productItem,
  categoryItem,
  getTitle,
  topCategories,
  getUrlKey,
} from '../../pharmacy/records.ts';
import { notYours, refuse, type LocalizedText } from '../../refusals.ts';
import { getBody, type Service, type VisitorCall } from '../../routers.ts';
import { ALL_PRODUCTS_PREFIX } from '../../seed/pages/products.ts';
import { getProductBySku, allProducts } from '../../seed/pharmacy/catalogue.ts';
import { offers, type OfferName } from '../../seed/pharmacy/offers.ts';
import {
  couponPicture,
  brandPicture,
  offerPicture,
  categoryPicture,
  productPicture,
} from '../../seed/pharmacy/pictures.ts';
import type { Product } from '../../seed/pharmacy/product.ts';

/**
 * Object.keys returns plain strings, hence the cast. The order of the keys matters: the promotion
 * rules show the first offer that includes the product.
 */
const offerNames = Object.keys(offers) as OfferName[];

/**
 * Throws instead of returning undefined, so callers can use the result without another check.
 */
const requireProduct = (product?: Product) => {
  if (!product) throw refuse(404, { en: 'There is no such product.', ar: 'هذا المنتج غير موجود.' });
  return product;
};

/** Searches that open a page instead of a list of products. */
const redirections: Record<string, string> = {
  offers: '/landing/deals',
  deals: '/landing/deals',
  عروض: '/landing/deals',
  العروض: '/landing/deals',
};

/**
 * A collection wins over any text. Otherwise the text is searched, and q matters only when there
 * is no text: it then lists all products.
 */
function searchProducts(call: VisitorCall) {
  const { text = '', collection, q = '' } = call.query;
  if (collection) return productList(call, getCollection(collection));
  const searchText = text.trim().toLowerCase();
  // Object.hasOwn keeps a search for a word like "constructor" from finding a property that every
  // object inherits. " Deals " is trimmed and lowercased to "deals" and gives /landing/deals. The
  // link is sent along with the product list, not in place of it.
  const redirectionUrl = Object.hasOwn(redirections, searchText) ? redirections[searchText] : undefined;
  return productList(call, text || !q ? findProducts(text) : allProducts, { redirectionUrl });
}

/** A row of products for a page. The query contains the kind of row and its id. */
function getCarousel(call: VisitorCall) {
  // Category and brand rows carry a translated name. Any other type, even a missing one, treats
  // the id as that of a collection.
  const { type, id = '' } = call.query;
  const { translate } = call;
  if (type === 'category') {
    const { category, products } = getCategoryProducts(id);
    return productList(call, products, {
      id,
      type,
      metaData: { name: translate(category.name) },
      showViewAll: true,
    });
  }
  if (type === 'brand') {
    // The prefix does two jobs. It is cut off to get the brand's id, and below its presence keeps
    // the health products in the row; without it they are taken out.
    const { brand, products: brandProducts } = getBrandProducts(id.replace(ALL_PRODUCTS_PREFIX, ''));
    const details = { id: brand.id, type, metaData: { name: translate(brand.name) }, showViewAll: true };
    return productList(
      call,
      id.startsWith(ALL_PRODUCTS_PREFIX) ? brandProducts : withoutHealthProducts(brandProducts),
      details,
    );
  }
  return productList(call, withoutHealthProducts(getCollection(id)), { id, type, showViewAll: true });
}

/** The products that are often bought together with this one, in the format of the catalogue. */
const getLinkedProducts = (call: VisitorCall, sku: string) =>
  toProductItems(call, getBoughtTogether([sku])).map(item => toCatalogueItem(item));

/** Suggestions for a text, with their links: first categories and brands, then products. */
export function suggestProducts(call: VisitorCall, text: string, count: number, from = 0) {
  // The first page mixes three kinds of results: with a count of 6 it has at most two categories,
  // two brands and six products. With from at 6 the categories and brands are left out, so they
  // don't repeat, and products 7 to 12 follow.
  const { translate } = call;
  const categoriesAndBrands = from
    ? []
    : [
        ...findCategories(text)
          .slice(0, 2)
          .map(category => ({ ...categoryItem(call, category), type: 'category', url: `/c/${category.id}` })),
        ...findBrands(text)
          .slice(0, 2)
          .map(brand => ({ ...brandItem(call, brand), type: 'brand', url: `/brand/${brand.id}` })),
      ];
  // Categories and brands are reduced to the same fields that products have. Some of these records
  // call their label name and others title, so the code checks which one is there.
  return [
    ...categoriesAndBrands.map(({ id, type, url, image, ...names }) => ({
      id,
      type,
      url,
      image,
      title: 'name' in names ? names.name : names.title,
    })),
    ...findProducts(text)
      .slice(from, from + count)
      .map(product => ({
        id: product.sku,
        type: 'product',
        url: `/p/${product.sku}`,
        title: translate(getTitle(product)),
        image: productItem(call, product).small_image,
        product: productItem(call, product),
      })),
  ];
}

/**
 * The parameter type is taken from offerItem, so renaming one of these fields there shows up here
 * as a type error.
 */
const toImageContent = ({ name, mobile, redirectionUrl }: ReturnType<typeof offerItem>) => ({
  contentType: 'img',
  contentTitle: name,
  image: mobile,
  contentUrlApp: redirectionUrl,
});

/** The pharmacy's products: details, lists, suggestions, and notifications when a product is available again. */
export const products: Service = (routers, endpoints) => {
  const { visitors, patients } = routers;
  serveDrawings(routers, 'products', productPicture);
  serveDrawings(routers, 'shelves', categoryPicture);
  serveDrawings(routers, 'brands', brandPicture);
  serveDrawings(routers, 'offers', offerPicture);
  serveDrawings(routers, 'coupons', couponPicture);

  // Shared by routes that have the sku in the path and one that has it in the query. The path wins
  // if both are there.
  const getDetails = (call: VisitorCall) =>
    productDetails(call, requireProduct(getProductBySku(call.pathParams.sku ?? call.query.sku)));
  visitors.get(`${endpoints.API_PELLIO_URL}${endpoints.PRODUCT_DETAILS}:sku`, getDetails);
  visitors.get(`${endpoints.API_PELLIO_URL}${endpoints.PRODUCT_DETAILS_PDP}:sku`, getDetails);
  visitors.get(endpoints.BASE_URL + endpoints.PRODUCT_DETAILS, getDetails);
  // The same details with some fields replaced. getDetails runs first and throws for an unknown
  // sku, so the lookups after it work with a product that exists. Setting extensionAttributes to
  // undefined hides the original value, and JSON leaves such a field out. Variants come from the
  // product's powers, one for each lens; a product without powers has none.
  visitors.get(`${endpoints.BASE_URL}${endpoints.PRODUCT_DETAILS_VENDURE}:sku`, call => ({
    status: 200,
    body: {
      ...getDetails(call),
      extensionAttributes: undefined,
      variants: getProductBySku(call.pathParams.sku!)?.powers?.map(lens =>
        toCatalogueItem(productItem(call, lens), lens.power),
      ),
      frequentlyBoughtTogether: getLinkedProducts(call, call.pathParams.sku!),
    },
  }));
  // Url keys aren't stored in an index: the key of one product after another is worked out until
  // one matches. If two products had the same key, the first in the catalogue would be shown.
  visitors.get(`${endpoints.BASE_URL}${endpoints.PRODUCT_DETAILS_URL_KEY}:key`, call =>
    productDetails(
      call,
      requireProduct(allProducts.find(product => getUrlKey(product) === call.pathParams.key)),
    ),
  );

  visitors.get(endpoints.PRODUCTS_BY_SEARCH, searchProducts);
  visitors.get(`${endpoints.PRODUCTS_BY_CATEGORY}/:id`, call => {
    const { category, products: categoryProducts } = getCategoryProducts(call.pathParams.id!);
    return productList(call, categoryProducts, {
      categoryPath: getCategoryKey(category),
      metaData: { name: call.translate(category.name) },
    });
  });
  // Passes on the brand's products as they are, while a brand row without the prefix leaves out
  // health products.
  visitors.get(`${endpoints.PRODUCTS_BY_BRAND}/:id`, call => {
    const { brand, products: brandProducts } = getBrandProducts(call.pathParams.id!);
    return productList(call, brandProducts, { metaData: { name: call.translate(brand.name) } });
  });
  visitors.get(endpoints.PRODUCTS_BY_AUTOSUGGEST, call =>
    productList(call, findProducts(call.query.text ?? '')),
  );
  visitors.get(endpoints.RE_PRODUCTS_FOR_CAROUSEL, call => productList(call, getBestSellers()));
  visitors.get(endpoints.RE_COMMON_CAROUSEL_PRODUCTS, getCarousel);
  visitors.post(endpoints.FBT_PRODUCTS_BY_SEARCH, call => ({
    data: toProductItems(call, getRelatedProducts(getBody(call))),
  }));

  // The filters of a list and the number of its products, before the user opens the list.
  visitors.get(endpoints.PRODUCT_FILTER, call => {
    // Only one of these chooses the candidates: the category first, then the brand, then the text.
    // With none of them the whole catalogue is used.
    const { categoryId, brandId, text } = call.query;
    const candidates = categoryId
      ? getCategoryProducts(categoryId).products
      : brandId
        ? getBrandProducts(brandId).products
        : text
          ? findProducts(text)
          : allProducts;
    // The facets are built from all candidates, but the total counts those that remain after the
    // filters in the call. Passing the filtered list to both would take away options the user
    // could still choose.
    return { facetList: facetsOf(call, candidates), totalItems: applyFilters(candidates, call).length };
  });
  // The count is a fixed 0; no products are counted here.
  visitors.get(endpoints.QUICK_FILTER, call => ({
    data: topCategories().map(category => ({
      key: getCategoryKey(category),
      displayName: call.translate(category.name),
      count: 0,
    })),
  }));

  // These rows begin with reduced products. Their first page is 1.
  visitors.get(endpoints.BASE_URL + endpoints.PRODUCT_BY_FILTER, call => {
    const { categoryId, brandId, pageFrom } = call.query;
    // A category keeps all its products, while a brand loses its health products. Without either
    // id the brand lookup gets an empty string.
    const candidates = categoryId
      ? getCategoryProducts(categoryId).products
      : withoutHealthProducts(getBrandProducts(brandId ?? '').products);
    // pageFrom counts from 1 and page from 0, so "3" becomes "2". A missing, zero or unreadable
    // pageFrom counts as 1 and gives "0".
    const query = { ...call.query, page: `${(Number(pageFrom) || 1) - 1}` };
    // Splits the candidates into two groups and keeps the order within each. This happens before
    // productList gets them, so reduced products lead the whole list and not just each page.
    const [reducedProducts, otherProducts] = [true, false].map(isReduced =>
      candidates.filter(product => isInCollection('deals', product) === isReduced),
    );
    // The call is copied with the changed query, so the original call keeps its own.
    const { data } = productList({ ...call, query }, [...reducedProducts!, ...otherProducts!]);
    return { data: { productList: data, metaDetails: { id: categoryId ?? brandId } } };
  });

  visitors.get(endpoints.BASE_URL + endpoints.PRODUCT_PROMOTION_RULES, call => {
    const product = requireProduct(getProductBySku(call.query.sku));
    const { reduction, isBundled, brand } = product;
    const { translate } = call;
    // A product can belong to several offers, but only the first match is shown.
    const offer = offerNames.find(name => offers[name].isIncluded(product));
    const toTextContent = (title: LocalizedText, description: LocalizedText) => ({
      contentType: 'txt',
      contentTitle: translate(title),
      value: translate(title),
      contentDescription: translate(description),
      contentText: '',
      contentUrlApp: `onevelmo://online-pharmacy/brand/${brand.id}`,
      contentUrl: '',
    });
    // A condition that doesn't hold leaves a falsy entry, which filter(Boolean) removes below. A
    // product with a reduction of 15 that is neither bundled nor in an offer gets one entry, "15%
    // off this week". The order here is the order in the answer: reduction, bundle, offer.
    const rules = [
      reduction &&
        toTextContent(
          { en: `${reduction}% off this week`, ar: `خصم ${reduction}% هذا الأسبوع` },
          { en: 'Until Sunday night, as long as there are any.', ar: 'حتى مساء الأحد، أو حتى نفاد الكمية.' },
        ),
      isBundled &&
        toTextContent(
          { en: '10% off two, 15% off three', ar: 'خصم 10% على قطعتين و15% على ثلاث قطع' },
          { en: 'The cart takes it off by itself.', ar: 'يُحتسب الخصم تلقائيًا في السلة.' },
        ),
      offer && toImageContent(offerItem(call, offer)),
    ];
    return { data: { content: rules.filter(Boolean) } };
  });

  patients.post(endpoints.BASE_URL + endpoints.NOTIFY_ME, ({ state, account, body, translate }) => {
    // The check comes before the product lookup, so a request for another patient is refused
    // whether or not the product exists.
    if (body.userId !== account.patientId) throw notYours();
    const { sku } = requireProduct(getProductBySku(String(body.eventId)));
    // Creates the list on first use and stores it in the state, so the push below changes the
    // stored list. The includes check keeps a repeated request from adding the sku twice.
    const skus = (state.stockNotices[account.id] ??= []);
    if (!skus.includes(sku)) skus.push(sku);
    return {
      data: {
        message: translate({ en: 'We’ll tell you when it is back.', ar: 'سنخبرك عند توفره من جديد.' }),
      },
    };
  });

  visitors.get(endpoints.BASE_URL + endpoints.GET_PHARMACY_SEARCH_AUTOSUGGESTION, call => {
    const { query, productPageSize, productPageFrom } = call.query;
    // A missing or unreadable start becomes 0, which also brings in categories and brands. A
    // missing or zero page size becomes 6.
    const from = Number(productPageFrom) || 0;
    return { data: suggestProducts(call, query ?? '', Number(productPageSize) || 6, from) };
  });
  visitors.post(endpoints.SEARCH_TERM + endpoints.SEARCH_TERM_PRODUCT_ENDPOINT, ({ state, body }) => {
    state.productClicks.push(body);
    return {};
  });
};
