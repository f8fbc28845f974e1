import { amountCalled } from '../counted.ts';
import type { VisitorCall } from '../doors.ts';
import type { Words } from '../refusals.ts';
import { isLinked, pointsOf } from '../services/loyalty/loyalty.ts';
import { savedCardsOf } from '../bookings/keptCards.ts';
import { insurance, waysToPay } from '../seed/pharmacy/waysToPay.ts';
import { cash } from './cartLines.ts';
import { currencyOf } from './records.ts';
import type { Sign } from '../seed/pages/pictures.ts';

const ways: Record<string, { name: Words; icon: Sign }> = waysToPay;
export const paymentModes = Object.keys(ways);

export const modeName = ({ say }: VisitorCall, mode: string) =>
  say(mode === 'INSURANCE' ? insurance : (ways[mode] ?? ways.CARD!).name);

/** The ways in which this cart can be paid. Who isn't signed in has no cards and no points. */
export function paymentOptions(call: VisitorCall, total: number) {
  const { state, account, now, url, say, country } = call;
  const cards = account ? savedCardsOf(state, account, now) : [];
  const hasPoints =
    account &&
    country === 'AE' &&
    isLinked(call, account.patientId) &&
    pointsOf(call, [account.patientId]).amount > 0;
  const modes = [
    'CARD',
    ...(cards.length ? ['SAVED_CARD'] : []),
    'APPLE_PAY',
    ...(total <= cash.most ? ['COD'] : []),
    ...(hasPoints ? ['LOYALTY'] : []),
  ];
  const fee = amountCalled(cash.fee, currencyOf(call));
  return modes.map(paymentMode => ({
    paymentMode,
    paymentOptionTypeId: paymentModes.indexOf(paymentMode) + 1,
    displayText: modeName(call, paymentMode),
    subDisplayText:
      paymentMode === 'COD'
        ? say({
            en: `**${fee.en}** more than by card`,
            ar: `رسوم إضافية: **${fee.ar}**`,
          })
        : '',
    iconUrl: `${url.origin}/static/signs/${ways[paymentMode]!.icon}.svg`,
    description: paymentMode === 'COD' ? 'cashondelivery' : '',
    defaultFlag: `${paymentMode === 'CARD'}`,
    fee: paymentMode === 'COD' ? { amount: cash.fee } : undefined,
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
