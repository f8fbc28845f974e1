import type { TextKey } from '@/base/texts/text';
import { settings } from '@/platform/settings';

/** The payment methods. `title` is the key of the text for the screen, `api_key` is the server's name. */
export const PAYMENT_OPTIONS = {
  PAY_AT_CLINIC: { key: 'payatclinic', title: 'PaymentOption.atClinic' },
  PAY_AT_HOSPITAL: { key: 'payathospital', title: 'PaymentOption.atHospital' },
  PAY_LATER: { key: 'paylater', title: 'PaymentOption.later' },
  PAY_VIA_CARD: { key: 'payviacards', title: 'PaymentOption.card' },
  PAY_VIA_NEW_CARD: { key: 'payviannewcards', title: 'PaymentOption.newCard' },
  PAY_VIA_SAVED_CARD: { key: 'payviacards', title: 'PaymentOption.savedCard' },
  APPLE_PAY: { key: 'payviaapplepay', title: 'PaymentOption.applePay' },
  CASH_CARD_ON_DELIVEY: { key: 'cashcardondelivery', title: 'PaymentOption.onDelivery', api_key: 'CASH' },
} as const satisfies Record<string, { key: string; title: TextKey; api_key?: string }>;

/** The names of the payment methods in carts and on partners' pages. Older carts use different names. */
export const PAYMENT_MODE = {
  COD: 'cashondelivery',
  ONLINE: 'online_payment',
  ADD_NEW_CARD: 'add_new_card',
  APPLE_PAY: 'Pay',
  SAVED_CARD: 'SAVED_CARD',
  CARD: 'CARD',
  COD_V2: 'COD',
  APPLE_PAY_V2: 'APPLE_PAY',
  CASH: 'CASH',
} as const;

/** @public How an order was paid. */
export const PAYMENT_METHOD = {
  CASH: 'CASH',
  CASH_LOYALTY: 'CASH_LOYALTY',
  CARD: 'CARD',
  CARD_LOYALTY: 'CARD_LOYALTY',
  LOYALTY: 'LOYALTY',
  APPLE_PAY: 'APPLE_PAY',
  FREE: 'FREE',
  APPLEPAY: 'APPLEPAY',
  APPLEPAY_LOYALTY: 'APPLEPAY_LOYALTY',
} as const;

/** The names of payment methods in reports. `LOYALTY` means points, alone or together with another method. */
export const PAYMENT_METHOD_ANALYTICS_VALUE = {
  CASH: 'cash on delivery',
  CASH_LOYALTY: 'cash on delivery loyalty',
  CARD: 'pay via credit/debit card',
  CARD_LOYALTY: 'credit/debit card loyalty',
  LOYALTY: 'loyalty',
  APPLE_PAY: 'pay via apple pay',
  FREE: 'Free',
  APPLE_PAY_LOYALTY: 'apple pay loyalty',
  SAVED_CARD: 'pay via saved card',
  SAVED_CARD_LOYALTY: 'saved card loyalty',
} as const;

/**
 * The values for Apple's payment sheet. The group has two merchants: one for its hospitals, and one for everything
 * else.
 */
export const APPLE_PAY_PARAM = {
  MERCHANT_ID: settings.applePayClinics,
  MERCHANT_ID_SANDBOX: settings.applePayClinics,
  MERCHANT_ID_HC: settings.applePayClinics,
  TELE_CONSULT_MERCHANT_ID: settings.applePayClinics,
  TELE_CONSULT_HOSPITAL_MERCHANT_ID: settings.applePayHospitals,
  TELE_CONSULT_HOSPITAL_MERCHANT_ID_SANDBOX: settings.applePayHospitals,
  MERCHANT_NAME: 'Pellio',
  COUNTRY_CODE: 'AE',
  /** Only for pages outside this repository. This app always uses the currency of the payment. */
  CURRENCY_CODE: 'AED',
  APPLE_PAY_KEY: PAYMENT_OPTIONS.APPLE_PAY.key,
} as const;

/** @public The states of a payment in the shop. */
export const TRANSACTION_STATUS = {
  PENDING: 'pending',
  SUCCESS: 'success',
  FAILED: 'failed',
  DISPUTE: 'dispute',
} as const;

/** Who pays for a consultation. `key` is sent to the server, `name` is the key of the text for the screen. */
export const PAYER_TYPE = {
  INSURANCE: { key: 'Insurance', value: 'insurance', name: 'PayerType.insurance' },
  SELF_PAY: { key: 'Self-Pay', value: 'self-pay', name: 'PayerType.selfPay' },
} as const satisfies Record<string, { key: string; value: string; name: TextKey }>;

/** The states of an order at the payment service. The first four mean that the order is paid. */
export const PAYMENT_STATUS = {
  CAPTURED: 'CAPTURED',
  AUTHORISED: 'AUTHORISED',
  PARTIALLY_CAPTURED: 'PARTIALLY_CAPTURED',
  PURCHASED: 'PURCHASED',
  FAILED: 'FAILED',
  AWAIT_3DS: 'AWAIT_3DS',
  STARTED: 'STARTED',
  REVERSED: 'REVERSED',
} as const;

/** The states of an insurance card. Any other value counts as pending. */
export const INSURANCE_STATUS = { VALID: 'valid', EXPIRED: 'expired', PENDING: 'pending' } as const;
