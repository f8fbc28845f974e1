import { usePolling } from '@/base/navigation/usePolling';
import { useWhileFocused } from '@/base/navigation/useWhileFocused';
import { getPatientsAllInsurance, type InsuranceQuery } from '@/features/payment/data/insurance';
import { sendRequest } from '@/server/network/sendRequest';
import { useQuery } from '@/server/network/useQuery';
import type { InsuranceEntry } from '../../shared/choice';
import { toCards } from '../../shared/insurance';

/** How long the app waits before it asks again whether the insurer has answered. */
const CARD_POLLING_MS = 15_000;

/**
 * Reads the patient's insurance cards repeatedly while the insurer is checking the one with this id. `onCards` gets each
 * list in which something has changed.
 */
export function useAwaitedCard(
  cardId: string | undefined,
  params: InsuranceQuery,
  onCards: (cards: InsuranceEntry[]) => void,
) {
  // The id is a part of the input, so that a late answer is dropped if the patient has chosen another card.
  const cards = useQuery(cardId ? { cardId, params } : null, async query =>
    toCards((await sendRequest(getPatientsAllInsurance, { params: query.params, showLoader: false })).entry),
  );
  const isWaiting = !!cardId && !cards.isFetching;
  usePolling(() => (isWaiting ? CARD_POLLING_MS : undefined), cards.refetch, isWaiting);
  // While the patient is on another screen, nothing changes here, and no price is requested.
  useWhileFocused(() => {
    if (cards.data) onCards(cards.data);
  }, cards.data);
}
