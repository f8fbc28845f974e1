/*
 * Looks up whether the checkout should resume a booking instead of starting afresh, using the open
 * payments and the patient from the store. A matching open payment wins over the booking passed in
 * `params`, which is the fallback.
 */
import { store } from '@/base/store/handle';
import { accountHolderId, nextBookingPatientId } from '@/base/store/patient';
import { allOpenPayments } from '@/features/payment/data/openPayments';
import type { Payment } from '@/features/payment/shared/purchaseAdapter';
import type { PartnerCheckoutParams } from '../../params';
import type { PartnerPackage } from './partnerPackage';
import { toPartnerPackage } from './partnerPackages';
import { PARTNER_PACKAGE } from './partnerState';

const isPartners = (payment: Payment): payment is Payment<PartnerPackage> => payment.kind === PARTNER_PACKAGE;

/** An unpaid booking of the package for the same patient, with which the checkout begins. */
export function begunOf(params: PartnerCheckoutParams): PartnerPackage | undefined {
  const { package: offer, booked, profileId } = params;
  const state = store.getState();
  // `||` also skips an empty id, so the account holder is the last resort.
  const patient = profileId ?? (nextBookingPatientId(state) || accountHolderId(state));
  const named = booked && { ...toPartnerPackage(booked), about: { patient_id: profileId } };
  // With a booking given, its id alone decides. Otherwise package and patient must match, and an
  // entry without a patient counts as this patient's.
  const begun = allOpenPayments()
    .filter(isPartners)
    // What is paid stands, and what was called off is over.
    .filter(({ state }) => !['paid', 'owed', 'dropped'].includes(state))
    .map(({ thing }) => thing)
    .find(thing =>
      named
        ? thing.bookingId === named.bookingId
        : thing.packageId === offer.id && (thing.about?.patient_id ?? patient) === patient,
    );
  return begun ?? named;
}
