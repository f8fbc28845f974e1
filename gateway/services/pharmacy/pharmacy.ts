/*
 * Answers the browsing part of the pharmacy: category lists and trees, brands, offer banners,
 * collections and landing pages. Most routes select seed entries and pass them to a shared builder
 * such as categoryList, brandList or getOffersFor, which shapes them for the current call. The
 * handlers change no state. Lists that are filtered and then shortened are always filtered first,
 * so the entries left out don't use up places.
 */
import { getCollection } from '../../pharmacy/collections.ts';
import { getPharmacyPage, getThemeForSpeciality } from '../../pharmacy/landing.ts';
import {
  toProductItems,
  withoutHealthProducts,
  getBrandProducts,
  getCategoryProducts,
} from '../../pharmacy/lists.ts';
import {
  brandItem,
  catalogueNode,
  offerItem,
  categoryItem,
  categoryTree,
  topCategories,
} from '../../pharmacy/records.ts';
import { refuse } from '../../refusals.ts';
import type { Service, VisitorCall } from '../../routers.ts';
import { brands, type Brand } from '../../seed/pharmacy/brands.ts';
import { categories } from '../../seed/pharmacy/catalogue.ts';
import { offers, type OfferName } from '../../seed/pharmacy/offers.ts';

/**
 * Object.keys returns plain strings, hence the cast. The order of the seed is also the order in
 * which matching offers are shown.
 */
const offerNames = Object.keys(offers) as OfferName[];
const popularCategoryIds = ['11', '21', '31', '32', '51', '61', '71', '12'];
const conditionCategoryIds = ['141', '142', '122', '131', '123', '221'];

const pageNotFound = () => refuse(404, { en: 'There is no such page.', ar: 'هذه الصفحة غير موجودة.' });

