/*
 * Shapes homecare services, prices and categories into the plain records that the gateway answers
 * with. `detailRecord` starts from the list record of `serviceRecord` and adds the price, the
 * staff and the longer text, so a change to the list record shows on the detail page too. Texts
 * pass through `call.say`, while availability and price depend on the place that is passed in.
 * Nothing is stored: the records are built anew from the catalogue and the current call.
 */
import type { VisitorCall } from '../doors.ts';
import type { CareCategory, CareGroup } from '../seed/homecare/categories.ts';
import type { HomecareService } from '../seed/homecare/services.ts';
import { groupOf, innerServices, isPackage } from './catalogue.ts';
import { isOfferedAt, priceAt, type MarketLocation } from './places.ts';
import { nextVisit } from './slots.ts';

const DAY = 24 * 60 * 60_000;
/**
 * Counted from the time of the call, so the expiry date of a package moves forward with each
 * request.
 */
const OFFER_DAYS = 40;

const pictureOf = ({ url }: VisitorCall, picture: string) => `${url.origin}/static/tiles/${picture}.svg`;

/**
 * The keys must cover each `team` of the inner services, because `detailRecord` looks the words up
 * without a fallback.
 */
const people = {
  nurse: { en: 'Nurse', ar: 'ممرضة' },
  carer: { en: 'Carer', ar: 'مقدمة رعاية' },
  therapist: { en: 'Therapist', ar: 'اختصاصي تأهيل' },
};

/** A service as lists have it. */
export function serviceRecord(call: VisitorCall, service: HomecareService, place: MarketLocation) {
  const { id, name, picture, minutes, isRxNeeded, isConsentNeeded } = service;
  // The group supplies the preparation text and the category name, which the service itself
  // doesn't carry here.
  const group = groupOf(service);
  const kind = isPackage(service) ? 'Packages' : 'Services';
  return {
    hisid: id,
    name: call.say(name),
    dataType: kind,
    type: kind,
    photos: [{ url: pictureOf(call, picture) }],
    serviceTime: minutes,
    serviceable: isOfferedAt(service, place),
    nextavailableslot: nextVisit(call, service, place),
    isRxNeeded,
    isConsentNeeded,
    prerequisites: group.prepare && call.say(group.prepare),
    ServiceCategories: [{ name: call.say(group.name) }],
    services: isPackage(service)
      ? innerServices(service).map(inner => ({
          hisid: inner.id,
          name: call.say(inner.name),
          isRxNeeded: inner.isRxNeeded,
          isConsentNeeded: inner.isConsentNeeded,
        }))
      : [],
  };
}

/**
 * A falsy price is returned as it is, so a service without a price at this place yields no record
 * instead of one with empty fields.
 */
export function priceRecord(service: HomecareService, place: MarketLocation) {
  const price = priceAt(service, place);
  return price && { ServiceId: service.id, salesPrice: price.sale, originalPrice: price.base };
}

const paragraph = (text: string) => `<p>${text}</p>`;

/** A service as its own page has it. */
export function detailRecord(call: VisitorCall, service: HomecareService, place: MarketLocation) {
  const { about } = groupOf(service);
  // The set removes repeats: teams nurse, nurse, therapist become two resources, Nurse and
  // Therapist, in the order of their first appearance.
  const teams = new Set(innerServices(service).map(({ team }) => team));
  const text = paragraph(call.say(about));
  return {
    ...serviceRecord(call, service, place),
    price: priceRecord(service, place),
    resources: [...teams].map(team => ({ name: call.say(people[team]) })),
    ...(isPackage(service)
      ? { description: text, expirydate: new Date(call.now + OFFER_DAYS * DAY).toISOString() }
      : { longDescription: text }),
  };
}

const tile = (call: VisitorCall, { id, name, about, picture }: CareGroup) => ({
  subCategory: {
    id,
    attributes: {
      Name: call.say(name),
      Description: call.say(about),
      Photos: { data: [{ attributes: { url: pictureOf(call, picture) } }] },
    },
  },
});

/**
 * `id` is only the position counted from 1, so index 0 gives 1 and reordering the categories
 * changes it. `categoryId` carries the category's own id.
 */
export const categoryRecord = (call: VisitorCall, category: CareCategory, index: number) => ({
  id: index + 1,
  categoryId: category.id,
  name: call.say(category.name),
  description: call.say(category.description),
  photos: [{ url: pictureOf(call, category.picture) }],
  // One with a single group has no parts to choose from.
  subCategory: category.groups.length > 1 ? category.groups.map(group => tile(call, group)) : [],
});
