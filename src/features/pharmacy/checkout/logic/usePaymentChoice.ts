import { useEffect } from 'react';
import { PAYMENT_MODE } from '@/base/constants/payments';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { getLocalizedText } from '@/base/texts/text';
import { informationToast } from '@/server/network/toasts';
import type { PaymentCard, PaymentOption, PharmacyCart } from '../../data/pharmacyCart';
import { useHasApplePay } from './applePayToken';
import { splitTotal } from './due';
import {
  savedCardsIn,
  defaultOption,
  isCash,
  POINTS,
  optionForRest,
  paymentOptionKey,
  supportedOptions,
} from './paymentModes';
import { useLoyaltyBalance } from './useLoyaltyBalance';
import { useSendPaymentMode } from './useSendPaymentMode';

export type SelectableCard = PaymentCard & { isSelected: boolean };

/**
 * The selected payment option of a cart, and the amounts. A selection is valid as long as the cart offers it.
 * Afterwards nothing is selected until the buyer selects again, so that nobody pays in a way that they haven't seen.
 */
export function usePaymentChoice(cart?: PharmacyCart) {
  const [key, setKey] = useRestorableState<string>('way to pay');
  const [cardId, setCardId] = useRestorableState<string>('card');
  const [wasRemoved, setWasRemoved] = useRestorableState('way is gone', false);
  const [usesPoints, setUsesPoints] = useRestorableState('points', false);
  const options = cart?.payment_options?.options ?? [];
  const paymentOptions = supportedOptions(options, useHasApplePay());

  const savedCards = savedCardsIn(paymentOptions);
  const validCards = savedCards.filter(({ isExpired }) => !isExpired);
  const storedCard = validCards.find(other => other.cardId === cardId);
  const card = storedCard ?? validCards.find(({ isDefault }) => isDefault) ?? validCards[0];
  const selectedOption = paymentOptions.find(paymentOption => paymentOptionKey(paymentOption) === key);
  const usesSavedCard = selectedOption?.paymentMode === PAYMENT_MODE.SAVED_CARD;
  const initialOption = defaultOption(paymentOptions);
  // A cart that can't be ordered at the moment may have no payment options.
  if (paymentOptions.length) {
    if (key && (!selectedOption || (usesSavedCard && cardId && !storedCard))) {
      setKey(undefined);
      setWasRemoved(true);
    } else if (!key && !wasRemoved && initialOption) setKey(paymentOptionKey(initialOption));
    if (card?.cardId !== cardId) setCardId(card?.cardId);
  }
  useEffect(() => {
    if (wasRemoved) informationToast(getLocalizedText('ShopCheckout.wayGone'));
  }, [wasRemoved]);

  const pointsOption = options.find(({ paymentMode }) => paymentMode === POINTS);
  const balance = useLoyaltyBalance(!!pointsOption);
  const canUsePoints = !!pointsOption && balance.amount > 0;
  const pointsValue = canUsePoints && usesPoints ? balance.amount : 0;
  const isPaidWithPoints = pointsValue >= Number(cart?.total);
  const option =
    wasRemoved && !isPaidWithPoints ? undefined : optionForRest(paymentOptions, key, isPaidWithPoints);
  useSendPaymentMode(cart?.cart_id, option?.paymentMode);

  return {
    paymentOptions,
    option,
    /** The option that was selected isn't offered any more. */
    isSelectionMissing: !!cart && !option && paymentOptions.length > 0,
    choose(newOption: PaymentOption) {
      setWasRemoved(false);
      setKey(paymentOptionKey(newOption));
    },
    cards: savedCards.map((other): SelectableCard => ({ ...other, isSelected: other === card })),
    card: option?.paymentMode === PAYMENT_MODE.SAVED_CARD ? card : undefined,
    chooseCard: (cards: readonly SelectableCard[]) =>
      setCardId(cards.find(({ isSelected }) => isSelected)?.cardId),
    pointsOption,
    balance,
    canUsePoints,
    usesPoints: pointsValue > 0,
    setUsesPoints,
    due: splitTotal(cart ?? {}, option, pointsValue),
    cash: paymentOptions.find(isCash),
    /** The amounts for cash on delivery. */
    dueInCash: splitTotal(cart ?? {}, paymentOptions.find(isCash), pointsValue),
  };
}
