import type { PurchaseEntry } from '@/features/payment/shared/purchases';
import { textsOf } from './texts/features';

/** Each kind of thing that can be bought, by the name under which devices keep its payments. */
export const purchases: Record<string, PurchaseEntry> = {
  visit: {
    texts: textsOf('purchase:visit'),
    row: async () => (await import('@/features/booking/checkout/logic/visits')).visits,
  },
  care: {
    texts: textsOf('purchase:care'),
    row: async () => (await import('@/features/homecare/checkout/logic/careVisits')).careVisits,
  },
};
