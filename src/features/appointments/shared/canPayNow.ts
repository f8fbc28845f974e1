import { APPOINTMENT_STATUS } from '@/base/constants/appointments';

const { CONFIRMED, PENDING_PAYMENT, PAYMENT_PENDING } = APPOINTMENT_STATUS;

interface Standing {
  /** As the server writes it. */
  status?: string;
  /** Also when there is nothing to pay. */
  isPaid: boolean;
  isHospital: boolean;
  isVideo: boolean;
  isSaudi: boolean;
  /** Nobody knows yet how a payment has ended. */
  isUnknown?: boolean;
}

/** Hospitals take the money themselves, and so do all places in Saudi Arabia. For a call nobody goes there. */
const isPaidThere = ({ isVideo, isHospital, isSaudi }: Standing) => !isVideo && (isHospital || isSaudi);

export const isPaymentAwaited = ({ status }: Pick<Standing, 'status'>) =>
  status === PENDING_PAYMENT || status === PAYMENT_PENDING;

/** Whether the patient can pay in the application. While a payment is looked at, there is nothing to pay. */
export const canPayNow = (standing: Standing) =>
  !standing.isPaid &&
  !standing.isUnknown &&
  !isPaidThere(standing) &&
  (isPaymentAwaited(standing) || standing.status === CONFIRMED);
