import { capitalizeFirstLetter } from '@/base/helpers/capitals';
import { useText } from '@/base/texts/text';
import type { PaymentStatus } from '@/features/payment/shared/paymentStatusOf';
import type { OrderSummary } from '../../data/order';
import { isPaidOffline } from './getPaymentMethodAttributes';
import { isOrderUnpaid } from './orderMoney';
import { ORDER_STATUS_TYPE } from './orderStatus';
import { stateText } from './stateText';
import { useOrderPaymentStatus } from './useOrderPaymentStatus';

const { NEW, PENDING } = ORDER_STATUS_TYPE;

/** The states of an order that is unpaid in the shop's record, by its payment status on this device. */
const statesOfUnpaid = {
  paid: [NEW, 'OrderState.received'],
  atBank: [PENDING, 'VisitStatus.atBank'],
  unknown: [PENDING, 'VisitStatus.atBank'],
} as const;
const hasOwnState = (paymentStatus: PaymentStatus): paymentStatus is keyof typeof statesOfUnpaid =>
  paymentStatus in statesOfUnpaid;

/** Matches texts that contain only the words of the shop's names for an unpaid order. Sentences have others, too. */
const unpaidName =
  /^(pending|awaiting|waiting|for|is|order|payment|unpaid|not|paid|due|(ب|ال)?[اإ]نتظار|في|قيد|الطلب|الدفع|السداد|معلقة?|غير|مدفوعة?)+$/;
const getLetters = (text?: string | null) => text?.toLowerCase().replace(/\P{L}/gu, '') ?? '';

/** Changes a code that the app doesn't know, such as "ON_HOLD", to "On hold". Sentences stay as they are. */
const toLabel = (state?: string) =>
  capitalizeFirstLetter(state?.replaceAll('_', ' ').replace(/^[^a-z]+$/, code => code.toLowerCase()));

/**
 * Returns a function that names a state of an order or of its packages. `title` is the shop's own text for the state.
 */
export function useOrderState(order: Pick<OrderSummary, 'order_id' | 'order_status' | 'payments'>) {
  const t = useText();
  const paymentStatus = useOrderPaymentStatus(order);
  return (state?: string, title?: string) => {
    if (isOrderUnpaid({ order_status: state }) && hasOwnState(paymentStatus)) {
      const [type, text] = statesOfUnpaid[paymentStatus];
      // If nothing is paid online, only the shop's name for the state is wrong. Any other text may be a question.
      const hasOwnTitle = isPaidOffline(order) && !unpaidName.test(getLetters(title));
      return { type, status: (hasOwnTitle && title) || t(text) };
    }
    const text = stateText(state);
    return { type: state, status: title || (text ? t(text) : toLabel(state)) };
  };
}
