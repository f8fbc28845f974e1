/*
 * Translates between the app's payment option keys and the partner's payment modes, with one table
 * serving both directions.
 */
import { PAYMENT_MODE, PAYMENT_OPTIONS } from '@/base/constants/payments';

/** What the partner calls the ways to pay, by their keys here. */
const modes: Record<string, string> = {
  [PAYMENT_OPTIONS.PAY_VIA_CARD.key]: PAYMENT_MODE.SAVED_CARD,
  [PAYMENT_OPTIONS.PAY_VIA_NEW_CARD.key]: PAYMENT_MODE.CARD,
  [PAYMENT_OPTIONS.APPLE_PAY.key]: PAYMENT_MODE.APPLE_PAY_V2,
  [PAYMENT_OPTIONS.PAY_AT_CLINIC.key]: PAYMENT_MODE.CASH,
  [PAYMENT_OPTIONS.CASH_CARD_ON_DELIVEY.key]: PAYMENT_MODE.COD_V2,
};

export const modeOf = (method: string) => modes[method];
/**
 * Searches the table backwards and gives undefined for a mode it doesn't list.
 */
export const methodOf = (mode: string) => Object.keys(modes).find(key => modes[key] === mode);

/**
 * A missing mode counts as not paid at the visit.
 */
export const isPaidAtVisit = (mode?: string) => mode === PAYMENT_MODE.CASH || mode === PAYMENT_MODE.COD_V2;
