import { useSelector } from 'react-redux';
import { APPOINTMENT_STATUS } from '@/base/constants/appointments';
import { PAYMENT_OPTIONS } from '@/base/constants/payments';
import { getExtension } from '@/base/helpers/fhir';
import { isSaudiMarket } from '@/base/store/market';
import { toMinorUnits } from '@/features/payment/shared/amounts';
import { isPayable, usePaymentStatus, type PaymentStatus } from '@/features/payment/shared/paymentStatusOf';
import type { PaymentResult } from '@/features/payment/shared/purchaseAdapter';
import type { AppointmentView } from './readAppointment';
import { isPaymentAwaited, stateBy, VISIT, withOpenFee } from './shownState';

const { CONFIRMED, FEE_UNDER_PROCESS, PAYMENT_PROCESSING } = APPOINTMENT_STATUS;

/** A visit as every page shows it: as its record says, and as far as the device knows more of its payment. */
export interface VisitNow extends AppointmentView {
  money: PaymentStatus;
  /** Its patient pays where it takes place, and not in the application. */
  isPaidThere: boolean;
  /** What is still to be paid for a coming visit, in whole minor units. Undefined while nobody knows it. */
  due?: number;
  /** Whether its patient can pay here: now, or as soon as the fee is known. */
  pay?: 'now' | 'later';
}

const feeIn = ({ appointment }: AppointmentView) =>
  toMinorUnits(getExtension(appointment.extension, 'paymentAmount'));

function payFor(status: string, fee?: number): VisitNow['pay'] {
  if (status === FEE_UNDER_PROCESS) return 'later';
  return fee && (isPaymentAwaited({ status }) || status === CONFIRMED) ? 'now' : undefined;
}

/** Whoever has chosen to pay at the visit isn't urged to pay now. */
export const paysThere = ({ pay, paymentChoice }: VisitNow) =>
  !!pay && paymentChoice === PAYMENT_OPTIONS.PAY_AT_CLINIC.key;

export function visitNow(visit: AppointmentView, known: PaymentStatus, isSaudi: boolean): VisitNow {
  // The payment may have been made on another device.
  const money = known === 'due' && visit.status === PAYMENT_PROCESSING ? 'atBank' : known;
  const fee = feeIn(visit);
  const isReturned = money === 'returned';
  // Its time is lost, whatever the record says.
  const isOff = isReturned || money === 'owed';
  const state = stateBy(money, visit);
  const { status = '', displayStatus = '' } = fee === undefined ? withOpenFee(state) : state;
  // Hospitals take the money themselves, and so do all places in Saudi Arabia. For a call nobody goes there.
  const isPaidThere = !visit.isOnline && (isSaudi || visit.clinic.type.toLowerCase() !== 'clinic');
  const isUnpaid = !visit.isPast && isPayable(money);
  return {
    ...visit,
    status,
    displayStatus,
    isPast: visit.isPast || isOff,
    isCancelled: visit.isCancelled || isOff,
    isPaid: visit.isPaid || money === 'paid' || isReturned,
    money,
    isPaidThere,
    due: (isUnpaid && fee) || undefined,
    pay: isUnpaid && !isPaidThere ? payFor(status, fee) : undefined,
  };
}

/** `end` is how its payment has ended on this page. */
export function useVisitNow<Visit extends AppointmentView | undefined>(
  visit: Visit,
  end?: PaymentResult['end'],
): Visit extends undefined ? undefined : VisitNow;
export function useVisitNow(visit?: AppointmentView, end?: PaymentResult['end']) {
  const isSaudi = useSelector(isSaudiMarket);
  const written = visit && {
    isPaid: visit.isPaid || feeIn(visit) === 0,
    isCancelled: visit.isCancelled,
  };
  const money = usePaymentStatus(VISIT, visit?.id, written, end);
  return visit && visitNow(visit, money, isSaudi);
}
