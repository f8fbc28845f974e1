import { fixedNames } from '@/platform/analytics/fixedNames';

/** `PAY_LATER` is an event, `PAY_AT_LATER` a payment type. */
export const GA_CHECKOUT = fixedNames({
  PAY_LATER: 'pay_later',
  PAY_VIA_NEW_CARD: 'pay via new card',
  PAY_VIA_SAVED_CARD: 'pay via saved card',
  PAY_VIA_APPLEPAY: 'pay via apple pay',
  PAY_AT_CLINIC: 'pay at clinic',
  PAY_AT_HOSPITAL: 'pay at hospital',
  PAY_AT_LATER: 'pay later',
  BOOKING_CONFIRMATION: 'booking confirmation',
  SUCCESS: 'success',
  PAYMENT_FAILED: 'payment failed',
  PAID: 'paid',
  UNPAID: 'unpaid',
});

/** @public */
export const GA_ADD_INSURANCE = fixedNames({ ADD_INSURANCE: 'add insurance' });

/** The user begins to add an insurance card, has added the card, or adding has failed. */
export const GA_INSURANCE = fixedNames({
  ADD_INSURANCE: 'add_insurance',
  ADD_INSURANCE_SUCCESS: 'add_insurance_success',
  ADD_INSURANCE_ERROR: 'add_insurance_error',
});
