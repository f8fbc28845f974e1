import type { Service, VisitorCall } from '../../routers.ts';
import { getPharmacyPage, getThemeForSpeciality } from '../../pharmacy/landing.ts';
import { getCollection } from '../../pharmacy/collections.ts';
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
import { makers, type Maker } from '../../seed/pharmacy/brands.ts';
import { shelves } from '../../seed/pharmacy/catalogue.ts';
import { offers, type OfferName } from '../../seed/pharmacy/offers.ts';

const offerNames = Object.keys(offers) as OfferName[];
const popular = ['11', '21', '31', '32', '51', '61', '71', '12'];
const conditions = ['141', '142', '122', '131', '123', '221'];

const unknownPage = () => refuse(404, { en: 'There is no such page.', ar: 'هذه الصفحة غير موجودة.' });

/** How the pharmacy is ordered, and what it shows on its first pages. */
export const pharmacy: Service = ({ visitors }, at) => {
  const search = (path: string) => at.SEARCH_SERVICE_BASE_URL + path;
  const shelfList = (call: VisitorCall, among = shelves) => ({
    data: among.map(shelf => shelfItem(call, shelf)),
  });
  const named = (ids: string[]) => shelves.filter(({ id }) => ids.includes(id));

  visitors.get(at.BASE_URL + at.CATEGORY_BY_LEVEL, call =>
    shelfList(
      call,
      shelves.filter(({ level }) => level === Number(call.query.level)),
    ),
  );
  visitors.get(at.BASE_URL + at.CATEGORY_BY_PARENTID, call =>
    shelfList(call, getShelfProducts(call.query.parentId ?? '').shelf.below),
  );
  visitors.get(search(at.NEW_CATEGORY_API), call => shelfList(call));
  visitors.get(at.BASE_URL + at.POPULAR_CATEGORIES, call => shelfList(call, named(popular)));
  visitors.get(at.BASE_URL + at.HEALTH_CONDITIONS, call => shelfList(call, named(conditions)));

  visitors.get(search(at.CATEGORY_TREE()), call => ({
    data: topShelves().map(shelf => shelfTree(call, shelf, Number(call.query.subCategoryLevel) || 3)),
  }));
  visitors.get(at.PHARMACY_CATEGORIES_MENU, call => ({
    data: topShelves().map(shelf => shelfTree(call, shelf, 2)),
  }));
  visitors.get(at.BASE_URL + at.VENDURE_CATEGORY_TREE, call => [
    {
      id: '0',
      name: 'root',
      children: topShelves().map((shelf, place) => catalogueNode(call, shelf, place + 1)),
    },
  ]);

  const brandList = (call: VisitorCall, among: Maker[]) => {
    const { key, value, pageSize, pageFrom } = call.query;
    const wanted = key === 'promoted' ? among.filter(({ isPromoted }) => `${isPromoted}` === value) : among;
    const first = Number(pageFrom) || 0;
    return {
      data: wanted
        .slice(first, first + (Number(pageSize) || makers.length))
        .map(maker => brandItem(call, maker)),
    };
  };
  visitors.get(search(at.NEW_BRANDS_API), call => brandList(call, makers));
  visitors.get(at.BASE_URL + at.GET_PHARMACY_SHOP_BY_BRAND, call =>
    brandList(
      call,
      makers.filter(({ isPromoted }) => isPromoted),
    ),
  );
  visitors.get(search(at.BRAND_BY_CATEGORY), call => {
    const { products: here } = getShelfProducts(call.query.categoryId ?? '');
    return brandList(call, [...new Set(here.map(({ maker }) => maker))]);
  });

  const banners = (names: OfferName[]) => (call: VisitorCall) => ({
    data: names.map(name => offerItem(call, name)),
  });
  visitors.get(at.BASE_URL + at.HOME_BANNER_TOP, banners(['deals', 'sun', 'baby']));
  visitors.get(at.BASE_URL + at.GET_PHARMACY_BANNERS_MIDDLE, banners(['vitamins']));
  visitors.get(at.BASE_URL + at.GET_PHARMACY_BANNERS_BOTTOM, banners(['basics']));
  visitors.get(`${at.BASE_URL}${at.PHARMACY_BANNER}:id`, call => {
    const name = offerNames.find(known => known === call.pathParams.id);
    if (!name) throw unknownPage();
    return { data: offerItem(call, name) };
  });

  /** The offers that include some of these products. */
  const offersOn = (call: VisitorCall, among: ReturnType<typeof getShelfProducts>['products']) =>
    offerNames.filter(name => among.some(offers[name].choose)).map(name => offerItem(call, name));
  visitors.get(`${at.BASE_URL}${at.COMMERCE_CATEGORY}:id`, call => ({
    data: offersOn(call, getShelfProducts(call.pathParams.id!).products),
  }));
  visitors.get(`${at.BASE_URL}${at.COMMERCE_BRAND}:id`, call => ({
    data: offersOn(call, getBrandProducts(call.pathParams.id!).here),
  }));
  const bannerOfShelf = at.CATEGORY_BANNER.replace(/[^/]+$/, ':name{$&-.+}');
  visitors.get(at.BASE_URL + bannerOfShelf, call => {
    const id = call.pathParams.name!.split('-').at(-1)!;
    return { data: { imageItems: offersOn(call, getShelfProducts(id).products).slice(0, 1) } };
  });

  const collection = (name: string, offerType: string) => (call: VisitorCall) => ({
    data: {
      productList: toProductItems(call, withoutHealthProducts(getCollection(name)).slice(0, 40)),
      offerType,
    },
  });
  visitors.get(at.BASE_URL + at.TOP_DEALS, collection('top-deals', 'deals'));
  visitors.get(at.BASE_URL + at.ESSENTIAL_PRODUCT, collection('essentials', 'essential'));
  visitors.get(at.BASE_URL + at.TRENDING_PRODUCTS, collection('trending', 'trend'));

  visitors.get(`${at.BASE_URL}${at.GET_LANDING_PAGE_DATA}:slug`, call => {
    const data = getPharmacyPage(call, call.pathParams.slug!);
    if (!data) throw unknownPage();
    return { data };
  });

  visitors.get(at.CROSS_MODULE_COMPONENT, call => {
    const { title, shelf, offer } = getThemeForSpeciality(call.query.key);
    const there = withoutHealthProducts(getShelfProducts(shelf).products).filter(
      ware => ware.supply !== 'out' && !ware.needsPrescription,
    );
    return {
      body: {
        data: {
          title: call.translate(title),
          products: toProductItems(call, there.slice(0, 10)),
          banners: offer ? [offerItem(call, offer)] : [],
          redirectionUrl: `onevelmo://online-pharmacy/c/${shelf}`,
          isViewAll: true,
        },
      },
    };
  });
};
