import { GA_CHECKOUT } from '@/base/analytics/names/checkoutEvents';
import { PAYMENT_MODE, PAYMENT_OPTIONS } from '@/base/constants/payments';

const onlinePaymentTypes = new Map<string | undefined, string>([
  [PAYMENT_OPTIONS.PAY_VIA_NEW_CARD.key, GA_CHECKOUT.PAY_VIA_NEW_CARD],
  [PAYMENT_OPTIONS.PAY_VIA_SAVED_CARD.key, GA_CHECKOUT.PAY_VIA_SAVED_CARD],
  [PAYMENT_OPTIONS.APPLE_PAY.key, GA_CHECKOUT.PAY_VIA_APPLEPAY],
]);

const paymentTypes = new Map([
  ...onlinePaymentTypes,
  [PAYMENT_OPTIONS.PAY_LATER.key, GA_CHECKOUT.PAY_AT_LATER],
  [PAYMENT_OPTIONS.PAY_AT_CLINIC.key, GA_CHECKOUT.PAY_AT_CLINIC],
  [PAYMENT_OPTIONS.PAY_AT_HOSPITAL.key, GA_CHECKOUT.PAY_AT_HOSPITAL],
]);

/** The payment choice in the words of the reports; "" if the buyer doesn't pay in the app. */
export const onlinePaymentType = (key?: string) => onlinePaymentTypes.get(key) ?? '';

/** Like `onlinePaymentType`, but includes payments later or at the clinic. */
export const paymentType = (key?: string) => paymentTypes.get(key) ?? '';

const paymentModes = new Map<string | null | undefined, string>([
  [PAYMENT_MODE.APPLE_PAY_V2, 'pay via apple pay'],
  [PAYMENT_MODE.SAVED_CARD, 'pay via saved card'],
  [PAYMENT_MODE.CARD, 'pay via credit/debit card'],
  [PAYMENT_MODE.COD_V2, 'pay via cash on delivery'],
  [PAYMENT_MODE.CASH, 'pay at clinic'],
]);

/** The cart service's payment mode, in the words of the reports. */
export const getPaymentModeTextForAnalytics = (mode?: string | null) => paymentModes.get(mode);
