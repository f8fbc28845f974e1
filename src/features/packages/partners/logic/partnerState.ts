import { APPOINTMENT_STATUS } from '@/base/constants/appointments';
import { partnerStatus } from '@/features/appointments/shared/partnerBooking';
import { usePaymentStatus } from '@/features/payment/shared/paymentStatusOf';
import type { PaymentResult } from '@/features/payment/shared/purchaseAdapter';
import type { PackageAppointment } from '../../data/types';
import { outcomeOf } from '../../logic/outcome';
import { stateOf, type PackageState } from '../../logic/packageState';
import { isPaidAtVisit } from './modes';

const { CANCELLED, COMPLETED, CONFIRMED, PENDING_PAYMENT } = APPOINTMENT_STATUS;

/** The `kind` of payments for the partner's packages, which are stored with it. */
export const PARTNER_PACKAGE = 'partnerPackage';

const stands = (booking: PackageAppointment, ...states: string[]) =>
  states.includes(partnerStatus(booking.status).status);

export const isBookingCancelled = (booking: PackageAppointment) => stands(booking, CANCELLED);
export const isBookingUnpaid = (booking: PackageAppointment) => stands(booking, PENDING_PAYMENT);
const isConfirmed = (booking: PackageAppointment) => stands(booking, CONFIRMED, COMPLETED);
/** What is paid at the visit counts as unpaid. */
export const isBookingPaid = (booking: PackageAppointment) =>
  isConfirmed(booking) && !isPaidAtVisit(booking.payment_mode);

/** How a booking at the partner's stands, the same on every page. `end` is how its payment has ended on this page. */
export function usePartnerState(id: string, booking?: PackageAppointment, end?: PaymentResult['end']) {
  const written = booking && { isPaid: isBookingPaid(booking), isCancelled: isBookingCancelled(booking) };
  const said = {
    isConfirmed: !!booking && isConfirmed(booking),
    isUnpaid: !booking || isBookingUnpaid(booking),
  };
  return stateOf(said, usePaymentStatus(PARTNER_PACKAGE, id, written, end));
}

/** The sentence about that state. */
export const partnerOutcome = (
  state: PackageState,
  booking?: PackageAppointment,
  end?: PaymentResult['end'],
) =>
  state === 'confirmed' && isPaidAtVisit(booking?.payment_mode)
    ? { text: 'PartnerPackage.paidThere' as const }
    : outcomeOf(state, end);
