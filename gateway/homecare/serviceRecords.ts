/*
 * Services, prices and categories from the catalogue are shaped here into the records that the
 * pages for care at home receive. Names are translated for the call, while prices, availability
 * and the next free visit depend on the location. detailRecord extends serviceRecord, so a service
 * has the same basic fields on its own page as in a list.
 */
import type { VisitorCall } from '../routers.ts';
import type { CareCategory, CareGroup } from '../seed/homecare/categories.ts';
import type { HomecareService } from '../seed/homecare/services.ts';
import { groupOf, innerServices, isPackage } from './catalogue.ts';
import { isOfferedAt, priceAt, type MarketLocation } from './places.ts';
import { nextVisit } from './slots.ts';

const DAY = 24 * 60 * 60_000;
/**
 * The offer has no fixed end: the expiry date is counted from each request.
 */
const OFFER_DAYS = 40;

const pictureOf = ({ url }: VisitorCall, picture: string) => `${url.origin}/static/tiles/${picture}.svg`;

/**
 * The keys are the teams of the services. A new team needs an entry here, or detailRecord has no
 * name to translate.
 */
const professions = {
  nurse: { en: 'Nurse', ar: 'ممرضة' },
  carer: { en: 'Carer', ar: 'مقدمة رعاية' },
  therapist: { en: 'Therapist', ar: 'اختصاصي تأهيل' },
};

/** A service, as in lists. */
export function serviceRecord(call: VisitorCall, service: HomecareService, location: MarketLocation) {
  const { id, name, picture, minutes, isRxNeeded, isConsentNeeded } = service;
  const group = groupOf(service);
  const kind = isPackage(service) ? 'Packages' : 'Services';
  // The inner services are listed only for a package. For a single service innerServices would
  // return the service itself, so the list is left empty instead.
  return {
    hisid: id,
    name: call.translate(name),
    dataType: kind,
    type: kind,
    photos: [{ url: pictureOf(call, picture) }],
    serviceTime: minutes,
    serviceable: isOfferedAt(service, location),
    nextavailableslot: nextVisit(call, service, location),
    isRxNeeded,
    isConsentNeeded,
    prerequisites: group.preparation && call.translate(group.preparation),
    ServiceCategories: [{ name: call.translate(group.name) }],
    services: isPackage(service)
      ? innerServices(service).map(inner => ({
          hisid: inner.id,
          name: call.translate(inner.name),
          isRxNeeded: inner.isRxNeeded,
          isConsentNeeded: inner.isConsentNeeded,
        }))
      : [],
  };
}

export function priceRecord(service: HomecareService, location: MarketLocation) {
  // A service without a price gives undefined here, which is passed on instead of a record.
  const price = priceAt(service, location);
  return price && { ServiceId: service.id, salesPrice: price.sale, originalPrice: price.base };
}

const paragraph = (text: string) => `<p>${text}</p>`;

/** A service, as on its own page. */
export function detailRecord(call: VisitorCall, service: HomecareService, location: MarketLocation) {
  const { description: about } = groupOf(service);
  // The set names each profession once, even if a package has several sessions with the same team.
  const teams = new Set(innerServices(service).map(({ team }) => team));
  const text = paragraph(call.translate(about));
  // The text goes into a different field for a package than for a single service, and only a
  // package expires: a request on 24 December 2026 gives 2 February 2027.
  return {
    ...serviceRecord(call, service, location),
    price: priceRecord(service, location),
    resources: [...teams].map(team => ({ name: call.translate(professions[team]) })),
    ...(isPackage(service)
      ? { description: text, expirydate: new Date(call.now + OFFER_DAYS * DAY).toISOString() }
      : { longDescription: text }),
  };
}

const tile = (call: VisitorCall, { id, name, description, picture }: CareGroup) => ({
  subCategory: {
    id,
    attributes: {
      Name: call.translate(name),
      Description: call.translate(description),
      Photos: { data: [{ attributes: { url: pictureOf(call, picture) } }] },
    },
  },
});

/**
 * The numeric id is just the position in the list, starting at 1, so it changes if the categories
 * are reordered; categoryId doesn't.
 */
export const categoryRecord = (call: VisitorCall, category: CareCategory, index: number) => ({
  id: index + 1,
  categoryId: category.id,
  name: call.translate(category.name),
  description: call.translate(category.description),
  photos: [{ url: pictureOf(call, category.picture) }],
  // A category with a single group has no subcategories to choose from.
  subCategory: category.groups.length > 1 ? category.groups.map(group => tile(call, group)) : [],
});
