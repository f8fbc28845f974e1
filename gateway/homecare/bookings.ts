import { randomUUID } from 'node:crypto';
import { patientIdsOf } from '../accounts.ts';
import { sentIn, type PatientCall } from '../doors.ts';
import { innerServices, isPackage, serviceOf } from './catalogue.ts';
import { crewFor, isOfferedAt, placeIn, priceAt, type MarketLocation } from './places.ts';
import type { CareBooking, CareVisit } from './records.ts';
import { noSuchBooking, notYourBooking, refuseCare, timeIsTaken } from './refusals.ts';
import { isFree, isHeld, isPeriod, spanOf } from './slots.ts';

const notOffered = () =>
  refuseCare(409, {
    en: 'One of these services isn’t offered at this address. Please choose another address.',
    ar: 'إحدى هذه الخدمات غير متاحة في هذا العنوان. يرجى اختيار عنوان آخر.',
  });

/** A booking by its number, or by the one that it had while its times were held. */
export function bookingCalled({ state, account }: PatientCall, id = '') {
  const booking =
    state.careBookings[id] ?? Object.values(state.careBookings).find(({ heldAs }) => heldAs === id);
  if (!booking) throw noSuchBooking();
  if (booking.accountId !== account.id) throw notYourBooking();
  return booking;
}

interface Wanted {
  serviceDateTime?: string;
  schedule?: string;
  bookedservices?: { typeId?: string; packageId?: string }[];
}

/** The crew that does everything in a visit. Services that need several crews are refused. */
function crewOf(place: MarketLocation, services: { typeId?: string; packageId?: string }[]) {
  const crews = services.map(({ typeId, packageId }) => {
    const service = serviceOf(typeId);
    const offer = packageId ? serviceOf(packageId) : service;
    if (!service || !offer || !isOfferedAt(offer, place) || !priceAt(offer, place)) throw notOffered();
    if (packageId && !offer.services.includes(service.id)) throw notOffered();
    return innerServices(service).map(inner => crewFor(inner, place));
  });
  const [crew, ...others] = new Set(crews.flat());
  if (!crew || others.length)
    throw refuseCare(409, {
      en: 'These services don’t fit into one visit. Please choose separate times.',
      ar: 'لا يمكن تقديم هذه الخدمات في زيارة واحدة. يرجى اختيار موعد لكل منها.',
    });
  return crew;
}

function toVisit(
  place: MarketLocation,
  { serviceDateTime = '', schedule = '', bookedservices = [] }: Wanted,
): CareVisit {
  const date = String(serviceDateTime).slice(0, 10);
  if (!/^\d{4}-\d\d-\d\d$/.test(date) || !isPeriod(schedule)) throw timeIsTaken();
  return {
    id: randomUUID(),
    date,
    period: schedule,
    crew: crewOf(place, bookedservices),
    services: bookedservices.map(({ typeId, packageId }) => ({
      id: String(typeId),
      packageId: packageId || undefined,
    })),
  };
}

/** In the order of their times, so that the first one is the next. */
const inOrder = (country: MarketLocation['country'], visits: readonly CareVisit[]) => {
  const startOf = ({ date, period }: CareVisit) => spanOf(country, date, period).start;
  return visits.toSorted((one, other) => startOf(one) - startOf(other));
};

/** In minor units. A package is paid once, however many visits it takes. */
function amountOf(place: MarketLocation, visits: readonly CareVisit[]) {
  const services = visits.flatMap(visit => visit.services);
  const packages = new Set(services.flatMap(({ packageId }) => packageId ?? []));
  const single = services.flatMap(({ id, packageId }) => (packageId ? [] : id));
  return [...single, ...packages].reduce(
    (sum, id) => sum + Math.round(priceAt(serviceOf(id)!, place)!.sale * 100),
    0,
  );
}

