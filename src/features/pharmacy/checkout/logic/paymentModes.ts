import {
  PAYMENT_METHOD_ANALYTICS_VALUE as REPORTED,
  PAYMENT_MODE,
  PAYMENT_OPTIONS,
} from '@/base/constants/payments';
import type { PaymentCard, PaymentOption } from '../../data/pharmacyCart';
import { optionFee } from './due';

const { APPLE_PAY, CASH_CARD_ON_DELIVEY, PAY_VIA_CARD, PAY_VIA_NEW_CARD } = PAYMENT_OPTIONS;

interface Mode {
  /** The key of this way to pay in the payment engine. */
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

/** By the names that carts have for them, the older ones too. */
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
};

export const modeOf = ({ paymentMode }: PaymentOption) => modes[paymentMode];
export const isCash = (option: PaymentOption) => modeOf(option) === cash;
export const isApplePay = (option: PaymentOption) => modeOf(option) === applePay;

/** Tells the ways to pay apart: some carts have cash and a card at the door, both by the same mode. */
export const wayKey = ({ paymentMode, paymentOptionTypeId = '' }: PaymentOption) =>
  `${paymentMode}${paymentOptionTypeId}`;

/** The text below the name of a way to pay. The part after the bar is marked to be bold. */
export function aboutWay(option: PaymentOption) {
  const cost = isCash(option) && option.subDisplayText;
  const [about, value] = option.text?.split('|') ?? [];
  return [cost, about, value && `**${value}**`].filter(Boolean).join(' ') || undefined;
}

/** The option for points. It is used beside a way to pay, and isn't one itself. */
export const POINTS = 'LOYALTY';

/** The ways to pay that this version knows and this phone has. */
export const waysIn = (options: readonly PaymentOption[], hasApplePay: boolean) =>
  options.filter(option => modeOf(option) && (hasApplePay || !isApplePay(option)));

export const cardsIn = (options: readonly PaymentOption[]): PaymentCard[] =>
  options.find(({ paymentMode }) => paymentMode === PAYMENT_MODE.SAVED_CARD)?.cardInformation ?? [];

/** What is chosen at first. Whoever has only saved cards that have expired gives a new one. */
export function firstWay(ways: readonly PaymentOption[]) {
  const cards = cardsIn(ways);
  const hasCard = cards.some(({ isExpired }) => !isExpired);
  const usable = ways.filter(({ paymentMode }) => hasCard || paymentMode !== PAYMENT_MODE.SAVED_CARD);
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

/** The way to pay the rest after points. If they pay for everything, a way without a fee replaces cash. */
export function wayForRest(ways: readonly PaymentOption[], key: string | undefined, isCovered: boolean) {
  const wanted = ways.find(way => wayKey(way) === key) ?? firstWay(ways);
  return (isCovered && optionFee(wanted) && firstWay(ways.filter(way => !optionFee(way)))) || wanted;
}

/** How a payment is called in reports. */
export function selectPaymentMethod(option: PaymentOption | undefined, due: number, points: number) {
  const mode = option && modeOf(option);
  if (!due && !points) return REPORTED.FREE;
  // A payment with points alone has its own name, unless cash or Apple Pay is chosen.
  if (!due && mode !== cash && mode !== applePay) return REPORTED.LOYALTY;
  return (points ? mode?.withPoints : mode?.report) ?? '';
}
