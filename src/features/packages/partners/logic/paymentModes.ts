/*
 * Translates between our keys for the ways to pay and the partner's modes, with one table read in
 * both directions.
 */
import { PAYMENT_MODE, PAYMENT_OPTIONS } from '@/base/constants/payments';

/** For the key of each way to pay, the partner's name for it. */
const paymentModes: Record<string, string> = {
  [PAYMENT_OPTIONS.PAY_VIA_CARD.key]: PAYMENT_MODE.SAVED_CARD,
  [PAYMENT_OPTIONS.PAY_VIA_NEW_CARD.key]: PAYMENT_MODE.CARD,
  [PAYMENT_OPTIONS.APPLE_PAY.key]: PAYMENT_MODE.APPLE_PAY_V2,
  [PAYMENT_OPTIONS.PAY_AT_CLINIC.key]: PAYMENT_MODE.CASH,
  [PAYMENT_OPTIONS.CASH_CARD_ON_DELIVEY.key]: PAYMENT_MODE.COD_V2,
};

export const toPaymentMode = (method: string) => paymentModes[method];
/**
 * Searches the table backwards; a mode that no key maps to gives undefined.
 */
export const toPaymentMethod = (mode: string) =>
  Object.keys(paymentModes).find(key => paymentModes[key] === mode);

/**
 * Without a mode this is false, so `isBookingPaid` counts a confirmed booking without one as paid.
 */
export const isPaidAtVisit = (mode?: string) => mode === PAYMENT_MODE.CASH || mode === PAYMENT_MODE.COD_V2;
