import type { PatientCall, Service, VisitorCall } from '../../routers.ts';
import { groupOf, belongsTo, isPackage, findService, findServices } from '../../homecare/catalogue.ts';
import { namesOf, findCare, findMatchingServices } from '../../homecare/find.ts';
import { toMarketLocation, zoneOf } from '../../homecare/places.ts';
import { noSuchService } from '../../homecare/refusals.ts';
import { categoryRecord, detailRecord, priceRecord, serviceRecord } from '../../homecare/serviceRecords.ts';
import { createPdf } from '../../pdf.ts';
import { refuse } from '../../refusals.ts';
import { search } from '../../search.ts';
import { careCategories } from '../../seed/homecare/categories.ts';
import { homecareServices, homecareSources, type HomecareService } from '../../seed/homecare/services.ts';

const MOST = 6;

const placeOf = ({ country, query }: VisitorCall) =>
  toMarketLocation(country, query.latitude, query.longitude);

/** The page of a list that somebody asks for: what can be had first. */
function listed(call: VisitorCall) {
  const { dataType = '', search: typed, category } = call.query;
  const place = placeOf(call);
  const asked = typed ? findCare(typed) : homecareServices;
  const found = zoneOf(place)
    ? asked
        .filter(service => dataType.includes(isPackage(service) ? 'packages' : 'services'))
        .filter(service => !category || belongsTo(service, category))
        .map(service => serviceRecord(call, service, place))
        .toSorted((one, other) => Number(!one.nextavailableslot) - Number(!other.nextavailableslot))
    : [];
  const size = Number(call.query.limit) || 25;
  const from = (Math.max(1, Number(call.query.page) || 1) - 1) * size;
  const page = found.slice(from, from + size);
  return {
    services: page.filter(({ dataType: kind }) => kind === 'Services'),
    packages: page.filter(({ dataType: kind }) => kind === 'Packages'),
    totalCount: found.length,
  };
}

function suggestions({ query, translate }: VisitorCall) {
  const { q = '' } = query;
  const { services, groups } = search(q, fits => ({
    services: findMatchingServices(fits).slice(0, MOST),
    groups: careCategories.flatMap(category => category.groups).filter(group => fits(...namesOf(group))),
  }));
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

/** Care at home: what is offered where, and what people have saved for later. */
export const careCatalogue: Service = ({ anyone, visitors, patients }, at) => {
  const search = at.HOMECARE_SEARCH_API;
  visitors.get(at.HOMECARE_CAROUSEL_API + at.HOMECARE_SERVICE_CATEGORIES_CAROUSEL, call => {
    const found = findServices(homecareSources[call.query.sourceId ?? '']);
    const write = (service: HomecareService) => serviceRecord(call, service, placeOf(call));
    return {
      response: [
        {
          services: found.filter(service => !isPackage(service)).map(write),
          packages: found.filter(isPackage).map(write),
        },
      ],
    };
  });
  visitors.get(search + at.HOMECARE_SERVICE_CATEGORIES, call => ({
    response: careCategories.map((category, index) => categoryRecord(call, category, index)),
  }));
  visitors.get(search + at.HOMECARE_SERVICES_PACKAGES, listed);
  visitors.get(search + at.HOMECARE_LOCATION_SERVICE, call => ({
    response: { data: { isProduct: !!zoneOf(placeOf(call)) } },
  }));
  visitors.get(search + at.HOMECARE_SERVICE_PRICE_URL, call => ({
    response: {
      data: findServices(call.query.hisids?.split(',')).flatMap(
        service => priceRecord(service, placeOf(call)) ?? [],
      ),
    },
  }));
  visitors.get(search + at.HOMECARE_SERVICE_CATEGORIES_DETAIL, call => ({
    response: findServices(call.query.ids?.split(',')).map(service =>
      serviceRecord(call, service, placeOf(call)),
    ),
  }));
  visitors.get(`${search}${at.HOMECARE_SERVICE_CATEGORIES_DETAIL}/:id`, call => {
    const service = findService(call.pathParams.id);
    if (!service) throw noSuchService();
    return { response: [detailRecord(call, service, placeOf(call))] };
  });
  visitors.get(at.DYNAMIC_SEARCH_BASE_URL + at.HOMECARE_AUTOSUGGEST_SEARCH, suggestions);

  // Phones fetch it without a credential.
  anyone.get(`${at.BASE_URL}${at.HOMECARE_CONSENT_FORM}:id`, ({ pathParams }) => {
    const service = findService(pathParams.id);
    if (!service?.isConsentNeeded)
      throw refuse(404, { en: 'There is no consent form.', ar: 'لا يوجد نموذج موافقة.' });
    const lines = ['Consent form', service.name.en, '', 'Name: ____________', 'Signature: ____________'];
    return new Response(createPdf(lines), { headers: { 'content-type': 'application/pdf' } });
  });

  patients.get(at.BASE_URL + at.GET_WISH_LIST_HOMECARE_SKU_IDS, ({ state, account }) => {
    const ids = state.savedServices[account.id] ?? [];
    return { data: ids.length ? { ...ids } : null };
  });
  const save =
    (isSaved: boolean) =>
    ({ state, account, pathParams }: PatientCall) => {
      const service = findService(pathParams.id);
      if (!service) throw noSuchService();
      const others = (state.savedServices[account.id] ?? []).filter(id => id !== service.id);
      state.savedServices[account.id] = isSaved ? [...others, service.id] : others;
      return {};
    };
  patients.post(`${at.BASE_URL}${at.ADD_TO_WISH_HOMECARE_LIST}:id`, save(true));
  patients.delete(`${at.BASE_URL}${at.REMOVE_FROM_WISH_HOMECARE_LIST}:id`, save(false));
};
