/*
 * Serves a partner's packages, takes bookings for them and tells how each booking stands.
 * Packages, facilities and categories come from seed data, while bookings and their last number
 * are kept in `state`. A visit at home exists only as a slot id: the list of free times forms it,
 * a booking stores it, and the record of the booking reads the day and the time back out of it, so
 * all three must agree on its form. No status is stored either: it follows from the clock, the
 * orders and the cancellation mark at each reading. Stored amounts are in minor units and are
 * divided by 100 for answers.
 */
import { patientIdsOf } from '../accounts.ts';
import { isPaid } from '../bookings/payments.ts';
import { describeDistance } from '../doctors/find.ts';
import { getMarketDay } from '../doctors/slots.ts';
import { currencyOf, getPointsFor } from '../pharmacy/records.ts';
import { notYours, refuse } from '../refusals.ts';
import { getBody, type Call, type PatientCall } from '../routers.ts';
import {
  partnerCategories,
  partnerHouses,
  partnerPackages,
  type PartnerFacility,
  type PartnerPackage,
} from '../seed/partnerPackages.ts';
import type { PartnerBooking } from './records.ts';

const DAY = 24 * 60 * 60_000;
const DAYS_AHEAD = 7;

/** The discount for payments in the app, in percent. */
const ONLINE_DISCOUNT = 5;

/** The times of visits at home. The last one only means "in the morning". */
const visitTimes = [
  ['08:00 AM', '10:00 AM'],
  ['10:00 AM', '12:00 PM'],
  ['04:00 PM', '06:00 PM'],
  ['06:00 AM', '12:00 PM'],
] as const;

const noSuchPackage = () => refuse(404, { en: 'There is no such package.', ar: 'هذه الباقة غير موجودة.' });

/**
 * Throws the refusal for an unknown or missing id, so callers can use the result without a check.
 */
export function getPackage(id?: string) {
  const offer = partnerPackages.find(candidate => candidate.id === id);
  if (!offer) throw noSuchPackage();
  return offer;
}

/** The partner's clinics or its service at home, where a package is offered in a country. */
export const facilitiesFor = ({ where }: PartnerPackage, country: Call['country']) =>
  partnerHouses.filter(
    facility =>
      facility.country === country &&
      (where === 'both' || (facility.kind === 'homecare') === (where === 'home')),
  );

/**
 * The index is the position in `visitTimes`, as in "AE-2030-03-14-2" for the third time of that
 * day. Stored bookings keep this index, so reordering `visitTimes` would change the hours of
 * existing bookings.
 */
const slotIdOf = (country: string, day: string, index: number) => `${country}-${day}-${index}`;

/** The free times for visits at home in the next days. */
export function getFreeSlots({ state, now, country }: Call) {
  // A cancelled booking gives its time back, and a booking without a slot adds nothing. The id
  // names neither package nor facility, so one booking takes the time for the whole country.
  const takenSlots = Object.values(state.partnerBookings).flatMap(({ slotId, isCancelled }) =>
    slotId && !isCancelled ? slotId : [],
  );
  // The index starts at 0 and one day is added to it, so the first day offered is tomorrow and the
  // last is seven days ahead. With four times a day, that makes 28 slots at most.
  return Array.from({ length: DAYS_AHEAD }, (_, index) =>
    getMarketDay(country, now + (index + 1) * DAY),
  ).flatMap(date =>
    visitTimes
      .map(([start_time, end_time], index) => ({
        id: slotIdOf(country, date, index),
        date,
        start_time,
        end_time,
      }))
      .filter(({ id }) => !takenSlots.includes(id)),
  );
}

const distanceTo = ({ header }: Call, { latitude, longitude }: PartnerFacility) => {
  // A missing or unreadable header ends up as 0 or NaN. Both are falsy, so the distance is then
  // undefined rather than a number.
  const [north, east] = [Number(header('x-latitude')), Number(header('x-longitude'))];
  // Treats degrees as a flat grid: differences of 0.3 and 0.4 degrees give 0.5, times 110 is 55.
  return north && east ? Math.round(Math.hypot(latitude - north, longitude - east) * 110) : undefined;
};

/**
 * Only a service at home gets `slots`, and these are worked out anew from the present bookings
 * with each call.
 */