/** Keeps the times for somebody who is about to pay. What the account has held before is free again. */
export function hold(call: PatientCall) {
  const { state, account, now, country } = call;
  const { customerInfo = {}, consignments = [] } = sentIn<{
    customerInfo?: Partial<Record<string, string>>;
    consignments?: Wanted[];
  }>(call);
  const { customerId = '' } = customerInfo;
  if (!patientIdsOf(account).includes(customerId)) throw notYourBooking();
  const place = placeIn(country, customerInfo.latitude, customerInfo.longitude);
  const visits = inOrder(
    country,
    consignments.map(wanted => toVisit(place, wanted)),
  );
  if (!visits.length) throw timeIsTaken();

  const names = visits.map(({ crew, date, period }) => [crew, date, period].join());
  if (new Set(names).size < names.length || visits.some(visit => !isFree(call, place, visit)))
    throw timeIsTaken();
  for (const booking of Object.values(state.careBookings))
    if (booking.accountId === account.id && isHeld(booking, now)) booking.isCancelled = true;

  state.lastCareNumber += 1;
  const { name = '', phone = '', email = '', city = '', address = '' } = customerInfo;
  const booking: CareBooking = {
    id: `HC${state.lastCareNumber}`,
    heldAs: randomUUID(),
    accountId: account.id,
    patientId: customerId,
    customer: { name, phone, email, city, address },
    ...place,
    heldAt: now,
    isConfirmed: false,
    visits,
    amount: amountOf(place, visits),
    documents: [],
  };
  state.careBookings[booking.id] = booking;
  return booking;
}

const offersOf = ({ visits }: CareBooking) =>
  visits.flatMap(visit => visit.services).map(({ id, packageId }) => serviceOf(packageId ?? id)!);

const needsDocument = (booking: CareBooking) =>
  offersOf(booking)
    .flatMap(offer => [offer, ...(isPackage(offer) ? innerServices(offer) : [])])
    .some(({ isRxNeeded, isConsentNeeded }) => isRxNeeded || isConsentNeeded);

/** Stores what the person tells before paying. Documents have to be their own, and some visits need one. */
export function complete(call: PatientCall, booking: CareBooking) {
  // Fields that are left out stay as they were.
  const { gender = booking.gender, symptoms = booking.symptoms, docUrls } = call.body;
  const sent = (docUrls as string[] | undefined)?.map(url => {
    const known = Object.values(call.state.careDocuments).find(({ key }) => url.endsWith(`/${key}`));
    if (known?.accountId !== call.account.id)
      throw refuseCare(403, { en: 'This isn’t your document.', ar: 'هذا المستند لا يخصك.' });
    return known.id;
  });
  const documents = sent ?? booking.documents;
  if (needsDocument(booking) && !documents.length)
    throw refuseCare(400, {
      en: 'Please upload the document that we need.',
      ar: 'يرجى رفع المستند المطلوب.',
    });
  Object.assign(booking, { gender, symptoms, documents });
}

export function statusOfVisit(
  { isCancelled, country }: CareBooking,
  { date, period }: CareVisit,
  now: number,
) {
  const { start, end } = spanOf(country, date, period);
  if (isCancelled) return 'CANCELLED';
  return end <= now ? 'COMPLETED' : start <= now ? 'STARTED' : 'BOOKED';
}

/** How many sessions are paid with what is done in a visit. */
export const sessionsOf = ({ services }: CareVisit) =>
  Math.max(...services.map(({ id, packageId }) => serviceOf(packageId ?? id)!.sessions));

/** A package isn't over after the first of its sessions. */
export function statusOf(booking: CareBooking, now: number) {
  if (booking.isCancelled) return 'CANCELLED';
  if (!booking.isConfirmed) return 'HELD';
  const isOver = booking.visits.every(
    visit => statusOfVisit(booking, visit, now) === 'COMPLETED' && sessionsOf(visit) === 1,
  );
  return isOver ? 'COMPLETED' : 'BOOKED';
}

/** Moves one visit to another time, if that is free. */
export function move(call: PatientCall, booking: CareBooking, wanted: Wanted & { consignmentId?: string }) {
  const visit = booking.visits.find(({ id }) => id === wanted.consignmentId);
  const date = String(wanted.serviceDateTime).slice(0, 10);
  const { schedule: period } = wanted;
  if (!visit || !booking.isConfirmed || statusOfVisit(booking, visit, call.now) !== 'BOOKED') return false;
  if (!isPeriod(period) || !isFree(call, booking, { crew: visit.crew, date, period })) return false;
  Object.assign(visit, { date, period });
  booking.visits = inOrder(booking.country, booking.visits);
  return true;
}
