import { patientIdsOf } from '../accounts.ts';
import { isPaid } from '../bookings/payments.ts';
import { sentIn, type PatientCall } from '../doors.ts';
import { notYours, refuse } from '../refusals.ts';
import { currencyOf } from '../pharmacy/records.ts';
import { clinics } from '../seed/doctors/clinics.ts';
import { packageCalled } from '../seed/packages.ts';
import type { PackageBooking } from './records.ts';
import { amountOf, detailRecord, houseRecord, housesFor } from './written.ts';

const noSuchPackage = () =>
  refuse(404, { en: 'This package is no longer offered.', ar: 'لم تعد هذه الباقة متاحة.' });

export function offeredPackage(id?: string) {
  const offer = packageCalled(id);
  if (!offer || offer.isWithdrawn) throw noSuchPackage();
  return offer;
}

const paidOrder = ({ state }: PatientCall, { id }: PackageBooking) =>
  Object.values(state.orders).find(order => order.appointmentId === id && isPaid(order));

/** "RESERVED" until it is paid. */
export function statusOf(call: PatientCall, booking: PackageBooking) {
  if (booking.isCancelled) return 'CANCELLED';
  return paidOrder(call, booking) ? 'CONFIRMED' : 'RESERVED';
}

export function bookingCalled({ state, account }: PatientCall, id = '') {
  const booking = state.packageBookings[id];
  if (!booking) throw refuse(404, { en: 'There is no such booking.', ar: 'هذا الحجز غير موجود.' });
  if (booking.accountId !== account.id) throw notYours();
  return booking;
}

/** What it costs to pay for a booking in the application. */
export const onlineAmountOf = ({ packageId, facilityId, onlineAmount }: PackageBooking) =>
  onlineAmount ?? amountOf(packageCalled(packageId)!, facilityId, true);

/** What was paid, or is to be paid in the way that was chosen, in minor units. */
const agreedAmount = (call: PatientCall, booking: PackageBooking) =>
  paidOrder(call, booking)?.amount ?? (booking.isPaidThere ? booking.amount : onlineAmountOf(booking));

interface Wanted {
  packageId: string;
  facilityId: string;
  patientId: string;
  payAtClinic?: boolean;
  packageBookingId?: string;
  patientAddressId?: string;
}

/** Books a package each time that it is asked; or goes on with the booking that is to be paid. */
export function book(call: PatientCall): PackageBooking {
  const { state, account, now, country } = call;
  const { packageId, facilityId, patientId, payAtClinic, packageBookingId, patientAddressId } =
    sentIn<Wanted>(call);
  if (!patientIdsOf(account).includes(patientId)) throw notYours();
  if (packageBookingId) {
    const known = bookingCalled(call, packageBookingId);
    if (statusOf(call, known) !== 'RESERVED')
      throw refuse(409, { en: 'There is nothing to pay here.', ar: 'لا يوجد مبلغ مستحق.' });
    return Object.assign(known, {
      addressId: patientAddressId,
      // What is to be paid at the clinic stays so until it is paid.
      ...(payAtClinic && {
        isPaidThere: true,
        amount: amountOf(packageCalled(known.packageId)!, known.facilityId, false),
      }),
    });
  }
  const offer = offeredPackage(packageId);
  const house = housesFor(offer, country).find(clinic => clinic.facilityId === facilityId);
  if (!house)
    throw refuse(400, {
      en: 'Please choose a clinic that offers this.',
      ar: 'يرجى اختيار عيادة تقدّم هذه الباقة.',
    });
  const isAtHome = offer.isAtHome && !!patientAddressId;
  if (isAtHome && !state.addresses[account.patientId]?.some(({ id }) => id === patientAddressId))
    throw notYours();
  if (offer.isAtHome && offer.isExclusive && !isAtHome)
    throw refuse(400, { en: 'Where should we come?', ar: 'إلى أي عنوان نأتي؟' });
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

const houseOf = ({ facilityId }: PackageBooking) => clinics.find(clinic => clinic.facilityId === facilityId)!;

/** A booking as the list of one's packages has it. */
export function summaryRecord(call: PatientCall, booking: PackageBooking) {
  const { imageMobile, name, packageContentSize } = detailRecord(call, packageCalled(booking.packageId)!);
  return {
    packageId: booking.packageId,
    bookingId: booking.id,
    name,
    imageMobile,
    packageContentSize,
    isHomeSampleCollectionAllowed: !!booking.addressId,
    facilityName: call.say(houseOf(booking).name),
  };
}

/** A booking as its own page has it. `netPrice` is that of the package, not what was paid. */
export function bookedRecord(call: PatientCall, booking: PackageBooking) {
  const house = houseRecord(call, houseOf(booking));
  const offer = detailRecord(call, packageCalled(booking.packageId)!);
  const address = call.state.addresses[call.account.patientId]?.find(({ id }) => id === booking.addressId);
  return {
    facilityName: house.name,
    isHomeSampleCollectionAllowed: offer.isHomeSampleCollectionAllowed,
    isPellioExclusive: offer.isPellioExclusive,
    assistanceMessageNative: call.say({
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
      currency: currencyOf(houseOf(booking)),
      patientPayableAmount: agreedAmount(call, booking) / 100,
      referenceNumber: booking.id,
      facilityId: booking.facilityId,
      facilityContact: house.contact,
      facilityLatLong: house.latLong,
    },
  };
}
