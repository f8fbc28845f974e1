import { PAYMENT_MODE } from '@/base/constants/payments';
import { useKept } from '@/base/navigation/useKept';
import type { PaymentCard, PaymentOption, PharmacyCart } from '../../data/pharmacyCart';
import { useHasApplePay } from './agreedPayment';
import { whatIsDue } from './due';
import { cardsIn, isCash, POINTS, wayForRest, wayKey, waysIn } from './paymentModes';
import { useLoyaltyBalance } from './useLoyaltyBalance';
import { useModeTold } from './useModeTold';

export type MarkedCard = PaymentCard & { isSelected: boolean };

/** In which way a cart is paid, and what that comes to. What is chosen holds as long as the cart offers it. */
export function usePaymentChoice(cart?: PharmacyCart) {
  const [key, setKey] = useKept<string>('way to pay');
  const [cardId, setCardId] = useKept<string>('card');
  const [usesPoints, setUsesPoints] = useKept('points', false);
  const options = cart?.payment_options?.options ?? [];
  const ways = waysIn(options, useHasApplePay());

  const known = cardsIn(ways);
  const valid = known.filter(({ isExpired }) => !isExpired);
  const card =
    valid.find(one => one.cardId === cardId) ?? valid.find(({ isDefault }) => isDefault) ?? valid[0];
  const pointsOption = options.find(({ paymentMode }) => paymentMode === POINTS);
  const balance = useLoyaltyBalance(!!pointsOption);
  const canUsePoints = !!pointsOption && balance.amount > 0;
  const worth = canUsePoints && usesPoints ? balance.amount : 0;
  const option = wayForRest(ways, key, worth >= Number(cart?.total));
  useModeTold(cart?.cart_id, option?.paymentMode);

  return {
    ways,
    option,
    choose: (way: PaymentOption) => setKey(wayKey(way)),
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
