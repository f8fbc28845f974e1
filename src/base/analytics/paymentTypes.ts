import { GA_CHECKOUT } from '@/base/analytics/names/checkoutEvents';
import { PAYMENT_MODE, PAYMENT_OPTIONS } from '@/base/constants/payments';

const online = new Map<string | undefined, string>([
  [PAYMENT_OPTIONS.PAY_VIA_NEW_CARD.key, GA_CHECKOUT.PAY_VIA_NEW_CARD],
  [PAYMENT_OPTIONS.PAY_VIA_SAVED_CARD.key, GA_CHECKOUT.PAY_VIA_SAVED_CARD],
  [PAYMENT_OPTIONS.APPLE_PAY.key, GA_CHECKOUT.PAY_VIA_APPLEPAY],
]);

const all = new Map([
  ...online,
  [PAYMENT_OPTIONS.PAY_LATER.key, GA_CHECKOUT.PAY_AT_LATER],
  [PAYMENT_OPTIONS.PAY_AT_CLINIC.key, GA_CHECKOUT.PAY_AT_CLINIC],
  [PAYMENT_OPTIONS.PAY_AT_HOSPITAL.key, GA_CHECKOUT.PAY_AT_HOSPITAL],
]);

/** The way to pay that was chosen, as reports carry it: "" for one that isn't paid in the application. */
export const onlinePaymentType = (key?: string) => online.get(key) ?? '';

/** The same with the ways to pay later or at the desk. */
export const paymentType = (key?: string) => all.get(key) ?? '';

const paymentModes = new Map<string | null | undefined, string>([
  [PAYMENT_MODE.APPLE_PAY_V2, 'pay via apple pay'],
  [PAYMENT_MODE.SAVED_CARD, 'pay via saved card'],
  [PAYMENT_MODE.CARD, 'pay via credit/debit card'],
  [PAYMENT_MODE.COD_V2, 'pay via cash on delivery'],
  [PAYMENT_MODE.CASH, 'pay at clinic'],
]);

/** The cart service's code of a way to pay, as reports carry it. */
export const getPaymentModeTextForAnalytics = (mode?: string | null) => paymentModes.get(mode);