/** The categories, brands, banners and collections of the pharmacy. */
export const pharmacy: Service = ({ visitors }, endpoints) => {
  const getSearchUrl = (path: string) => endpoints.SEARCH_SERVICE_BASE_URL + path;
  // Without a second argument it lists every category, which is what the NEW_CATEGORY_API route
  // relies on.
  const categoryList = (call: VisitorCall, listedCategories = categories) => ({
    data: listedCategories.map(category => categoryItem(call, category)),
  });
  // The result follows the order of the catalogue, not that of `ids`, so rearranging the id lists
  // above has no effect. An id that isn't in the catalogue is skipped silently.
  const findCategoriesById = (ids: string[]) => categories.filter(({ id }) => ids.includes(id));

  // The level arrives as text and is compared as a number. A missing level becomes NaN, which
  // equals nothing, so the list is then empty.
  visitors.get(endpoints.BASE_URL + endpoints.CATEGORY_BY_LEVEL, call =>
    categoryList(
      call,
      categories.filter(({ level }) => level === Number(call.query.level)),
    ),
  );
  visitors.get(endpoints.BASE_URL + endpoints.CATEGORY_BY_PARENTID, call =>
    categoryList(call, getCategoryProducts(call.query.parentId ?? '').category.children),
  );
  visitors.get(getSearchUrl(endpoints.NEW_CATEGORY_API), call => categoryList(call));
  visitors.get(endpoints.BASE_URL + endpoints.POPULAR_CATEGORIES, call =>
    categoryList(call, findCategoriesById(popularCategoryIds)),
  );
  visitors.get(endpoints.BASE_URL + endpoints.HEALTH_CONDITIONS, call =>
    categoryList(call, findCategoriesById(conditionCategoryIds)),
  );

  // The depth defaults to 3, and a depth of 0 or one that isn't a number also becomes 3. The menu
  // route below has a fixed depth of 2.
  visitors.get(getSearchUrl(endpoints.CATEGORY_TREE()), call => ({
    data: topCategories().map(category =>
      categoryTree(call, category, Number(call.query.subCategoryLevel) || 3),
    ),
  }));
  visitors.get(endpoints.PHARMACY_CATEGORIES_MENU, call => ({
    data: topCategories().map(category => categoryTree(call, category, 2)),
  }));
  // The answer is a bare array with one artificial root, and the top categories below it are
  // numbered from 1.
  visitors.get(endpoints.BASE_URL + endpoints.VENDURE_CATEGORY_TREE, call => [
    {
      id: '0',
      name: 'root',
      children: topCategories().map((category, index) => catalogueNode(call, category, index + 1)),
    },
  ]);

  const brandList = (call: VisitorCall, listedBrands: Brand[]) => {
    // The filter is a pair: key=promoted with value=true or value=false. Any other key is ignored
    // and leaves the list as it is.
    const { key, value, pageSize, pageFrom } = call.query;
    // `value` is text, so the flag is turned into text as well. A brand whose flag is undefined
    // matches neither 'true' nor 'false'.
    const matches =
      key === 'promoted' ? listedBrands.filter(({ isPromoted }) => `${isPromoted}` === value) : listedBrands;
    // pageFrom counts brands, not pages: pageFrom=20 and pageSize=10 give indexes 20 to 29.
    // Without a size, brands.length is large enough for the whole list.
    const first = Number(pageFrom) || 0;
    return {
      data: matches
        .slice(first, first + (Number(pageSize) || brands.length))
        .map(brand => brandItem(call, brand)),
    };
  };
  visitors.get(getSearchUrl(endpoints.NEW_BRANDS_API), call => brandList(call, brands));
  visitors.get(endpoints.BASE_URL + endpoints.GET_PHARMACY_SHOP_BY_BRAND, call =>
    brandList(
      call,
      brands.filter(({ isPromoted }) => isPromoted),
    ),
  );
  visitors.get(getSearchUrl(endpoints.BRAND_BY_CATEGORY), call => {
    const { products: categoryProducts } = getCategoryProducts(call.query.categoryId ?? '');
    // The Set removes repeats by identity, which works as long as products of the same brand refer
    // to the same brand object. Brands appear in the order of their first product.
    return brandList(call, [...new Set(categoryProducts.map(({ brand }) => brand))]);
  });

  // The names are fixed when the route is registered, but the offers are built on each request,
  // because offerItem needs the call.
  const banners = (names: OfferName[]) => (call: VisitorCall) => ({
    data: names.map(name => offerItem(call, name)),
  });
  visitors.get(endpoints.BASE_URL + endpoints.HOME_BANNER_TOP, banners(['deals', 'sun', 'baby']));
  visitors.get(endpoints.BASE_URL + endpoints.GET_PHARMACY_BANNERS_MIDDLE, banners(['vitamins']));
  visitors.get(endpoints.BASE_URL + endpoints.GET_PHARMACY_BANNERS_BOTTOM, banners(['basics']));
  visitors.get(`${endpoints.BASE_URL}${endpoints.PHARMACY_BANNER}:id`, call => {
    // Searching the known names checks the id and at the same time gives it the type OfferName, so
    // no cast is needed.
    const name = offerNames.find(offerName => offerName === call.pathParams.id);
    if (!name) throw pageNotFound();
    return { data: offerItem(call, name) };
  });

  /** The offers that include at least one of these products. */
  const getOffersFor = (call: VisitorCall, products: ReturnType<typeof getCategoryProducts>['products']) =>
    offerNames.filter(name => products.some(offers[name].isIncluded)).map(name => offerItem(call, name));
  // An offer is listed once, however many of the products it covers. A category without products
  // gets an empty list.
  visitors.get(`${endpoints.BASE_URL}${endpoints.COMMERCE_CATEGORY}:id`, call => ({
    data: getOffersFor(call, getCategoryProducts(call.pathParams.id!).products),
  }));
  visitors.get(`${endpoints.BASE_URL}${endpoints.COMMERCE_BRAND}:id`, call => ({
    data: getOffersFor(call, getBrandProducts(call.pathParams.id!).products),
  }));
  // Replaces the last segment of the path with a parameter that must start with that segment's
  // text, since `$&` is the matched part. For example '/banners/top' would become
  // '/banners/:name{top-.+}', which matches '/banners/top-11'.
  const bannerOfCategory = endpoints.CATEGORY_BANNER.replace(/[^/]+$/, ':name{$&-.+}');
  visitors.get(endpoints.BASE_URL + bannerOfCategory, call => {
    // The category's id is whatever follows the last hyphen: 'top-11' gives '11'. An id that
    // contained a hyphen would be cut.
    const id = call.pathParams.name!.split('-').at(-1)!;
    // At most one offer is returned, still inside a list, and the list is empty if no offer fits.
    return { data: { imageItems: getOffersFor(call, getCategoryProducts(id).products).slice(0, 1) } };
  });

  // Health products are removed before the cut to 40, so a collection is shorter than 40 only if
  // too few others remain.
  const collection = (name: string, offerType: string) => (call: VisitorCall) => ({
    data: {
      productList: toProductItems(call, withoutHealthProducts(getCollection(name)).slice(0, 40)),
      offerType,
    },
  });
  visitors.get(endpoints.BASE_URL + endpoints.TOP_DEALS, collection('top-deals', 'deals'));
  visitors.get(endpoints.BASE_URL + endpoints.ESSENTIAL_PRODUCT, collection('essentials', 'essential'));
  visitors.get(endpoints.BASE_URL + endpoints.TRENDING_PRODUCTS, collection('trending', 'trend'));

  visitors.get(`${endpoints.BASE_URL}${endpoints.GET_LANDING_PAGE_DATA}:slug`, call => {
    const data = getPharmacyPage(call, call.pathParams.slug!);
    if (!data) throw pageNotFound();
    return { data };
  });

  visitors.get(endpoints.CROSS_MODULE_COMPONENT, call => {
    const { title, categoryId, offer } = getThemeForSpeciality(call.query.key);
    // Only products that can be ordered directly are suggested: those out of stock or needing a
    // prescription are dropped before the first ten are taken.
    const products = withoutHealthProducts(getCategoryProducts(categoryId).products).filter(
      product => product.supply !== 'out' && !product.needsPrescription,
    );
    return {
      body: {
        data: {
          title: call.translate(title),
          products: toProductItems(call, products.slice(0, 10)),
          banners: offer ? [offerItem(call, offer)] : [],
          redirectionUrl: `onevelmo://online-pharmacy/c/${categoryId}`,
          isViewAll: true,
        },
      },
    };
  });
};
