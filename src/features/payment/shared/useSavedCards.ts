import { useState } from 'react';
import { useSelector } from 'react-redux';
import { signedInAccount } from '@/base/store/patient';
import { getPaymentCards, type PaymentCard } from '../data/savedCards';
import { useOptionalQuery } from '@/server/network/useOptionalQuery';
import { sendRequest } from '@/server/network/wrapper';

export type SelectableCard = PaymentCard & { isSelected: boolean };

/** The saved cards, and the one that is used unless another is chosen. If they can't be read, the list is empty. */
export function useSavedCards() {
  const { userId } = useSelector(signedInAccount);
  const read = useOptionalQuery(userId || null, params =>
    sendRequest(getPaymentCards, { params, showLoader: false }),
  );
  const [marked, setMarked] = useState<SelectableCard[]>();
  const usable = (read.data?.data ?? []).filter(({ isExpired }) => !isExpired);
  const likely = usable.find(({ isDefault }) => isDefault) ?? usable[0];
  const cards =
    marked ?? (usable.length ? read.data!.data! : []).map(card => ({ ...card, isSelected: card === likely }));
  return {
    cards,
    selected: cards.find(({ isSelected }) => isSelected),
    choose: setMarked,
    /** They couldn't be read: whoever has some would type their number again. */
    unread: read.error && !read.data ? { isLoading: read.isLoading, onRetry: read.refetch } : undefined,
  };
}
