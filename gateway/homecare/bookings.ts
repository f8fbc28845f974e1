/*
 * Keeps the rules for home care bookings, from the request for times to the status of a visit.
 * holdTimes turns requested visits into a stored booking, savePatientDetails adds what is needed
 * before the payment, and moveVisit changes a visit once the booking is confirmed. They change the
 * shared state directly, so their checks come before their first write. HELD, BOOKED or COMPLETED
 * isn't stored but worked out from the clock on each call.
 */
import { randomUUID } from 'node:crypto';
import { patientIdsOf } from '../accounts.ts';
import { getBody, type PatientCall } from '../routers.ts';
import { innerServices, isPackage, findService } from './catalogue.ts';
import { crewFor, isOfferedAt, toMarketLocation, priceAt, type MarketLocation } from './places.ts';
import type { CareBooking, CareVisit } from './records.ts';
import { noSuchBooking, notYourBooking, refuseCare, timeTaken } from './refusals.ts';
import { isFree, isHeld, isPeriod, spanOf } from './slots.ts';

const notOffered = () =>
  refuseCare(409, {
    en: 'One of these services isn’t offered at this address. Please choose another address.',
    ar: 'إحدى هذه الخدمات غير متاحة في هذا العنوان. يرجى اختيار عنوان آخر.',
  });

/** Finds a booking by its id, or by the one that it had while its times were only held. */
export function getBooking({ state, account }: PatientCall, id = '') {
  // Clients may still use the temporary id after the confirmation, so a booking that isn't stored
  // under the id is searched by heldAs.
  const booking =
    state.careBookings[id] ?? Object.values(state.careBookings).find(({ heldAs }) => heldAs === id);
  if (!booking) throw noSuchBooking();
  if (booking.accountId !== account.id) throw notYourBooking();
  return booking;
}

/**
 * All fields are optional because they come straight from the request's body; toVisit checks the
 * date and the schedule, and crewOf the services.
 */
interface RequestedVisit {
  serviceDateTime?: string;
  schedule?: string;
  bookedservices?: { typeId?: string; packageId?: string }[];
}

/** The crew for all services of a visit. Services that need different crews are refused. */
function crewOf(location: MarketLocation, services: { typeId?: string; packageId?: string }[]) {
  const crews = services.map(({ typeId, packageId }) => {
    const service = findService(typeId);
    // With a package, it is the package that must be offered and priced at the location, and it
    // has to contain the requested service.
    const offer = packageId ? findService(packageId) : service;
    if (!service || !offer || !isOfferedAt(offer, location) || !priceAt(offer, location)) throw notOffered();
    if (packageId && !offer.services.includes(service.id)) throw notOffered();
    // A service can itself be a package, in which case each service inside it needs its crew.
    return innerServices(service).map(inner => crewFor(inner, location));
  });
  // The set leaves each crew once, so a visit is possible when exactly one remains. A visit
  // without services has none and is refused as well.
  const [crew, ...others] = new Set(crews.flat());
  if (!crew || others.length)
    throw refuseCare(409, {
      en: 'These services don’t fit into one visit. Please choose separate times.',
      ar: 'لا يمكن تقديم هذه الخدمات في زيارة واحدة. يرجى اختيار موعد لكل منها.',
    });
  return crew;
}

function toVisit(
  location: MarketLocation,
  { serviceDateTime = '', schedule = '', bookedservices = [] }: RequestedVisit,
): CareVisit {
  const date = String(serviceDateTime).slice(0, 10);
  if (!/^\d{4}-\d\d-\d\d$/.test(date) || !isPeriod(schedule)) throw timeTaken();
  // An empty packageId has to become undefined: amountOf tests it with ??, which would let an
  // empty text through as a package. The crew is stored so that a later move can keep it.
  return {
    id: randomUUID(),
    date,
    period: schedule,
    crew: crewOf(location, bookedservices),
    services: bookedservices.map(({ typeId, packageId }) => ({
      id: String(typeId),
      packageId: packageId || undefined,
    })),
  };
}

/** Sorts visits by time, so that the next visit is the first one. */
const sortByTime = (country: MarketLocation['country'], visits: readonly CareVisit[]) => {
  const startOf = ({ date, period }: CareVisit) => spanOf(country, date, period).start;
  return visits.toSorted((first, second) => startOf(first) - startOf(second));
};

/** The price in minor units. A package is paid once, even if it takes several visits. */
function amountOf(location: MarketLocation, visits: readonly CareVisit[]) {
  const services = visits.flatMap(visit => visit.services);
  const packages = new Set(services.flatMap(({ packageId }) => packageId ?? []));
  const singleServices = services.flatMap(({ id, packageId }) => (packageId ? [] : id));
  // Each price is rounded to whole minor units before it is added. A service for 120 and a package
  // for 300 that takes two visits give 12,000 + 30,000 = 42,000.
  return [...singleServices, ...packages].reduce(
    (sum, id) => sum + Math.round(priceAt(findService(id)!, location)!.sale * 100),
    0,
  );
}

