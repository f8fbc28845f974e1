import { PAYMENT_STATUS } from '@/base/constants/payments';
import { userZoneValueSendToAPIs } from '@/base/helpers/zones';
import { sendRequest } from '@/server/network/sendRequest';
import { PaymentConfirmationV3, type Confirmation } from '../../data/checkout';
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

/** The state of a payment: the payment service's if the answer contains it, else the shop's. */
export const paymentStateOf = ({ transactionStatus, niStatus }: Confirmation) =>
  niStatus || (transactionStatus === 'SUCCESS' ? PAYMENT_STATUS.CAPTURED : transactionStatus);
