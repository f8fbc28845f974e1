import { APPOINTMENT_STATUS } from '@/base/constants/appointments';
import { partnerStatus } from '@/features/appointments/shared/partnerBooking';
import { usePaymentStatus } from '@/features/payment/shared/paymentStatusOf';
import type { PaymentResult } from '@/features/payment/shared/purchaseAdapter';
import type { PackageAppointment } from '../../data/types';
import { getPackageState, type PackageState } from '../../logic/packageState';
import { getStatusMessage } from '../../logic/statusMessage';
import { isPaidAtVisit } from './paymentModes';

const { CANCELLED, COMPLETED, CONFIRMED, PENDING_PAYMENT } = APPOINTMENT_STATUS;

/** The `kind` with which payments for the partner's packages are stored. */
export const PARTNER_PACKAGE = 'partnerPackage';

const hasStatus = (booking: PackageAppointment, ...statuses: string[]) =>
  statuses.includes(partnerStatus(booking.status).status);

export const isBookingCancelled = (booking: PackageAppointment) => hasStatus(booking, CANCELLED);
export const isBookingUnpaid = (booking: PackageAppointment) => hasStatus(booking, PENDING_PAYMENT);
const isConfirmed = (booking: PackageAppointment) => hasStatus(booking, CONFIRMED, COMPLETED);
/** A booking that is paid at the visit counts as unpaid. */
export const isBookingPaid = (booking: PackageAppointment) =>
  isConfirmed(booking) && !isPaidAtVisit(booking.payment_mode);

/**
 * The state of a booking at the partner. All screens show the same one. `end` is the result of a payment on this
 * screen.
 */
export function usePartnerState(id: string, booking?: PackageAppointment, end?: PaymentResult['end']) {
  const recordedStatus = booking && {
    isPaid: isBookingPaid(booking),
    isCancelled: isBookingCancelled(booking),
  };
  const bookingStatus = {
    isConfirmed: !!booking && isConfirmed(booking),
    isUnpaid: !booking || isBookingUnpaid(booking),
  };
  return getPackageState(bookingStatus, usePaymentStatus(PARTNER_PACKAGE, id, recordedStatus, end));
}

/** The sentence about the state of a booking. */
export const getPartnerStatusMessage = (
  state: PackageState,
  booking?: PackageAppointment,
  end?: PaymentResult['end'],
) =>
  state === 'confirmed' && isPaidAtVisit(booking?.payment_mode)
    ? { text: 'PartnerPackage.paidThere' as const }
    : getStatusMessage(state, end);
