/*
 * Builds the payment options that a cart offers, and translates the names of payment modes. The
 * list depends on the cart's total, the country and, for a signed-in patient, the saved cards and
 * points. One table of labels supplies the names, the icons and, through the order of its keys,
 * the numeric ids of the options.
 */
import { savedCardsOf } from '../bookings/savedCards.ts';
import { formatAmount } from '../formatAmount.ts';
import type { LocalizedText } from '../refusals.ts';
import type { VisitorCall } from '../routers.ts';
import type { IconName } from '../seed/pages/pictures.ts';
import { insuranceLabel, paymentModeLabels } from '../seed/pharmacy/paymentModeLabels.ts';
import { isMembershipLinked, pointsOf } from '../services/loyalty/loyalty.ts';
import { cashPayment } from './cartLines.ts';
import { currencyOf } from './records.ts';

const options: Record<string, { name: LocalizedText; icon: IconName }> = paymentModeLabels;
/**
 * The order matters: an option's paymentOptionTypeId is its index here plus 1, so a mode inserted
 * before others renumbers them.
 */
export const paymentModes = Object.keys(options);

/**
 * INSURANCE has its own label, and an unknown mode gets the name of CARD.
 */
export const getPaymentModeName = ({ translate }: VisitorCall, mode: string) =>
  translate(mode === 'INSURANCE' ? insuranceLabel : (options[mode] ?? options.CARD!).name);

/** The payment options for a cart with this total. A guest has no saved cards and no points. */
export function paymentOptions(call: VisitorCall, total: number) {
  const { state, account, now, url, translate, country } = call;
  const cards = account ? savedCardsOf(state, account, now) : [];
  // The account comes first, because the later checks read its patient id.
  const hasPoints =
    account &&
    country === 'AE' &&
    isMembershipLinked(call, account.patientId) &&
    pointsOf(call, [account.patientId]).amount > 0;
  // A total equal to the cash limit still allows COD. Each mode listed here needs an entry in the
  // table of labels, or reading its icon below throws.
  const modes = [
    'CARD',
    ...(cards.length ? ['SAVED_CARD'] : []),
    'APPLE_PAY',
    ...(total <= cashPayment.maxTotal ? ['COD'] : []),
    ...(hasPoints ? ['LOYALTY'] : []),
  ];
  const fee = formatAmount(cashPayment.fee, currencyOf(call));
  return modes.map(paymentMode => ({
    paymentMode,
    paymentOptionTypeId: paymentModes.indexOf(paymentMode) + 1,
    displayText: getPaymentModeName(call, paymentMode),
    subDisplayText:
      paymentMode === 'COD'
        ? translate({
            en: `**${fee.en}** more than by card`,
            ar: `رسوم إضافية: **${fee.ar}**`,
          })
        : '',
    iconUrl: `${url.origin}/static/signs/${options[paymentMode]!.icon}.svg`,
    description: paymentMode === 'COD' ? 'cashondelivery' : '',
    defaultFlag: `${paymentMode === 'CARD'}`,
    fee: paymentMode === 'COD' ? { amount: cashPayment.fee } : undefined,
    cardInformation:
      paymentMode === 'SAVED_CARD'
        ? cards.map(({ cardToken, maskedCardNumber, cardType, isDefault, isExpired, expiry }) => ({
            cardId: cardToken,
            maskedCard: maskedCardNumber,
            network: cardType,
            expiry,
            isDefault,
            isExpired,
          }))
        : undefined,
  }));
}
