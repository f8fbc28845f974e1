import { useSelector } from 'react-redux';
import { APPOINTMENT_STATUS } from '@/base/constants/appointments';
import { PAYMENT_OPTIONS } from '@/base/constants/payments';
import { getExtension } from '@/base/helpers/fhir';
import { isSaudiMarket } from '@/base/store/market';
import { toMinorUnits } from '@/features/payment/shared/amounts';
import { isPayable, usePaymentStatus, type PaymentStatus } from '@/features/payment/shared/paymentStatusOf';
import type { PaymentResult } from '@/features/payment/shared/purchaseAdapter';
import { isPaymentAwaited, applyPaymentStatus, VISIT, applyUnknownFee } from './bookingState';
import type { AppointmentView } from './readAppointment';

const { CONFIRMED, FEE_UNDER_PROCESS, PAYMENT_PROCESSING } = APPOINTMENT_STATUS;

/** A visit as all screens show it: its record, updated with what the device knows about its payment. */
export interface VisitWithPayment extends AppointmentView {
  paymentStatus: PaymentStatus;
  /** The patient pays where the visit takes place, and not in the app. */
  isPaidOnSite: boolean;
  /** What is still to be paid for a coming visit, in minor units such as fils. Undefined while the fee is unknown. */
  amountDue?: number;
  /** Whether the patient can pay in the app: now, or as soon as the fee is known. */
  payable?: 'now' | 'later';
}

const getFee = ({ appointment }: AppointmentView) =>
  toMinorUnits(getExtension(appointment.extension, 'paymentAmount'));

function getPayable(status: string, fee?: number): VisitWithPayment['payable'] {
  if (status === FEE_UNDER_PROCESS) return 'later';
  return fee && (isPaymentAwaited({ status }) || status === CONFIRMED) ? 'now' : undefined;
}

/** Patients who have chosen to pay at the visit aren't urged to pay now. */
export const willPayOnSite = ({ payable, paymentChoice }: VisitWithPayment) =>
  !!payable && paymentChoice === PAYMENT_OPTIONS.PAY_AT_CLINIC.key;

export function addPaymentToVisit(
  visit: AppointmentView,
  deviceStatus: PaymentStatus,
  isSaudi: boolean,
): VisitWithPayment {
  // The payment may have been made on another device.
  const paymentStatus =
    deviceStatus === 'due' && visit.status === PAYMENT_PROCESSING ? 'atBank' : deviceStatus;
  const fee = getFee(visit);
  const isReturned = paymentStatus === 'refunded';
  // The visit has lost its time slot, even if its record says otherwise.
  const isLost = isReturned || paymentStatus === 'refundDue';
  const bookingState = applyPaymentStatus(paymentStatus, visit);
  const { status = '', displayStatus = '' } =
    fee === undefined ? applyUnknownFee(bookingState) : bookingState;
  // Hospitals take the payment themselves, and so do all places in Saudi Arabia. Video visits are always paid in the
  // app.
  const isPaidOnSite = !visit.isOnline && (isSaudi || visit.clinic.type.toLowerCase() !== 'clinic');
  const isUnpaid = !visit.isPast && isPayable(paymentStatus);
  return {
    ...visit,
    status,
    displayStatus,
    isPast: visit.isPast || isLost,
    isCancelled: visit.isCancelled || isLost,
    isPaid: visit.isPaid || paymentStatus === 'paid' || isReturned,
    paymentStatus,
    isPaidOnSite,
    amountDue: (isUnpaid && fee) || undefined,
    payable: isUnpaid && !isPaidOnSite ? getPayable(status, fee) : undefined,
  };
}

/** `end` tells how a payment on this screen has ended. */
export function useVisitWithPayment<Visit extends AppointmentView | undefined>(
  visit: Visit,
  end?: PaymentResult['end'],
): Visit extends undefined ? undefined : VisitWithPayment;
export function useVisitWithPayment(visit?: AppointmentView, end?: PaymentResult['end']) {
  const isSaudi = useSelector(isSaudiMarket);
  const recordedStatus = visit && {
    isPaid: visit.isPaid || getFee(visit) === 0,
    isCancelled: visit.isCancelled,
  };
  const paymentStatus = usePaymentStatus(VISIT, visit?.id, recordedStatus, end);
  return visit && addPaymentToVisit(visit, paymentStatus, isSaudi);
}
