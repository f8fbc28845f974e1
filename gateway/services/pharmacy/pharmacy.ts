import type { Service, VisitorCall } from '../../doors.ts';
import { pharmacyPage, themeOf } from '../../pharmacy/landing.ts';
import { items, ofMaker, onShelf } from '../../pharmacy/lists.ts';
import { brandItem, catalogueNode, offerItem, topShelves } from '../../pharmacy/records.ts';
import { refuse } from '../../refusals.ts';
import { makers, type Maker } from '../../seed/pharmacy/brands.ts';
import { offers, type OfferName } from '../../seed/pharmacy/offers.ts';

const offerNames = Object.keys(offers) as OfferName[];

const unknownPage = () => refuse(404, { en: 'There is no such page.', ar: 'هذه الصفحة غير موجودة.' });

/** How the pharmacy is ordered, and what it shows on its first pages. */
export const pharmacy: Service = ({ visitors }, at) => {
  const search = (path: string) => at.SEARCH_SERVICE_BASE_URL + path;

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

  /** The offers that include some of these products. */
  const offersOn = (call: VisitorCall, among: ReturnType<typeof onShelf>['here']) =>
    offerNames.filter(name => among.some(offers[name].choose)).map(name => offerItem(call, name));
  visitors.get(`${at.BASE_URL}${at.COMMERCE_CATEGORY}:id`, call => ({
    data: offersOn(call, onShelf(call.path.id!).here),
  }));
  visitors.get(`${at.BASE_URL}${at.COMMERCE_BRAND}:id`, call => ({
    data: offersOn(call, ofMaker(call.path.id!).here),
  }));

  visitors.get(`${at.BASE_URL}${at.GET_LANDING_PAGE_DATA}:slug`, call => {
    const data = pharmacyPage(call, call.path.slug!);
    if (!data) throw unknownPage();
    return { data };
  });

  visitors.get(at.CROSS_MODULE_COMPONENT, call => {
    const { title, shelf, offer } = themeOf(call.query.key);
    const there = onShelf(shelf).here.filter(ware => ware.supply !== 'out' && !ware.needsPrescription);
    return {
      body: {
        data: {
          title: call.say(title),
          products: items(call, there.slice(0, 10)),
          banners: offer ? [offerItem(call, offer)] : [],
          redirectionUrl: `onevelmo://online-pharmacy/c/${shelf}`,
          isViewAll: true,
        },
      },
    };
  });
};
