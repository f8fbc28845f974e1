import { PAYMENT_OPTIONS } from '@/base/constants/payments';

const { APPLE_PAY, PAY_VIA_CARD, PAY_VIA_NEW_CARD } = PAYMENT_OPTIONS;

/** Whether the money is taken now, and not later at a desk or at the door. */
export const isPaidOnline = (method: string) =>
  [PAY_VIA_CARD.key, PAY_VIA_NEW_CARD.key, APPLE_PAY.key].some(key => key === method);
