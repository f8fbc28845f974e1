import { sendRequest } from '@/server/network/sendRequest';
import { getReturnStatus } from '../../data/orders';
import { groupReturns } from './groupReturns';

/**
 * The returned products of an order, including those that are still on their way. Undefined if the answer has no list.
 */
export async function readReturns(cartOrderId: string) {
  const { body } = await sendRequest(getReturnStatus, { params: { cartOrderId }, showLoader: false });
  return body?.returnDetails && groupReturns(body.returnDetails);
}
