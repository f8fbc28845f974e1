import { getCollection } from '../../pharmacy/collections.ts';
import { getPharmacyPage, getThemeForSpeciality } from '../../pharmacy/landing.ts';
import {
  toProductItems,
  withoutHealthProducts,
  getBrandProducts,
  getShelfProducts,
} from '../../pharmacy/lists.ts';
import {
  brandItem,
  catalogueNode,
  offerItem,
  shelfItem,
  shelfTree,
  topShelves,
} from '../../pharmacy/records.ts';
import { refuse } from '../../refusals.ts';
import type { Service, VisitorCall } from '../../routers.ts';
import { makers, type Maker } from '../../seed/pharmacy/brands.ts';
import { shelves } from '../../seed/pharmacy/catalogue.ts';
import { offers, type OfferName } from '../../seed/pharmacy/offers.ts';

const offerNames = Object.keys(offers) as OfferName[];
const popularShelfIds = ['11', '21', '31', '32', '51', '61', '71', '12'];
const conditionShelfIds = ['141', '142', '122', '131', '123', '221'];

const pageNotFound = () => refuse(404, { en: 'There is no such page.', ar: 'هذه الصفحة غير موجودة.' });

/** The shelves, brands, banners and collections of the pharmacy. */
export const pharmacy: Service = ({ visitors }, endpoints) => {
  const getSearchUrl = (path: string) => endpoints.SEARCH_SERVICE_BASE_URL + path;
  const shelfList = (call: VisitorCall, listedShelves = shelves) => ({
    data: listedShelves.map(shelf => shelfItem(call, shelf)),
  });
  const findShelvesById = (ids: string[]) => shelves.filter(({ id }) => ids.includes(id));

  visitors.get(endpoints.BASE_URL + endpoints.CATEGORY_BY_LEVEL, call =>
    shelfList(
      call,
      shelves.filter(({ level }) => level === Number(call.query.level)),
    ),
  );
  visitors.get(endpoints.BASE_URL + endpoints.CATEGORY_BY_PARENTID, call =>
    shelfList(call, getShelfProducts(call.query.parentId ?? '').shelf.children),
  );
  visitors.get(getSearchUrl(endpoints.NEW_CATEGORY_API), call => shelfList(call));
  visitors.get(endpoints.BASE_URL + endpoints.POPULAR_CATEGORIES, call =>
    shelfList(call, findShelvesById(popularShelfIds)),
  );
  visitors.get(endpoints.BASE_URL + endpoints.HEALTH_CONDITIONS, call =>
    shelfList(call, findShelvesById(conditionShelfIds)),
  );

  visitors.get(getSearchUrl(endpoints.CATEGORY_TREE()), call => ({
    data: topShelves().map(shelf => shelfTree(call, shelf, Number(call.query.subCategoryLevel) || 3)),
  }));
  visitors.get(endpoints.PHARMACY_CATEGORIES_MENU, call => ({
    data: topShelves().map(shelf => shelfTree(call, shelf, 2)),
  }));
  visitors.get(endpoints.BASE_URL + endpoints.VENDURE_CATEGORY_TREE, call => [
    {
      id: '0',
      name: 'root',
      children: topShelves().map((shelf, index) => catalogueNode(call, shelf, index + 1)),
    },
  ]);

  const brandList = (call: VisitorCall, listedMakers: Maker[]) => {
    const { key, value, pageSize, pageFrom } = call.query;
    const matches =
      key === 'promoted' ? listedMakers.filter(({ isPromoted }) => `${isPromoted}` === value) : listedMakers;
    const first = Number(pageFrom) || 0;
    return {
      data: matches
        .slice(first, first + (Number(pageSize) || makers.length))
        .map(maker => brandItem(call, maker)),
    };
  };
  visitors.get(getSearchUrl(endpoints.NEW_BRANDS_API), call => brandList(call, makers));
  visitors.get(endpoints.BASE_URL + endpoints.GET_PHARMACY_SHOP_BY_BRAND, call =>
    brandList(
      call,
      makers.filter(({ isPromoted }) => isPromoted),
    ),
  );
  visitors.get(getSearchUrl(endpoints.BRAND_BY_CATEGORY), call => {
    const { products: shelfProducts } = getShelfProducts(call.query.categoryId ?? '');
    return brandList(call, [...new Set(shelfProducts.map(({ maker }) => maker))]);
  });

  const banners = (names: OfferName[]) => (call: VisitorCall) => ({
    data: names.map(name => offerItem(call, name)),
  });
  visitors.get(endpoints.BASE_URL + endpoints.HOME_BANNER_TOP, banners(['deals', 'sun', 'baby']));
  visitors.get(endpoints.BASE_URL + endpoints.GET_PHARMACY_BANNERS_MIDDLE, banners(['vitamins']));
  visitors.get(endpoints.BASE_URL + endpoints.GET_PHARMACY_BANNERS_BOTTOM, banners(['basics']));
  visitors.get(`${endpoints.BASE_URL}${endpoints.PHARMACY_BANNER}:id`, call => {
    const name = offerNames.find(offerName => offerName === call.pathParams.id);
    if (!name) throw pageNotFound();
    return { data: offerItem(call, name) };
  });

  /** The offers that include at least one of these products. */
  const getOffersFor = (call: VisitorCall, products: ReturnType<typeof getShelfProducts>['products']) =>
    offerNames.filter(name => products.some(offers[name].isIncluded)).map(name => offerItem(call, name));
  visitors.get(`${endpoints.BASE_URL}${endpoints.COMMERCE_CATEGORY}:id`, call => ({
    data: getOffersFor(call, getShelfProducts(call.pathParams.id!).products),
  }));
  visitors.get(`${endpoints.BASE_URL}${endpoints.COMMERCE_BRAND}:id`, call => ({
    data: getOffersFor(call, getBrandProducts(call.pathParams.id!).here),
  }));
  const bannerOfShelf = endpoints.CATEGORY_BANNER.replace(/[^/]+$/, ':name{$&-.+}');
  visitors.get(endpoints.BASE_URL + bannerOfShelf, call => {
    const id = call.pathParams.name!.split('-').at(-1)!;
    return { data: { imageItems: getOffersFor(call, getShelfProducts(id).products).slice(0, 1) } };
  });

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
    const { title, shelf, offer } = getThemeForSpeciality(call.query.key);
    const products = withoutHealthProducts(getShelfProducts(shelf).products).filter(
      product => product.supply !== 'out' && !product.needsPrescription,
    );
    return {
      body: {
        data: {
          title: call.translate(title),
          products: toProductItems(call, products.slice(0, 10)),
          banners: offer ? [offerItem(call, offer)] : [],
          redirectionUrl: `onevelmo://online-pharmacy/c/${shelf}`,
          isViewAll: true,
        },
      },
    };
  });
};
