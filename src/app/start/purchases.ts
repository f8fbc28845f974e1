import { setPurchases } from '@/features/payment/shared/purchases';

/** Who serves the payments of each kind of thing that can be bought. A kind's code is loaded when there is one. */
export const startPurchases = () =>
  setPurchases({
    visit: async () => (await import('@/features/booking/checkout/logic/visits')).visits,
  });
