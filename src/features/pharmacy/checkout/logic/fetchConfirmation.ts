import { PAYMENT_STATUS } from '@/base/constants/payments';
import { userZoneValueSendToAPIs } from '@/base/helpers/zones';
import { isTransientError, type ApiError } from '@/server/network/send';
import { sendRequest } from '@/server/network/sendRequest';
import { PaymentConfirmationV3, type Confirmation } from '../../data/checkout';
import { isOrderUnpaid } from '../../orders/logic/orderMoney';
import type { ShopOrder } from './order';

/**
 * Reads the state of an order and its payment. A successful answer can contain a refusal, which is thrown as an error.
 */
export async function fetchConfirmation({ orderId, transactionId = orderId }: ShopOrder, reference = '') {
  const payment = {
    paymentSignature: '' as const,
    paymentTransactionId: reference === orderId ? '' : reference,
    transactionId,
  };
  const { statusCode, body, showCod } = await sendRequest(PaymentConfirmationV3, {
    params: userZoneValueSendToAPIs(payment, true),
  });
  if (!body || Number(statusCode) !== 200) throw { errorCode: statusCode, data: {} };
  return { ...body, takesCash: showCod !== 'false' };
}

/** Returns undefined if the server has refused the request: the record doesn't exist. Throws transient errors. */
export function ifRefused(error: ApiError): undefined {
  if (isTransientError(error)) throw error;
}

const { CAPTURED, FAILED, REVERSED, STARTED } = PAYMENT_STATUS;
/**
 * The state of a payment. The shop can know of a success while the payment service still reports an older state, but
 * not of a later refund.
 */
export function paymentStateOf({ transactionStatus, niStatus, order_status }: Confirmation) {
  if (transactionStatus === 'SUCCESS' && niStatus !== FAILED && niStatus !== REVERSED) return CAPTURED;
  if (niStatus) return niStatus;
  // The shop also calls a payment failed that hasn't begun. Its order is then still pending.
  return transactionStatus === FAILED && isOrderUnpaid({ order_status }) ? STARTED : transactionStatus;
}

/**
 * Whether an order is paid. The buyer may have paid in another way on another phone. A status that the order had from
 * the beginning doesn't say so.
 */
export const isConfirmedAsPaid = ({ initialStatus }: ShopOrder, confirmation: Confirmation) =>
  paymentStateOf(confirmation) === CAPTURED ||
  (confirmation.order_status === 'SUCCESS' && initialStatus !== 'SUCCESS');
