import {
  PAYMENT_METHOD_ANALYTICS_VALUE as REPORTED,
  PAYMENT_MODE,
  PAYMENT_OPTIONS,
} from '@/base/constants/payments';
import type { PaymentCard, PaymentOption } from '../../data/pharmacyCart';
import { optionFee } from './due';

const { APPLE_PAY, CASH_CARD_ON_DELIVEY, PAY_VIA_CARD, PAY_VIA_NEW_CARD } = PAYMENT_OPTIONS;

interface Mode {
  /** The key of this payment method in the payment engine. */
  method: string;
  /** The names in reports, without and with points. */
  report: string;
  withPoints: string;
}

const card = {
  method: PAY_VIA_NEW_CARD.key,
  report: REPORTED.CARD,
  withPoints: REPORTED.CARD_LOYALTY,
};
const applePay = {
  method: APPLE_PAY.key,
  report: REPORTED.APPLE_PAY,
  withPoints: REPORTED.APPLE_PAY_LOYALTY,
};
const cash = {
  method: CASH_CARD_ON_DELIVEY.key,
  report: REPORTED.CASH,
  withPoints: REPORTED.CASH_LOYALTY,
};

/** The payment modes by their names in carts, including older names. */
const modes: Record<string, Mode> = {
  [PAYMENT_MODE.CARD]: card,
  [PAYMENT_MODE.SAVED_CARD]: {
    method: PAY_VIA_CARD.key,
    report: REPORTED.SAVED_CARD,
    withPoints: REPORTED.SAVED_CARD_LOYALTY,
  },
  [PAYMENT_MODE.APPLE_PAY_V2]: applePay,
  [PAYMENT_MODE.APPLE_PAY]: applePay,
  [PAYMENT_MODE.COD_V2]: cash,
  [PAYMENT_MODE.COD]: cash,
  [PAYMENT_MODE.CASH]: cash,
};

export const modeOf = ({ paymentMode }: PaymentOption) => modes[paymentMode];
export const isCash = (option: PaymentOption) => modeOf(option) === cash;
export const isApplePay = (option: PaymentOption) => modeOf(option) === applePay;

/** Identifies a payment option: some carts have several with the same mode, such as cash and card on delivery. */
export const paymentOptionKey = ({ paymentMode, paymentOptionTypeId = '' }: PaymentOption) =>
  `${paymentMode}${paymentOptionTypeId}`;

/** The text below the name of a payment option. The part after the bar is marked to be bold. */
export function paymentOptionDescription(option: PaymentOption) {
  const cost = isCash(option) && option.subDisplayText;
  const [about, value] = option.text?.split('|') ?? [];
  return [cost, about, value && `**${value}**`].filter(Boolean).join(' ') || undefined;
}

/** The mode of the option for points, which are used in addition to another option. */
export const POINTS = 'LOYALTY';

/** The payment options that this version of the app and this phone support. Saved cards need at least one card. */
export const supportedOptions = (options: readonly PaymentOption[], hasApplePay: boolean) =>
  options.filter(
    option =>
      modeOf(option) &&
      (hasApplePay || !isApplePay(option)) &&
      (option.paymentMode !== PAYMENT_MODE.SAVED_CARD || option.cardInformation?.length),
  );

export const savedCardsIn = (options: readonly PaymentOption[]): PaymentCard[] =>
  options.find(({ paymentMode }) => paymentMode === PAYMENT_MODE.SAVED_CARD)?.cardInformation ?? [];

/** The option that is selected at first. If all saved cards have expired, it is a new card. */
export function defaultOption(options: readonly PaymentOption[]) {
  const cards = savedCardsIn(options);
  const hasCard = cards.some(({ isExpired }) => !isExpired);
  const usable = options.filter(({ paymentMode }) => hasCard || paymentMode !== PAYMENT_MODE.SAVED_CARD);
  const newCard =
    cards.length > 0 && !hasCard && usable.find(({ paymentMode }) => paymentMode === PAYMENT_MODE.CARD);
  if (newCard) return newCard;
  return (
    usable.find(
      ({ defaultFlag, paymentMode }) =>
        paymentMode === PAYMENT_MODE.SAVED_CARD || `${defaultFlag}` === 'true',
    ) ?? usable[0]
  );
}

/** The option for the rest after points. If points pay for everything, an option without a fee replaces cash. */
export function optionForRest(
  options: readonly PaymentOption[],
  key: string | undefined,
  isPaidWithPoints: boolean,
) {
  const selectedOption = options.find(option => paymentOptionKey(option) === key) ?? defaultOption(options);
  return (
    (isPaidWithPoints &&
      optionFee(selectedOption) &&
      defaultOption(options.filter(option => !optionFee(option)))) ||
    selectedOption
  );
}

/** The name of a payment in reports. */
export function selectPaymentMethod(option: PaymentOption | undefined, due: number, points: number) {
  const mode = option && modeOf(option);
  if (!due && !points) return REPORTED.FREE;
  // A payment with only points has its own name, unless cash or Apple Pay is selected.
  if (!due && mode !== cash && mode !== applePay) return REPORTED.LOYALTY;
  return (points ? mode?.withPoints : mode?.report) ?? '';
}
