import { useEffect } from 'react';
import { PAYMENT_MODE } from '@/base/constants/payments';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { getLocalizedText } from '@/base/texts/text';
import { informationToast } from '@/server/network/toasts';
import type { PaymentCard, PaymentOption, PharmacyCart } from '../../data/pharmacyCart';
import { useHasApplePay } from './agreedPayment';
import { whatIsDue } from './due';
import { cardsIn, firstWay, isCash, POINTS, wayForRest, wayKey, waysIn } from './paymentModes';
import { useLoyaltyBalance } from './useLoyaltyBalance';
import { useModeTold } from './useModeTold';

export type MarkedCard = PaymentCard & { isSelected: boolean };

/**
 * In which way a cart is paid, and what that comes to. What stands there as chosen holds as long as the cart offers it.
 * Afterwards nothing is chosen until somebody chooses again: nobody pays in a way that they haven't seen.
 */
export function usePaymentChoice(cart?: PharmacyCart) {
  const [key, setKey] = useRestorableState<string>('way to pay');
  const [cardId, setCardId] = useRestorableState<string>('card');
  const [isLost, setIsLost] = useRestorableState('way is gone', false);
  const [usesPoints, setUsesPoints] = useRestorableState('points', false);
  const options = cart?.payment_options?.options ?? [];
  const ways = waysIn(options, useHasApplePay());

  const known = cardsIn(ways);
  const valid = known.filter(({ isExpired }) => !isExpired);
  const kept = valid.find(one => one.cardId === cardId);
  const card = kept ?? valid.find(({ isDefault }) => isDefault) ?? valid[0];
  const chosen = ways.find(way => wayKey(way) === key);
  const isWithCard = chosen?.paymentMode === PAYMENT_MODE.SAVED_CARD;
  const first = firstWay(ways);
  // A cart that can't be ordered just now may have none.
  if (ways.length) {
    if (key && (!chosen || (isWithCard && cardId && !kept))) {
      setKey(undefined);
      setIsLost(true);
    } else if (!key && !isLost && first) setKey(wayKey(first));
    if (card?.cardId !== cardId) setCardId(card?.cardId);
  }
  useEffect(() => {
    if (isLost) informationToast(getLocalizedText('ShopCheckout.wayGone'));
  }, [isLost]);

  const pointsOption = options.find(({ paymentMode }) => paymentMode === POINTS);
  const balance = useLoyaltyBalance(!!pointsOption);
  const canUsePoints = !!pointsOption && balance.amount > 0;
  const worth = canUsePoints && usesPoints ? balance.amount : 0;
  const isCovered = worth >= Number(cart?.total);
  const option = isLost && !isCovered ? undefined : wayForRest(ways, key, isCovered);
  useModeTold(cart?.cart_id, option?.paymentMode);

  return {
    ways,
    option,
    /** What stood there as chosen isn't offered any more. */
    isLacking: !!cart && !option && ways.length > 0,
    choose(way: PaymentOption) {
      setIsLost(false);
      setKey(wayKey(way));
    },
    cards: known.map((one): MarkedCard => ({ ...one, isSelected: one === card })),
    card: option?.paymentMode === PAYMENT_MODE.SAVED_CARD ? card : undefined,
    chooseCard: (cards: readonly MarkedCard[]) =>
      setCardId(cards.find(({ isSelected }) => isSelected)?.cardId),
    pointsOption,
    balance,
    canUsePoints,
    usesPoints: worth > 0,
    setUsesPoints,
    due: whatIsDue(cart ?? {}, option, worth),
    cash: ways.find(isCash),
    /** The amounts for cash on delivery. */
    dueInCash: whatIsDue(cart ?? {}, ways.find(isCash), worth),
  };
}
