import type { PurchaseEntry } from '@/features/payment/shared/purchases';
import { checkoutTexts, roomsOf } from './texts/features';

/** Each kind of thing that can be bought, by the name under which devices keep its payments. */
export const purchases: Record<string, PurchaseEntry> = {
  visit: {
    texts: roomsOf(checkoutTexts),
    row: async () => (await import('@/features/booking/checkout/logic/visits')).visits,
  },
};
