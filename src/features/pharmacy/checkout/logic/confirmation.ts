import { PAYMENT_STATUS } from '@/base/constants/payments';
import { userZoneValueSendToAPIs } from '@/base/helpers/zones';
import { ask } from '@/server/network/wrapper';
import { PaymentConfirmationV3, type Confirmation } from '../../data/checkout';
import type { ShopOrder } from './order';

/** How an order and a payment for it stand. A refusal may come as an answer: it ends as any other. */
export async function confirmation({ orderId, transactionId = orderId }: ShopOrder, reference = '') {
  const payment = {
    paymentSignature: '' as const,
    paymentTransactionId: reference === orderId ? '' : reference,
    transactionId,
  };
  const { statusCode, body, showCod } = await ask(PaymentConfirmationV3, {
    params: userZoneValueSendToAPIs(payment, true),
  });
  if (!body || Number(statusCode) !== 200) throw { errorCode: statusCode, data: {} };
  return { ...body, takesCash: showCod !== 'false' };
}

/** The payment service's own word counts, where it is told. */
export const stateIn = ({ transactionStatus, niStatus }: Confirmation) =>
  niStatus || (transactionStatus === 'SUCCESS' ? PAYMENT_STATUS.CAPTURED : transactionStatus);
