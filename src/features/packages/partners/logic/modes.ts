import { PAYMENT_OPTIONS } from '@/base/constants/payments';

/** What the partner calls the ways to pay, by their keys here. */
const modes: Record<string, string> = {
  [PAYMENT_OPTIONS.PAY_VIA_CARD.key]: 'SAVED_CARD',
  [PAYMENT_OPTIONS.PAY_VIA_NEW_CARD.key]: 'CARD',
  [PAYMENT_OPTIONS.APPLE_PAY.key]: 'APPLE_PAY',
  [PAYMENT_OPTIONS.PAY_AT_CLINIC.key]: 'CASH',
  [PAYMENT_OPTIONS.CASH_CARD_ON_DELIVEY.key]: 'COD',
};

export const modeOf = (method: string) => modes[method];
export const methodOf = (mode: string) => Object.keys(modes).find(key => modes[key] === mode);

export const isPaidThere = (mode?: string) => mode === 'CASH' || mode === 'COD';