export function facilityRecord(call: Call, facility: PartnerFacility) {
  const { translate, url } = call;
  const distance = distanceTo(call, facility);
  return {
    id: facility.id,
    name: translate(facility.name),
    facility_type: facility.kind,
    image: `${url.origin}/static/tiles/hospital.teal.svg`,
    distance: distance === undefined ? '' : translate(describeDistance(distance)),
    address: translate(facility.address),
    location: `${facility.latitude},${facility.longitude}`,
    ...(facility.kind === 'homecare' && { slots: getFreeSlots(call) }),
  };
}

const toMinorUnits = (amount: number) => Math.round(amount * 100);
/**
 * Rounds the discount in whole minor units, which avoids fractions of them. A price of 199.99
 * becomes 19999, its 5 percent of 999.95 becomes 1000, and 18999 is left to pay.
 */
export const onlineAmount = ({ price }: PartnerPackage) =>
  toMinorUnits(price) - Math.round((toMinorUnits(price) * ONLINE_DISCOUNT) / 100);

/**
 * Relies on each package naming a category that exists in the seed data; otherwise reading `name`
 * throws.
 */
const categoryName = ({ translate }: Call, { category }: PartnerPackage) =>
  translate(partnerCategories.find(({ id }) => id === category)!.name);

/** A package, as in lists: there, `images` contains plain URLs. */
export function packageRecord(call: Call, offer: PartnerPackage) {
  const { translate, url } = call;
  // Both discount fields below come from this one amount, so together they add up to the price:
  // 189.99 and 10 for 199.99.
  const online = onlineAmount(offer);
  return {
    id: offer.id,
    name: translate(offer.name),
    category: categoryName(call, offer),
    price: offer.price,
    base_price: offer.basePrice,
    discount: ONLINE_DISCOUNT,
    discount_price: online / 100,
    discount_amount: (toMinorUnits(offer.price) - online) / 100,
    currency: currencyOf(call),
    service_available_at: offer.where,
    duration: offer.minutes,
    secure_points: getPointsFor(call, offer.price),
    images: [`${url.origin}/static/tiles/${offer.picture}.square.svg`],
  };
}

/**
 * The spread has to come first, because `images` then replaces the plain URLs with objects.
 * Facilities are sorted by distance; without the patient's position each one counts as 0, and the
 * stable sort keeps the order of the seed data.
 */
export const detailRecord = (call: Call, offer: PartnerPackage) => ({
  ...packageRecord(call, offer),
  images: packageRecord(call, offer).images.map(url => ({ url })),
  sub_services: offer.services.map(name => ({ name: call.translate(name) })),
  facilities: facilitiesFor(offer, call.country)
    .toSorted((first, second) => (distanceTo(call, first) ?? 0) - (distanceTo(call, second) ?? 0))
    .map(facility => facilityRecord(call, facility)),
});

/** Whether the partner takes the money at the visit. */
export const isPaidAtVisit = (mode: string) => mode === 'CASH' || mode === 'COD';

/**
 * An order belongs to a booking through its `appointmentId`, such as "CV12" for booking 12.
 * Nothing is due in the app when the partner takes the money at the visit.
 */
const isPaymentDue = (call: PatientCall, { id, paymentMode }: PartnerBooking) =>
  !isPaidAtVisit(paymentMode) &&
  !Object.values(call.state.orders).some(order => order.appointmentId === `CV${id}` && isPaid(order));

/**
 * The body as the app sends it. Every field may be missing, so the booking checks it or fills in a
 * default.
 */
interface BookingRequest {
  package_book_information?: {
    user_id?: string;
    patient_id?: string;
    slot_id?: string;
    address?: string;
    address_type?: string;
    required_gender?: string;
  };
  payment_info?: { paymentMode?: string };
}

