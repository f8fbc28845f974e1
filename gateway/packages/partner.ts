import { currencyOf, pointsFor } from '../pharmacy/records.ts';
import { awayText } from '../doctors/find.ts';
import { dayIn } from '../doctors/slots.ts';
import { patientIdsOf } from '../accounts.ts';
import { isPaid } from '../bookings/payments.ts';
import { sentIn, type Call, type PatientCall } from '../doors.ts';
import { notYours, refuse } from '../refusals.ts';
import {
  partnerCategories,
  partnerHouses,
  partnerPackages,
  type PartnerHouse,
  type PartnerPackage,
} from '../seed/partnerPackages.ts';
import type { PartnerBooking } from './records.ts';

const DAY = 24 * 60 * 60_000;
const DAYS_AHEAD = 7;

/** How many percent less it costs to pay in the application. */
const ONLINE_DISCOUNT = 5;

/** When somebody comes to people's homes. The last one only says that it is in the morning. */
const visits = [
  ['08:00 AM', '10:00 AM'],
  ['10:00 AM', '12:00 PM'],
  ['04:00 PM', '06:00 PM'],
  ['06:00 AM', '12:00 PM'],
] as const;

const noSuchPackage = () => refuse(404, { en: 'There is no such package.', ar: 'هذه الباقة غير موجودة.' });

export function packageCalled(id?: string) {
  const offer = partnerPackages.find(known => known.id === id);
  if (!offer) throw noSuchPackage();
  return offer;
}

/** The partner's clinics, or its service at home, that offer a package in a country. */
export const housesFor = ({ where }: PartnerPackage, country: Call['country']) =>
  partnerHouses.filter(
    house =>
      house.country === country && (where === 'both' || (house.kind === 'homecare') === (where === 'home')),
  );

const slotIdOf = (country: string, day: string, index: number) => `${country}-${day}-${index}`;

/** The visits of the next days that nobody has taken. */
export function freeVisits({ state, now, country }: Call) {
  const taken = Object.values(state.partnerBookings).flatMap(({ slotId, isCancelled }) =>
    slotId && !isCancelled ? slotId : [],
  );
  return Array.from({ length: DAYS_AHEAD }, (_, index) => dayIn(country, now + (index + 1) * DAY)).flatMap(
    date =>
      visits
        .map(([start_time, end_time], index) => ({
          id: slotIdOf(country, date, index),
          date,
          start_time,
          end_time,
        }))
        .filter(({ id }) => !taken.includes(id)),
  );
}

const towards = ({ header }: Call, { latitude, longitude }: PartnerHouse) => {
  const [north, east] = [Number(header('x-latitude')), Number(header('x-longitude'))];
  return north && east ? Math.round(Math.hypot(latitude - north, longitude - east) * 110) : undefined;
};

export function houseRecord(call: Call, house: PartnerHouse) {
  const { say, url } = call;
  const distance = towards(call, house);
  return {
    id: house.id,
    name: say(house.name),
    facility_type: house.kind,
    image: `${url.origin}/static/tiles/hospital.teal.svg`,
    distance: distance === undefined ? '' : say(awayText(distance)),
    address: say(house.address),
    location: `${house.latitude},${house.longitude}`,
    ...(house.kind === 'homecare' && { slots: freeVisits(call) }),
  };
}

const cents = (amount: number) => Math.round(amount * 100);
export const onlineAmount = ({ price }: PartnerPackage) =>
  cents(price) - Math.round((cents(price) * ONLINE_DISCOUNT) / 100);

const categoryName = ({ say }: Call, { category }: PartnerPackage) =>
  say(partnerCategories.find(({ id }) => id === category)!.name);

/** In lists pictures are plain addresses. */
export function packageRecord(call: Call, offer: PartnerPackage) {
  const { say, url } = call;
  const online = onlineAmount(offer);
  return {
    id: offer.id,
    name: say(offer.name),
    category: categoryName(call, offer),
    price: offer.price,
    base_price: offer.basePrice,
    discount: ONLINE_DISCOUNT,
    discount_price: online / 100,
    discount_amount: (cents(offer.price) - online) / 100,
    currency: currencyOf(call),
    service_available_at: offer.where,
    duration: offer.minutes,
    secure_points: pointsFor(call, offer.price),
    images: [`${url.origin}/static/tiles/${offer.picture}.svg`],
  };
}

