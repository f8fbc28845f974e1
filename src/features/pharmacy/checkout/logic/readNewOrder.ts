import { delay } from '@/base/helpers/promises';
import type { ApiError } from '@/server/network/send';
import type { Order } from '../../data/order';
import { readOrder } from '../../orders/logic/readOrder';
import type { OrderParams } from '../../orders/params';

const RETRY_MS = 3000;
const LIMIT_MS = 15_000;

/** Reads an order that was just placed. The shop may not find it yet, so the app asks again for up to 15 seconds. */
export async function readNewOrder(params: OrderParams): Promise<Order> {
  const startedAt = Date.now();
  const read = (): Promise<Order> =>
    readOrder(params).catch(async (error: ApiError) => {
      if (error.errorCode !== 404 || Date.now() - startedAt >= LIMIT_MS) throw error;
      await delay(RETRY_MS);
      return read();
    });
  return read();
}
