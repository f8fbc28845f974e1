import { useState } from 'react';
import { Platform } from 'react-native';
import { PAYMENT_MODE } from '@/base/constants/payments';
import type { SavedCardRecord } from '@/components/money/savedCard';
import { canPayWithApple } from '@/features/payment/shared/applePayMerchant';
import { getPaymentMethods } from '@/features/pharmacy/data/checkout';
import { sendRequest } from '@/server/network/sendRequest';
import { useQuery } from '@/server/network/useQuery';
import { toPaymentMethod } from './paymentModes';

type Card = SavedCardRecord & { cardId: string };

/** Reads the payment options. Guests see them too, before they sign in. */
async function readOptions({ userId }: { userId: string }) {
  const params = { platform: Platform.OS, businessUnitCode: 'CAREVIA', userId };
  const { body } = await sendRequest(getPaymentMethods, { params, showLoader: false });
  return body?.options ?? [];
}

/**
 * The options to pay the partner for a visit at a clinic or at home, and the saved cards. The card with `initialCardId`
 * is selected at first.
 */
export function usePartnerPaymentOptions(userId: string, isAtClinic: boolean, initialCardId?: string) {
  const query = useQuery({ userId }, readOptions);
  const [changedCards, setChangedCards] = useState<Card[]>();
  const options = (query.data ?? []).flatMap(option => {
    const key = toPaymentMethod(option.paymentMode);
    const isForPlace = !isAtClinic || option.paymentMode !== PAYMENT_MODE.COD_V2;
    const canPay = option.paymentMode !== PAYMENT_MODE.APPLE_PAY_V2 || canPayWithApple(false);
    const hasCard =
      option.paymentMode !== PAYMENT_MODE.SAVED_CARD ||
      option.cardInformation?.some(({ isExpired }) => !isExpired);
    return key && isForPlace && canPay && hasCard ? { ...option, key } : [];
  });
  const savedCards =
    options.find(({ paymentMode }) => paymentMode === PAYMENT_MODE.SAVED_CARD)?.cardInformation ?? [];
  const valid = savedCards.filter(({ isExpired }) => !isExpired);
  const initialCard = valid.find(({ cardId }) => cardId === initialCardId) ?? valid[0];
  const cards: Card[] =
    changedCards ?? savedCards.map(card => ({ ...card, isSelected: card === initialCard }));
  return {
    options,
    cards,
    selected: cards.find(({ isSelected }) => isSelected),
    choose: setChangedCards,
    /** There is always an option to pay, so an empty list means that the request has failed. */
    hasError: !options.length && (!!query.error || !query.isFetching),
    isFetching: query.isFetching,
    refetch: query.refetch,
  };
}