export const detailRecord = (call: Call, offer: PartnerPackage) => ({
  ...packageRecord(call, offer),
  images: packageRecord(call, offer).images.map(url => ({ url })),
  sub_services: offer.services.map(name => ({ name: call.say(name) })),
  facilities: housesFor(offer, call.country)
    .toSorted((one, other) => (towards(call, one) ?? 0) - (towards(call, other) ?? 0))
    .map(house => houseRecord(call, house)),
});

/** Whether the partner takes the money at the visit. */
export const isPaidThere = (mode: string) => mode === 'CASH' || mode === 'COD';

const isOpen = (call: PatientCall, { id, paymentMode }: PartnerBooking) =>
  !isPaidThere(paymentMode) &&
  !Object.values(call.state.orders).some(order => order.appointmentId === `CV${id}` && isPaid(order));

interface Wanted {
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

/** Books each time that it is asked; a visit that somebody has taken can't be had again. */
export function book(call: PatientCall): PartnerBooking {
  const { state, account, path, now, country } = call;
  const { package_book_information: about = {}, payment_info: payment = {} } = sentIn<Wanted>(call);
  const { user_id: userId = '', patient_id: patientId = userId } = about;
  if (![userId, patientId].every(id => patientIdsOf(account).includes(id))) throw notYours();
  const offer = packageCalled(path.packageId);
  const house = housesFor(offer, country).find(({ id }) => id === path.facilityId);
  if (!house) throw refuse(400, { en: 'It isn’t offered there.', ar: 'غير متاح هناك.' });
  const isAtHome = house.kind === 'homecare';
  const slot = freeVisits(call).find(({ id }) => id === about.slot_id);
  if (isAtHome && !slot)
    throw refuse(409, {
      en: 'This time has just been taken. Please choose another.',
      ar: 'لم يعد هذا الموعد متاحًا. يرجى اختيار موعد آخر.',
    });
  const mode = String(payment.paymentMode ?? '');
  if (!['CARD', 'SAVED_CARD', 'APPLE_PAY', 'CASH', ...(isAtHome ? ['COD'] : [])].includes(mode))
    throw refuse(400, {
      en: 'This way to pay isn’t available. Please choose another.',
      ar: 'طريقة الدفع غير متاحة. يرجى اختيار طريقة أخرى.',
    });
  state.lastPartnerNumber += 1;
  const id = state.lastPartnerNumber;
  return (state.partnerBookings[id] = {
    id,
    accountId: account.id,
    patientId,
    packageId: offer.id,
    facilityId: house.id,
    slotId: slot?.id,
    address: about.address ?? '',
    addressType: about.address_type ?? undefined,
    gender: about.required_gender ?? undefined,
    bookedAt: now,
    paymentMode: mode,
    amount: isPaidThere(mode) ? cents(offer.price) : onlineAmount(offer),
  });
}

export function bookingCalled({ state, account, path }: PatientCall) {
  const booking = state.partnerBookings[path.id ?? ''];
  if (!booking) throw refuse(404, { en: 'There is no such booking.', ar: 'هذا الحجز غير موجود.' });
  if (booking.accountId !== account.id) throw notYours();
  return booking;
}

const in24Hours = (time: string) => {
  const [clock, half] = time.split(' ');
  const [hour, minute] = clock!.split(':').map(Number);
  return `${String((hour! % 12) + (half === 'PM' ? 12 : 0)).padStart(2, '0')}:${String(minute).padStart(2, '0')}:00`;
};

/** A booking as the partner writes it. One at a clinic has no time of its own: its patient comes when it suits. */
export function bookingRecord(call: PatientCall, booking: PartnerBooking) {
  const offer = packageCalled(booking.packageId);
  const house = partnerHouses.find(({ id }) => id === booking.facilityId)!;
  const [, ...parts] = booking.slotId?.split('-') ?? [];
  const [day, index] = [parts.slice(0, 3).join('-'), Number(parts[3])];
  const isOver = (day ? Date.parse(day) + DAY : booking.bookedAt + 30 * DAY) < call.now;
  const isUnpaid = isOpen(call, booking);
  // Nobody was expected for a visit that wasn't paid in time.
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
      start_time: in24Hours(visits[index]![0]),
      end_time: in24Hours(visits[index]![1]),
      address: booking.address,
    }),
    payment_mode: booking.paymentMode,
    cost_price: booking.amount / 100,
    currency: currencyOf(house),
    service_available_at: offer.where,
    service_details: { id: offer.id, name: call.say(offer.name), category: categoryName(call, offer) },
    facility: houseRecord(call, house),
  };
}
