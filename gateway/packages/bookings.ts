/*
 * Creates, finds and describes the bookings of health packages, which are kept in
 * `state.packageBookings` under their ids. `bookPackage` stores a booking or continues an unpaid
 * one, and `summaryRecord` and `bookingRecord` turn a booking into an answer. Whether it is paid
 * isn't stored in the booking: `statusOf` looks for a paid order with the booking's id. Amounts
 * are in minor units until `bookingRecord` divides them by 100.
 */
import { patientIdsOf } from '../accounts.ts';
import { isPaid } from '../bookings/payments.ts';
import { currencyOf } from '../pharmacy/records.ts';
import { notYours, refuse } from '../refusals.ts';
import { getBody, type PatientCall } from '../routers.ts';
import { clinics } from '../seed/doctors/clinics.ts';
import { findPackage } from '../seed/packages.ts';
import { amountOf, detailRecord, clinicRecord, clinicsFor } from './packageRecords.ts';
import type { PackageBooking } from './records.ts';

const noSuchPackage = () =>
  refuse(404, { en: 'This package is no longer offered.', ar: 'لم تعد هذه الباقة متاحة.' });

/**
 * Only for new bookings. Existing ones use `findPackage` directly, so that they can still be shown
 * after their package was withdrawn.
 */
export function getOfferedPackage(id?: string) {
  const offer = findPackage(id);
  if (!offer || offer.isWithdrawn) throw noSuchPackage();
  return offer;
}

/**
 * The orders call the id of a package booking `appointmentId`. Orders that aren't paid are passed
 * over, so an abandoned attempt to pay doesn't confirm a booking.
 */
const paidOrder = ({ state }: PatientCall, { id }: PackageBooking) =>
  Object.values(state.orders).find(order => order.appointmentId === id && isPaid(order));

/** The status of a booking, which is "RESERVED" until it is paid. */
export function statusOf(call: PatientCall, booking: PackageBooking) {
  // Has to be checked before the orders, so that a cancelled booking can't appear as confirmed
  // because of its payment.
  if (booking.isCancelled) return 'CANCELLED';
  return paidOrder(call, booking) ? 'CONFIRMED' : 'RESERVED';
}

/**
 * The one way to a single booking by id: it throws 404 if there is none and refuses bookings of
 * other accounts, so callers get a booking that belongs to the account.
 */
export function getBooking({ state, account }: PatientCall, id = '') {
  const booking = state.packageBookings[id];
  if (!booking) throw refuse(404, { en: 'There is no such booking.', ar: 'هذا الحجز غير موجود.' });
  if (booking.accountId !== account.id) throw notYours();
  return booking;
}

/** The price for paying a booking in the app. */
export const onlineAmountFor = ({ packageId, facilityId, onlineAmount }: PackageBooking) =>
  onlineAmount ?? amountOf(findPackage(packageId)!, facilityId, true);

/** The amount that was paid, or that has to be paid with the chosen payment method, in minor units. */
const amountToPay = (call: PatientCall, booking: PackageBooking) =>
  paidOrder(call, booking)?.amount ?? (booking.isPaidThere ? booking.amount : onlineAmountFor(booking));

/**
 * With a `packageBookingId`, the package and the clinic are taken from the existing booking, and
 * the ones in the request are ignored. Without `payAtClinic`, the booking is to be paid online.
 */
interface BookingRequest {
  packageId: string;
  facilityId: string;
  patientId: string;
  payAtClinic?: boolean;
  packageBookingId?: string;
  patientAddressId?: string;
}

