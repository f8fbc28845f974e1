import type { TextKey } from '@/base/texts/text';
import { settings } from '@/platform/settings';

/** The ways to pay. `title` is the key of the text to show; `api_key` is what the server calls it. */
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

/** The same as carts and partners call them. Older carts have names of their own. */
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

/** @public In which way an order was paid. */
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

/** How reports call the ways to pay for an order. `LOYALTY` stands for points, alone or beside another way. */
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

/** What Apple's sheet is told. The group has two merchants: its hospitals, and all others. */
export const APPLE_PAY_PARAM = {
  MERCHANT_ID: settings.applePayClinics,
  MERCHANT_ID_SANDBOX: settings.applePayClinics,
  MERCHANT_ID_HC: settings.applePayClinics,
  TELE_CONSULT_MERCHANT_ID: settings.applePayClinics,
  TELE_CONSULT_HOSPITAL_MERCHANT_ID: settings.applePayHospitals,
  TELE_CONSULT_HOSPITAL_MERCHANT_ID_SANDBOX: settings.applePayHospitals,
  MERCHANT_NAME: 'Pellio',
  COUNTRY_CODE: 'AE',
  /** For pages outside this repository. Here the sheet asks in the currency of the payment. */
  CURRENCY_CODE: 'AED',
  APPLE_PAY_KEY: PAYMENT_OPTIONS.APPLE_PAY.key,
} as const;

/** @public States of a payment in the shop's books. */
export const TRANSACTION_STATUS = {
  PENDING: 'pending',
  SUCCESS: 'success',
  FAILED: 'failed',
  DISPUTE: 'dispute',
} as const;

/** Who pays for a consultation. `key` goes to the server, `name` is the key of the text to show. */
export const PAYER_TYPE = {
  INSURANCE: { key: 'Insurance', value: 'insurance', name: 'PayerType.insurance' },
  SELF_PAY: { key: 'Self-Pay', value: 'self-pay', name: 'PayerType.selfPay' },
} as const satisfies Record<string, { key: string; value: string; name: TextKey }>;

/** States of an order at the payment gateway. The first three count as paid. */
export const PAYMENT_STATUS = {
  CAPTURED: 'CAPTURED',
  AUTHORISED: 'AUTHORISED',
  PARTIALLY_CAPTURED: 'PARTIALLY_CAPTURED',
  FAILED: 'FAILED',
  AWAIT_3DS: 'AWAIT_3DS',
  STARTED: 'STARTED',
  REVERSED: 'REVERSED',
} as const;

/** States of an insurance card; any other counts as pending. */
export const INSURANCE_STATUS = { VALID: 'valid', EXPIRED: 'expired', PENDING: 'pending' } as const;
