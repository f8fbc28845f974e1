import { useSelector } from 'react-redux';
import type { RootState } from '@/base/store/state';
import { agreedPriceFor, chargedAmount, isDueAtClinic } from '@/features/payment/data/charges';
import { toMinorUnits } from '@/features/payment/shared/amounts';
import {
  isOrderCancelled,
  usePaymentStatus,
  type PaymentStatusOrConfirmed,
  type PaymentStatus,
} from '@/features/payment/shared/paymentStatusOf';
import type { PaymentResult } from '@/features/payment/shared/purchaseAdapter';
import type { BookedPackage } from '../data/types';

/** The `kind` with which payments for our own packages are stored. */
export const OWN_PACKAGE = 'package';

/** The state of a package. All screens show the same one. */
export type PackageState = PaymentStatusOrConfirmed;

/** What the record of the package says. */
interface BookingStatus {
  isConfirmed: boolean;
  /** Only then the package can be paid: with an unknown status it may be paid already. */
  isUnpaid: boolean;
}

export function getPackageState(
  { isConfirmed, isUnpaid }: BookingStatus,
  paymentStatus: PaymentStatus,
): PackageState {
  const isConfirmedByRecord =
    (isConfirmed &&
      paymentStatus !== 'paid' &&
      paymentStatus !== 'refunded' &&
      !isOrderCancelled(paymentStatus)) ||
    (!isUnpaid && paymentStatus === 'due');
  return isConfirmedByRecord ? 'confirmed' : paymentStatus;
}

/** Whether the patient can use the package, and nothing is left to pay. */
export const isSettled = (state: PackageState) => state === 'paid' || state === 'confirmed';

/** Whether the buyer has chosen to pay at the clinic. */
export const isPackageDueAtClinic = (state: RootState, bookingId: string) =>
  isDueAtClinic(state, OWN_PACKAGE, bookingId);

/** `end` is the result of a payment on this screen. */
export function usePackageState(bookingId: string, booked?: BookedPackage, end?: PaymentResult['end']) {
  const status = booked?.bookingStatus;
  const recordedStatus = { isPaid: false, isCancelled: status === 'CANCELLED' };
  const isConfirmed = status === 'CONFIRMED' || end === 'confirmed';
  const isUnpaid = !booked || status === 'RESERVED';
  return getPackageState(
    { isConfirmed, isUnpaid },
    usePaymentStatus(OWN_PACKAGE, bookingId, recordedStatus, end),
  );
}

/** Whether screens tell the buyer to pay at the clinic. */
export const useIsPackageDueAtClinic = (bookingId: string, state: PackageState) =>
  useSelector((store: RootState) => isPackageDueAtClinic(store, bookingId)) && state === 'due';

/** What the buyer has paid or agreed to pay, in whole minor units, as far as this device knows. */
export const agreedAmount = (state: RootState, bookingId: string) =>
  (chargedAmount(state, OWN_PACKAGE, bookingId) || undefined) ??
  agreedPriceFor(state, OWN_PACKAGE, bookingId);

/**
 * The amount that screens show, in whole minor units. The record has the price of the package, which may differ from
 * the price of this booking.
 */
export const getBookedAmount = (state: RootState, { bookingId, netPrice }: BookedPackage) =>
  agreedAmount(state, bookingId) ?? toMinorUnits(netPrice);