/** Books a package with each call, or continues with an existing booking that isn't paid yet. */
export function bookPackage(call: PatientCall): PackageBooking {
  const { state, account, now, country } = call;
  const { packageId, facilityId, patientId, payAtClinic, packageBookingId, patientAddressId } =
    getBody<BookingRequest>(call);
  if (!patientIdsOf(account).includes(patientId)) throw notYours();
  if (packageBookingId) {
    const existing = getBooking(call, packageBookingId);
    // Both paid and cancelled bookings are refused here, so nobody pays twice or pays for
    // something that no longer takes place.
    if (statusOf(call, existing) !== 'RESERVED')
      throw refuse(409, { en: 'There is nothing to pay here.', ar: 'لا يوجد مبلغ مستحق.' });
    // Changes the stored record itself, so the booking keeps its id and its time. If `payAtClinic`
    // isn't set, the spread adds nothing.
    return Object.assign(existing, {
      addressId: patientAddressId,
      // A booking that is to be paid at the clinic stays like this until it is paid.
      ...(payAtClinic && {
        isPaidThere: true,
        amount: amountOf(findPackage(existing.packageId)!, existing.facilityId, false),
      }),
    });
  }
  const offer = getOfferedPackage(packageId);
  // Looks only among the clinics of the call's country that offer this package, so a hospital's
  // package can't be booked at another kind of clinic.
  const selectedClinic = clinicsFor(offer, country).find(clinic => clinic.facilityId === facilityId);
  if (!selectedClinic)
    throw refuse(400, {
      en: 'Please choose a clinic that offers this.',
      ar: 'يرجى اختيار عيادة تقدّم هذه الباقة.',
    });
  // An address counts only if the package is available at home; otherwise it is dropped and the
  // visit takes place at the clinic.
  const isAtHome = offer.isAtHome && !!patientAddressId;
  // Addresses are stored under the account holder's patient id, also when the package is for
  // another member of the family.
  if (isAtHome && !state.addresses[account.patientId]?.some(({ id }) => id === patientAddressId))
    throw notYours();
  // Only an exclusive package at home insists on an address. Other home packages can be done at
  // the clinic instead.
  if (offer.isAtHome && offer.isExclusive && !isAtHome)
    throw refuse(400, { en: 'Where should we come?', ar: 'إلى أي عنوان نأتي؟' });
  // Counted up after all checks, so a refused request uses no number. After 800001, the next id is
  // PB800002.
  state.lastPackageNumber += 1;
  const id = `PB${state.lastPackageNumber}`;
  return (state.packageBookings[id] = {
    id,
    accountId: account.id,
    patientId,
    packageId: offer.id,
    facilityId,
    addressId: isAtHome ? patientAddressId : undefined,
    bookedAt: now,
    isPaidThere: !!payAtClinic,
    amount: amountOf(offer, facilityId, !payAtClinic),
  });
}

/**
 * The clinic is found for each booking made here, because `bookPackage` accepts only facilities
 * from the same list.
 */
const clinicOf = ({ facilityId }: PackageBooking) =>
  clinics.find(clinic => clinic.facilityId === facilityId)!;

/** A booking, as in the list of the account's packages. */
export function summaryRecord(call: PatientCall, booking: PackageBooking) {
  // Here `isHomeSampleCollectionAllowed` tells whether this booking has an address, not whether
  // the package is available at home.
  const { imageMobile, name, packageContentSize } = detailRecord(call, findPackage(booking.packageId)!);
  return {
    packageId: booking.packageId,
    bookingId: booking.id,
    name,
    imageMobile,
    packageContentSize,
    isHomeSampleCollectionAllowed: !!booking.addressId,
    facilityName: call.translate(clinicOf(booking).name),
  };
}

/** A booking, as on its own page. `netPrice` is the price of the package, not the paid amount. */
export function bookingRecord(call: PatientCall, booking: PackageBooking) {
  const clinic = clinicRecord(call, clinicOf(booking));
  const offer = detailRecord(call, findPackage(booking.packageId)!);
  // Looked up by id with each call, so it is undefined if the booking has no address or the
  // address is no longer in the account's list.
  const address = call.state.addresses[call.account.patientId]?.find(({ id }) => id === booking.addressId);
  // In `packageDetail`, the summary is spread over the offer and replaces
  // `isHomeSampleCollectionAllowed` with the booking's own value. The line after it restores the
  // value of the package, so it has to stay below both spreads.
  return {
    facilityName: clinic.name,
    isHomeSampleCollectionAllowed: offer.isHomeSampleCollectionAllowed,
    isPellioExclusive: offer.isPellioExclusive,
    assistanceMessageNative: call.translate({
      en: 'We’ll call you to arrange a day.',
      ar: 'سنتصل بك لتحديد الموعد.',
    }),
    patientAddress: address,
    packageDetail: {
      ...offer,
      ...summaryRecord(call, booking),
      isHomeSampleCollectionAllowed: offer.isHomeSampleCollectionAllowed,
      bookingStatus: statusOf(call, booking),
      bookedAt: new Date(booking.bookedAt).toISOString(),
      payAtClinic: booking.isPaidThere,
      currency: currencyOf(clinicOf(booking)),
      patientPayableAmount: amountToPay(call, booking) / 100,
      referenceNumber: booking.id,
      facilityId: booking.facilityId,
      facilityContact: clinic.contact,
      facilityLatLong: clinic.latLong,
    },
  };
}
