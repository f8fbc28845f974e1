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

/** The `kind` of payments for our own packages, which are stored with it. */
export const OWN_PACKAGE = 'package';

/** How a package stands, the same on every page. */
export type PackageState = PaymentStatusOrConfirmed;

/** What the service says of it. */
interface Written {
  isConfirmed: boolean;
  /** Only then there is something to pay: in a state that nobody knows it may be paid already. */
  isUnpaid: boolean;
}

export function stateOf({ isConfirmed, isUnpaid }: Written, money: PaymentStatus): PackageState {
  const isSettledElsewhere =
    (isConfirmed && money !== 'paid' && money !== 'returned' && !isOrderCancelled(money)) ||
    (!isUnpaid && money === 'due');
  return isSettledElsewhere ? 'confirmed' : money;
}

/** Whether there is nothing left to pay for the package, and it is to be had. */
export const isSettled = (state: PackageState) => state === 'paid' || state === 'confirmed';

/** Whether its buyer has chosen to pay when they come. */
export const isPaidThere = (state: RootState, bookingId: string) =>
  isDueAtClinic(state, OWN_PACKAGE, bookingId);

/** `end` is how its payment has ended on this page. */
export function usePackageState(bookingId: string, booked?: BookedPackage, end?: PaymentResult['end']) {
  const status = booked?.bookingStatus;
  const written = { isPaid: false, isCancelled: status === 'CANCELLED' };
  const isConfirmed = status === 'CONFIRMED' || end === 'confirmed';
  const isUnpaid = !booked || status === 'RESERVED';
  return stateOf({ isConfirmed, isUnpaid }, usePaymentStatus(OWN_PACKAGE, bookingId, written, end));
}

/** Whether a page says that it is paid when its buyer comes. */
export const useIsPaidThere = (bookingId: string, state: PackageState) =>
  useSelector((store: RootState) => isPaidThere(store, bookingId)) && state === 'due';

/** What its buyer has paid or agreed to pay, in whole minor units, as far as this device knows. */
export const agreedAmount = (state: RootState, bookingId: string) =>
  (chargedAmount(state, OWN_PACKAGE, bookingId) || undefined) ??
  agreedPriceFor(state, OWN_PACKAGE, bookingId);

/** The amount on its pages. Its record has the price of the package, which needn't be that of the booking. */
export const amountIn = (state: RootState, { bookingId, netPrice }: BookedPackage) =>
  agreedAmount(state, bookingId) ?? toMinorUnits(netPrice);
