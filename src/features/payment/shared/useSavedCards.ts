import { useState } from 'react';
import { useSelector } from 'react-redux';
import { signedInAccount } from '@/base/store/patient';
import { sendRequest } from '@/server/network/sendRequest';
import { useOptionalQuery } from '@/server/network/useOptionalQuery';
import { getPaymentCards, type PaymentCard } from '../data/savedCards';

export type SelectableCard = PaymentCard & { isSelected: boolean };

/**
 * The saved cards, and the one that is used unless the buyer selects another. If the cards can't be read, the list is
 * empty.
 */
export function useSavedCards() {
  const { userId } = useSelector(signedInAccount);
  const query = useOptionalQuery(userId || null, params =>
    sendRequest(getPaymentCards, { params, showLoader: false }),
  );
  const [changedCards, setChangedCards] = useState<SelectableCard[]>();
  const usableCards = (query.data?.data ?? []).filter(({ isExpired }) => !isExpired);
  const defaultCard = usableCards.find(({ isDefault }) => isDefault) ?? usableCards[0];
  const cards =
    changedCards ??
    (usableCards.length ? query.data!.data! : []).map(card => ({
      ...card,
      isSelected: card === defaultCard,
    }));
  return {
    cards,
    selected: cards.find(({ isSelected }) => isSelected),
    choose: setChangedCards,
    /**
     * Set if the cards couldn't be read. Without this error, a buyer who has saved cards would type their number again.
     */
    error: query.error && !query.data ? { isLoading: query.isFetching, onRetry: query.refetch } : undefined,
  };
}
