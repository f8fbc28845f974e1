import { sendRequest } from '@/server/network/wrapper';
import { getReturnStatus } from '../../data/orders';
import { returnGroups } from './returnGroups';

/** What of an order is on its way back, or has come back. Undefined where the answer has no list. */
export async function readReturns(cartOrderId: string) {
  const { body } = await sendRequest(getReturnStatus, { params: { cartOrderId }, showLoader: false });
  return body?.returnDetails && returnGroups(body.returnDetails);
}
