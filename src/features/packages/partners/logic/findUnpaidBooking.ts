/*
 * Picks the order that a checkout resumes. Candidates are the open payments of this kind whose
 * state is still unsettled; the patient comes from the parameters or, failing that, from the
 * store. The result is undefined when no open payment matches and no booking was requested.
 */
import { isSameId } from '@/base/helpers/ids';
import { accountHolderId, nextBookingPatientId } from '@/base/store/patient';
import { store } from '@/base/store/store';
import { allOpenPayments } from '@/features/payment/data/openPayments';
import type { Payment } from '@/features/payment/shared/purchaseAdapter';
import type { PartnerCheckoutParams } from '../../params';
import { toPartnerPackageOrder } from './partnerPackageAdapter';
import type { PartnerPackageOrder } from './partnerPackageOrder';
import { PARTNER_PACKAGE } from './partnerState';

const isPartnerPayment = (payment: Payment): payment is Payment<PartnerPackageOrder> =>
  payment.kind === PARTNER_PACKAGE;

/** Finds an unpaid booking of the package for the same patient. The checkout continues with it. */
export function findUnpaidBooking(params: PartnerCheckoutParams): PartnerPackageOrder | undefined {
  const { package: offer, booked, profileId } = params;
  const state = store.getState();
  const patientId = profileId ?? (nextBookingPatientId(state) || accountHolderId(state));
  // The partner's record doesn't name the patient, so it is added from `profileId`, which may be
  // undefined.
  const requestedBooking = booked && { ...toPartnerPackageOrder(booked), about: { patient_id: profileId } };
  // A requested booking is matched by its id alone. Otherwise package and patient must match, and
  // an order with no patient counts as this patient's.
  const openBooking = allOpenPayments()
    .filter(isPartnerPayment)
    // Skip bookings that are paid, and those that were cancelled.
    .filter(({ state }) => !['paid', 'refundDue', 'dropped'].includes(state))
    .map(({ order }) => order)
    .find(order =>
      requestedBooking
        ? order.bookingId === requestedBooking.bookingId
        : isSameId(order.packageId, offer.id) && (order.about?.patient_id ?? patientId) === patientId,
    );
  // The open order comes first because it can hold the payment, which a converted record lacks.
  return openBooking ?? requestedBooking;
}