/** Creates a booking with each call. Each time for a visit at home can be booked only once. */
export function bookPackage(call: PatientCall): PartnerBooking {
  const { state, account, pathParams, now, country } = call;
  const { package_book_information: details = {}, payment_info: payment = {} } =
    getBody<BookingRequest>(call);
  // Without `patient_id`, the booking is for the user. Both ids must belong to the account.
  const { user_id: userId = '', patient_id: patientId = userId } = details;
  if (![userId, patientId].every(id => patientIdsOf(account).includes(id))) throw notYours();
  const offer = getPackage(pathParams.packageId);
  // Searches only the facilities that fit the package and the country, so a real facility of
  // another country is refused too.
  const facility = facilitiesFor(offer, country).find(({ id }) => id === pathParams.facilityId);
  if (!facility) throw refuse(400, { en: 'It isn’t offered there.', ar: 'غير متاح هناك.' });
  const isAtHome = facility.kind === 'homecare';
  // Looks the slot up again among the free times, which refuses one that was taken, has passed or
  // was made up. A clinic needs no slot.
  const slot = getFreeSlots(call).find(({ id }) => id === details.slot_id);
  if (isAtHome && !slot)
    throw refuse(409, {
      en: 'This time has just been taken. Please choose another.',
      ar: 'لم يعد هذا الموعد متاحًا. يرجى اختيار موعد آخر.',
    });
  const mode = String(payment.paymentMode ?? '');
  // "COD" is accepted only for a visit at home. A missing mode has become an empty string and is
  // refused here.
  if (!['CARD', 'SAVED_CARD', 'APPLE_PAY', 'CASH', ...(isAtHome ? ['COD'] : [])].includes(mode))
    throw refuse(400, {
      en: 'This way to pay isn’t available. Please choose another.',
      ar: 'طريقة الدفع غير متاحة. يرجى اختيار طريقة أخرى.',
    });
  // Comes after all checks, so a refused request uses up no number and leaves the state as it was.
  state.lastPartnerNumber += 1;
  const id = state.lastPartnerNumber;
  return (state.partnerBookings[id] = {
    id,
    accountId: account.id,
    patientId,
    packageId: offer.id,
    facilityId: facility.id,
    slotId: slot?.id,
    address: details.address ?? '',
    addressType: details.address_type ?? undefined,
    gender: details.required_gender ?? undefined,
    bookedAt: now,
    paymentMode: mode,
    amount: isPaidAtVisit(mode) ? toMinorUnits(offer.price) : onlineAmount(offer),
  });
}

export function getBooking({ state, account, pathParams }: PatientCall) {
  const booking = state.partnerBookings[pathParams.id ?? ''];
  if (!booking) throw refuse(404, { en: 'There is no such booking.', ar: 'هذا الحجز غير موجود.' });
  if (booking.accountId !== account.id) throw notYours();
  return booking;
}

/**
 * The remainder turns 12 into 0 before the afternoon adds 12: "12:00 PM" gives "12:00:00" and
 * "04:00 PM" gives "16:00:00".
 */
const to24HourTime = (time: string) => {
  const [clock, half] = time.split(' ');
  const [hour, minute] = clock!.split(':').map(Number);
  return `${String((hour! % 12) + (half === 'PM' ? 12 : 0)).padStart(2, '0')}:${String(minute).padStart(2, '0')}:00`;
};

/** A booking, as the partner's service answers. At a clinic there is no fixed time: the patient comes at any time. */
export function bookingRecord(call: PatientCall, booking: PartnerBooking) {
  const offer = getPackage(booking.packageId);
  const facility = partnerHouses.find(({ id }) => id === booking.facilityId)!;
  // Drops the country and splits the rest: "AE-2030-03-14-2" gives the day "2030-03-14" and the
  // index 2. Without a slot the day is an empty string, which marks a visit to a clinic below.
  const [, ...parts] = booking.slotId?.split('-') ?? [];
  const [day, index] = [parts.slice(0, 3).join('-'), Number(parts[3])];
  // A visit at home is over at the end of its day in UTC, whatever its hours. One at a clinic is
  // over 30 days after the booking.
  const isOver = (day ? Date.parse(day) + DAY : booking.bookedAt + 30 * DAY) < call.now;
  const isUnpaid = isPaymentDue(call, booking);
  // A visit that wasn't paid in time has never taken place.
  const status =
    booking.isCancelled || (isOver && isUnpaid)
      ? 'CANCELLED'
      : isOver
        ? 'Completed'
        : isUnpaid
          ? 'Pending Payment'
          : 'Booked';
  return {
    id: booking.id,
    booking_id: booking.id,
    flag: isOver || booking.isCancelled ? 'PAST' : 'UPCOMING',
    status,
    booked_at: booking.slotId ? 'home' : 'clinic',
    created_at: new Date(booking.bookedAt).toISOString(),
    ...(day && {
      date: day,
      start_time: to24HourTime(visitTimes[index]![0]),
      end_time: to24HourTime(visitTimes[index]![1]),
      address: booking.address,
    }),
    payment_mode: booking.paymentMode,
    cost_price: booking.amount / 100,
    currency: currencyOf(facility),
    service_available_at: offer.where,
    service_details: { id: offer.id, name: call.translate(offer.name), category: categoryName(call, offer) },
    facility: facilityRecord(call, facility),
  };
}
