import { PAYMENT_MODE } from '@/base/constants/payments';
import { useState } from 'react';
import { Platform } from 'react-native';
import type { SavedCardRecord } from '@/components/money/savedCard';
import { canPayWithApple } from '@/features/payment/shared/applePayMerchant';
import { getPaymentMethods } from '@/features/pharmacy/data/checkout';
import { useQuery } from '@/server/network/useQuery';
import { sendRequest } from '@/server/network/wrapper';
import { methodOf } from './modes';

type Card = SavedCardRecord & { cardId: string };

/** Guests see them too, before they sign in. */
async function readOptions({ userId }: { userId: string }) {
  const params = { platform: Platform.OS, businessUnitCode: 'CAREVIA', userId };
  const { body } = await sendRequest(getPaymentMethods, { params, showLoader: false });
  return body?.options ?? [];
}

/** How the partner can be paid for a visit at a clinic or at home, and with which card. `first` is marked at first. */
export function usePartnerOptions(userId: string, isAtClinic: boolean, first?: string) {
  const read = useQuery({ userId }, readOptions);
  const [marked, setMarked] = useState<Card[]>();
  const offered = (read.data ?? []).flatMap(option => {
    const key = methodOf(option.paymentMode);
    const isForPlace = !isAtClinic || option.paymentMode !== PAYMENT_MODE.COD_V2;
    const canPay = option.paymentMode !== PAYMENT_MODE.APPLE_PAY_V2 || canPayWithApple(false);
    return key && isForPlace && canPay ? { ...option, key } : [];
  });
  const known =
    offered.find(({ paymentMode }) => paymentMode === PAYMENT_MODE.SAVED_CARD)?.cardInformation ?? [];
  const valid = known.filter(({ isExpired }) => !isExpired);
  const likely = valid.find(({ cardId }) => cardId === first) ?? valid[0];
  const cards: Card[] = marked ?? known.map(card => ({ ...card, isSelected: card === likely }));
  return {
    options: offered,
    cards,
    selected: cards.find(({ isSelected }) => isSelected),
    choose: setMarked,
    /** There is always a way to pay: who has heard of none hasn't been answered. */
    isUnread: !offered.length && (!!read.error || !read.isLoading),
    isLoading: read.isLoading,
    refetch: read.refetch,
  };
}
