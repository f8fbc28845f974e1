import type { RootState } from '@/base/store/state';
import { agreedFor, chargeOf } from '@/features/payment/data/charges';
import { toMinorUnits } from '@/features/payment/shared/amounts';
import { isCalledOff, useMoney, type KnownMoney, type Money } from '@/features/payment/shared/moneyOf';
import type { PaymentEnd } from '@/features/payment/shared/purchase';
import type { BookedPackage } from '../data/types';

/** The `kind` of payments for our own packages, which are stored with it. */
export const OWN_PACKAGE = 'package';

/** How a package stands, the same on every page. */
export type PackageState = KnownMoney;

export const stateOf = (isConfirmed: boolean, money: Money): PackageState =>
  isConfirmed && money !== 'paid' && money !== 'returned' && !isCalledOff(money) ? 'confirmed' : money;

/** Whether the package still has to be paid. */
export const isDue = (state: PackageState) => state === 'due' || state === 'failed';

/** `end` is how its payment has ended on this page. */
export function usePackageState(bookingId: string, booked?: BookedPackage, end?: PaymentEnd['end']) {
  const status = booked?.bookingStatus;
  const written = { isPaid: false, isCancelled: status === 'CANCELLED' };
  const isConfirmed = status === 'CONFIRMED' || end === 'confirmed';
  return stateOf(isConfirmed, useMoney(OWN_PACKAGE, bookingId, written, end));
}

/**
 * What its buyer pays or has paid, in whole minor units. Its record has the price of the package, which needn't be that of
 * the booking.
 */
export const amountIn = (state: RootState, { bookingId, netPrice }: BookedPackage) =>
  (chargeOf(state, OWN_PACKAGE, bookingId) || undefined) ??
  agreedFor(state, OWN_PACKAGE, bookingId) ??
  toMinorUnits(netPrice);