/** Holds the times of the visits until they are paid. Releases the times that the account has held before. */
export function holdTimes(call: PatientCall) {
  const { state, account, now, country } = call;
  const { customerInfo = {}, consignments = [] } = getBody<{
    customerInfo?: Partial<Record<string, string>>;
    consignments?: RequestedVisit[];
  }>(call);
  const { customerId = '' } = customerInfo;
  // The patient has to be one of the account's own, or anybody could book in another patient's
  // name.
  if (!patientIdsOf(account).includes(customerId)) throw notYourBooking();
  const location = toMarketLocation(country, customerInfo.latitude, customerInfo.longitude);
  const visits = sortByTime(
    country,
    consignments.map(visit => toVisit(location, visit)),
  );
  if (!visits.length) throw timeTaken();

  // Visits of the same request aren't stored yet, so isFree can't see that two of them want the
  // same crew at the same time. Comparing the keys finds that.
  const timeKeys = visits.map(({ crew, date, period }) => [crew, date, period].join());
  if (new Set(timeKeys).size < timeKeys.length || visits.some(visit => !isFree(call, location, visit)))
    throw timeTaken();
  // Earlier holds are released after all checks that can refuse the times, so a refused request
  // leaves them in place.
  for (const booking of Object.values(state.careBookings))
    if (booking.accountId === account.id && isHeld(booking, now)) booking.isCancelled = true;

  state.lastCareNumber += 1;
  const { name = '', phone = '', email = '', city = '', address = '' } = customerInfo;
  // heldAt starts the period for which the times are held. The amount is fixed here from the
  // catalogue, whatever prices the request contains.
  const booking: CareBooking = {
    id: `HC${state.lastCareNumber}`,
    heldAs: randomUUID(),
    accountId: account.id,
    patientId: customerId,
    customer: { name, phone, email, city, address },
    ...location,
    heldAt: now,
    isConfirmed: false,
    visits,
    amount: amountOf(location, visits),
    documents: [],
  };
  state.careBookings[booking.id] = booking;
  return booking;
}

const offersOf = ({ visits }: CareBooking) =>
  visits.flatMap(visit => visit.services).map(({ id, packageId }) => findService(packageId ?? id)!);

/**
 * A package needs a document if it or any service inside it does.
 */
const needsDocument = (booking: CareBooking) =>
  offersOf(booking)
    .flatMap(offer => [offer, ...(isPackage(offer) ? innerServices(offer) : [])])
    .some(({ isRxNeeded, isConsentNeeded }) => isRxNeeded || isConsentNeeded);

/** Saves the patient's details before the payment. Documents have to belong to the account, and some services require one. */
export function savePatientDetails(call: PatientCall, booking: CareBooking) {
  // Fields that weren't sent stay unchanged.
  const { gender = booking.gender, symptoms = booking.symptoms, docUrls } = call.body;
  // Without docUrls this stays undefined and the saved documents are kept, while an empty list
  // replaces them. An unknown document is refused like a foreign one.
  const sentDocuments = (docUrls as string[] | undefined)?.map(url => {
    const document = Object.values(call.state.careDocuments).find(({ key }) => url.endsWith(`/${key}`));
    if (document?.accountId !== call.account.id)
      throw refuseCare(403, { en: 'This isn’t your document.', ar: 'هذا المستند لا يخصك.' });
    return document.id;
  });
  const documents = sentDocuments ?? booking.documents;
  // This has to precede the assignment, so that a refusal leaves the booking unchanged.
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
  // Both limits are inclusive: a visit from 8:00 to 12:00 is STARTED at 8:00 sharp and COMPLETED
  // at 12:00 sharp.
  return end <= now ? 'COMPLETED' : start <= now ? 'STARTED' : 'BOOKED';
}

/** The number of sessions that are paid with a visit. */
export const sessionsOf = ({ services }: CareVisit) =>
  Math.max(...services.map(({ id, packageId }) => findService(packageId ?? id)!.sessions));

/** The status of a booking. A package isn't over after its first session. */
export function statusOf(booking: CareBooking, now: number) {
  if (booking.isCancelled) return 'CANCELLED';
  if (!booking.isConfirmed) return 'HELD';
  // A visit whose package has several sessions keeps the booking BOOKED even after the visit's
  // time has passed.
  const isOver = booking.visits.every(
    visit => statusOfVisit(booking, visit, now) === 'COMPLETED' && sessionsOf(visit) === 1,
  );
  return isOver ? 'COMPLETED' : 'BOOKED';
}

/** Moves a visit to another time. Returns false if that isn't possible. */
export function moveVisit(
  call: PatientCall,
  booking: CareBooking,
  request: RequestedVisit & { consignmentId?: string },
) {
  const visit = booking.visits.find(({ id }) => id === request.consignmentId);
  const date = String(request.serviceDateTime).slice(0, 10);
  const { schedule: period } = request;
  // A visit that has started, is over or was cancelled can't be moved.
  if (!visit || !booking.isConfirmed || statusOfVisit(booking, visit, call.now) !== 'BOOKED') return false;
  // The booking serves as the location, since holdTimes copied the location's fields into it. The
  // crew stays the same, so the new time must be free for that crew.
  if (!isPeriod(period) || !isFree(call, booking, { crew: visit.crew, date, period })) return false;
  Object.assign(visit, { date, period });
  // The move can change which visit comes next: of visits on the 24th and the 26th, moving the
  // first to the 28th makes it the second.
  booking.visits = sortByTime(booking.country, booking.visits);
  return true;
}
