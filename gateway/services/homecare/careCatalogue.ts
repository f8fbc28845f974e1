/*
 * Answers what care at home is on offer at a position, with lists, search suggestions, details,
 * prices and consent forms, and keeps each account's saved services. Most reads follow one path:
 * the query's ids or search text select services, getLocation turns the coordinates into a market
 * location, and the serviceRecords functions combine the two into what is sent. Only the routes
 * for saving write anything, to state.savedServices under the account's id.
 */
import { groupOf, belongsTo, isPackage, findService, findServices } from '../../homecare/catalogue.ts';
import { namesOf, findCare, findMatchingServices } from '../../homecare/find.ts';
import { toMarketLocation, zoneOf } from '../../homecare/places.ts';
import { noSuchService } from '../../homecare/refusals.ts';
import { categoryRecord, detailRecord, priceRecord, serviceRecord } from '../../homecare/serviceRecords.ts';
import { createPdf } from '../../pdf.ts';
import { refuse } from '../../refusals.ts';
import type { PatientCall, Service, VisitorCall } from '../../routers.ts';
import { search } from '../../search.ts';
import { careCategories } from '../../seed/homecare/categories.ts';
import { homecareServices, homecareSources, type HomecareService } from '../../seed/homecare/services.ts';

/**
 * Limits the suggested services only; matching groups are all added after them.
 */
const MAX_SUGGESTIONS = 6;

const getLocation = ({ country, query }: VisitorCall) =>
  toMarketLocation(country, query.latitude, query.longitude);

/** One page of a list of services. Services with free times come first. */
function getList(call: VisitorCall) {
  const { dataType = '', search: searchText, category } = call.query;
  const location = getLocation(call);
  const candidates = searchText ? findCare(searchText) : homecareServices;
  // A location outside every zone gives an empty list with totalCount 0. Since dataType is
  // searched as text, 'services,packages' lets both kinds through, and a missing one lets none
  // through. The sort key is 0 with a free time and 1 without, and the sort is stable, so services
  // with equal keys keep the order of the candidates.
  const matches = zoneOf(location)
    ? candidates
        .filter(service => dataType.includes(isPackage(service) ? 'packages' : 'services'))
        .filter(service => !category || belongsTo(service, category))
        .map(service => serviceRecord(call, service, location))
        .toSorted((first, second) => Number(!first.nextavailableslot) - Number(!second.nextavailableslot))
    : [];
  const size = Number(call.query.limit) || 25;
  // Page 3 with a size of 25 starts at (3 - 1) * 25 = 50. A page that is missing, 0 or negative
  // counts as page 1.
  const from = (Math.max(1, Number(call.query.page) || 1) - 1) * size;
  const page = matches.slice(from, from + size);
  // The page is cut before it is split by kind, so services and packages together fill at most one
  // page. The total counts all matches, not just this page.
  return {
    services: page.filter(({ dataType: kind }) => kind === 'Services'),
    packages: page.filter(({ dataType: kind }) => kind === 'Packages'),
    totalCount: matches.length,
  };
}

function getSuggestions({ query, translate }: VisitorCall) {
  const { q = '' } = query;
  const { services, groups } = search(q, matches => ({
    services: findMatchingServices(matches).slice(0, MAX_SUGGESTIONS),
    groups: careCategories.flatMap(category => category.groups).filter(group => matches(...namesOf(group))),
  }));
  // A service carries its id and the typed text in matching. A group has no id and repeats its own
  // translated name there.
  return {
    suggestions: [
      ...services.map(service => ({
        id: service.id,
        name: translate(service.name),
        categoryName: translate(groupOf(service).name),
        matching: q,
      })),
      ...groups.map(({ name }) => ({ categoryName: translate(name), matching: translate(name) })),
    ],
  };
}

