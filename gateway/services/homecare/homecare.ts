/*
 * Shows services and packages of care at home from the seed data and keeps the ones an account has
 * saved. The routes that show them turn ids into services with servicesOf, and written shapes the
 * records for the carousel and the details. Saved ids are kept in state.savedServices under the
 * account's id.
 */
import { dayIn } from '../../doctors/slots.ts';
import type { PatientCall, Service, VisitorCall } from '../../doors.ts';
import { refuse } from '../../refusals.ts';
import { homecareServices, homecareSources, type HomecareService } from '../../seed/homecare.ts';

const DAY = 24 * 60 * 60_000;

/**
 * Keeps the order of the ids and skips unknown ones, because flatMap drops the empty list. Without
 * ids the result is empty, so callers can pass the result of an optional split directly.
 */
const servicesOf = (ids: readonly string[] = []) =>
  ids.flatMap(id => homecareServices.find(each => each.id === id) ?? []);
/**
 * A package is a service that contains at least one other service.
 */
const isPackage = ({ services }: HomecareService) => services.length > 0;

function written(service: HomecareService, { say, url, country, now }: VisitorCall) {
  const { id, name, picture, minutes, next, isRxNeeded, services } = service;
  // The next free time is stored relative to now, so it never goes out of date: with days at 2,
  // two times DAY is added to now, and dayIn turns the sum into a day for the country.
  const [days, slot] = next;
  return {
    hisid: id,
    name: say(name),
    dataType: isPackage(service) ? 'Packages' : 'Services',
    photos: [{ url: `${url.origin}/static/tiles/${picture}.svg` }],
    serviceTime: minutes,
    nextavailableslot: { date: dayIn(country, now + days * DAY), slot },
    isRxNeeded,
    services: servicesOf(services).map(inner => ({ hisid: inner.id, isRxNeeded: inner.isRxNeeded })),
  };
}

/** Care at home: what pages show of it, and what people have saved for later. */
export const homecare: Service = ({ visitors, patients }, at) => {
  visitors.get(at.HOMECARE_CAROUSEL_API + at.HOMECARE_SERVICE_CATEGORIES_CAROUSEL, call => {
    // A sourceId that homecareSources doesn't know gives undefined, and so two empty lists.
    const found = servicesOf(homecareSources[call.query.sourceId ?? '']);
    const write = (service: HomecareService) => written(service, call);
    return {
      response: [
        {
          services: found.filter(service => !isPackage(service)).map(write),
          packages: found.filter(isPackage).map(write),
        },
      ],
    };
  });

  visitors.get(at.HOMECARE_SEARCH_API + at.HOMECARE_SERVICE_PRICE_URL, ({ query }) => ({
    response: {
      data: servicesOf(query.hisids?.split(',')).map(({ id, price, fullPrice }) => ({
        ServiceId: id,
        salesPrice: price,
        originalPrice: fullPrice,
      })),
    },
  }));
  visitors.get(at.HOMECARE_SEARCH_API + at.HOMECARE_SERVICE_CATEGORIES_DETAIL, call => ({
    response: servicesOf(call.query.ids?.split(',')).map(service => written(service, call)),
  }));

  patients.get(at.BASE_URL + at.GET_WISH_LIST_HOMECARE_SKU_IDS, ({ state, account }) => {
    const ids = state.savedServices[account.id] ?? [];
    // The list is sent as an object keyed by position, so ['a'] becomes { 0: 'a' }, or as null
    // when nothing is saved.
    return { data: ids.length ? { ...ids } : null };
  });
  const save =
    (isSaved: boolean) =>
    ({ state, account, path }: PatientCall) => {
      const [service] = servicesOf([path.id!]);
      if (!service) throw refuse(404, { en: 'There is no such service.', ar: 'هذه الخدمة غير موجودة.' });
      // Removing the id before adding it prevents duplicates and puts a service that is saved
      // again last.
      const others = (state.savedServices[account.id] ?? []).filter(id => id !== service.id);
      state.savedServices[account.id] = isSaved ? [...others, service.id] : others;
      return {};
    };
  patients.post(`${at.BASE_URL}${at.ADD_TO_WISH_HOMECARE_LIST}:id`, save(true));
  patients.delete(`${at.BASE_URL}${at.REMOVE_FROM_WISH_HOMECARE_LIST}:id`, save(false));
};