/** The services at home, where they are offered, and which ones the user has saved. */
export const careCatalogue: Service = ({ anyone, visitors, patients }, endpoints) => {
  const searchUrl = endpoints.HOMECARE_SEARCH_API;
  visitors.get(endpoints.HOMECARE_CAROUSEL_API + endpoints.HOMECARE_SERVICE_CATEGORIES_CAROUSEL, call => {
    const services = findServices(homecareSources[call.query.sourceId ?? '']);
    const toRecord = (service: HomecareService) => serviceRecord(call, service, getLocation(call));
    return {
      response: [
        {
          services: services.filter(service => !isPackage(service)).map(toRecord),
          packages: services.filter(isPackage).map(toRecord),
        },
      ],
    };
  });
  visitors.get(searchUrl + endpoints.HOMECARE_SERVICE_CATEGORIES, call => ({
    response: careCategories.map((category, index) => categoryRecord(call, category, index)),
  }));
  visitors.get(searchUrl + endpoints.HOMECARE_SERVICES_PACKAGES, getList);
  // Uses the same zone test as getList, so where this answers false that list is empty.
  visitors.get(searchUrl + endpoints.HOMECARE_LOCATION_SERVICE, call => ({
    response: { data: { isProduct: !!zoneOf(getLocation(call)) } },
  }));
  // Services without a price record are dropped, so the answer can be shorter than the list of
  // ids, and positions in the two needn't agree.
  visitors.get(searchUrl + endpoints.HOMECARE_SERVICE_PRICE_URL, call => ({
    response: {
      data: findServices(call.query.hisids?.split(',')).flatMap(
        service => priceRecord(service, getLocation(call)) ?? [],
      ),
    },
  }));
  visitors.get(searchUrl + endpoints.HOMECARE_SERVICE_CATEGORIES_DETAIL, call => ({
    response: findServices(call.query.ids?.split(',')).map(service =>
      serviceRecord(call, service, getLocation(call)),
    ),
  }));
  visitors.get(`${searchUrl}${endpoints.HOMECARE_SERVICE_CATEGORIES_DETAIL}/:id`, call => {
    const service = findService(call.pathParams.id);
    if (!service) throw noSuchService();
    return { response: [detailRecord(call, service, getLocation(call))] };
  });
  visitors.get(endpoints.DYNAMIC_SEARCH_BASE_URL + endpoints.HOMECARE_AUTOSUGGEST_SEARCH, getSuggestions);

  // Phones download this file without a token.
  anyone.get(`${endpoints.BASE_URL}${endpoints.HOMECARE_CONSENT_FORM}:id`, ({ pathParams }) => {
    const service = findService(pathParams.id);
    // An unknown id and a service that needs no consent get the same 404, because the optional
    // chaining gives undefined for the first.
    if (!service?.isConsentNeeded)
      throw refuse(404, { en: 'There is no consent form.', ar: 'لا يوجد نموذج موافقة.' });
    const lines = ['Consent form', service.name.en, '', 'Name: ____________', 'Signature: ____________'];
    return new Response(createPdf(lines), { headers: { 'content-type': 'application/pdf' } });
  });

  patients.get(endpoints.BASE_URL + endpoints.GET_WISH_LIST_HOMECARE_SKU_IDS, ({ state, account }) => {
    const ids = state.savedServices[account.id] ?? [];
    // Spreading a list into an object makes its positions the keys: ['a', 'b'] becomes { 0: 'a',
    // 1: 'b' }. An empty list is sent as null instead of an empty object.
    return { data: ids.length ? { ...ids } : null };
  });
  // Builds the handlers for both saving and removing.
  const setSaved =
    (isSaved: boolean) =>
    ({ state, account, pathParams }: PatientCall) => {
      const service = findService(pathParams.id);
      if (!service) throw noSuchService();
      // Taking the id out first keeps the list free of duplicates: saving a service again moves it
      // to the end, and removing one that wasn't saved changes nothing.
      const otherIds = (state.savedServices[account.id] ?? []).filter(id => id !== service.id);
      state.savedServices[account.id] = isSaved ? [...otherIds, service.id] : otherIds;
      return {};
    };
  patients.post(`${endpoints.BASE_URL}${endpoints.ADD_TO_WISH_HOMECARE_LIST}:id`, setSaved(true));
  patients.delete(`${endpoints.BASE_URL}${endpoints.REMOVE_FROM_WISH_HOMECARE_LIST}:id`, setSaved(false));
};
