import { getExtension } from '@/base/helpers/fhir';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { getPatientsAllInsurance } from '@/features/payment/data/insurance';
import { isUnusableCard } from '@/features/payment/shared/preferredCard';
import { sendRequest } from '@/server/network/sendRequest';
import { useQuery } from '@/server/network/useQuery';

/**
 * The payer of a prescription order, and the insurance card. The cards are those of the patient. The default is the
 * main card: the card of the care programme has priority only for visits.
 */
export function usePayment(patient?: string) {
  const [payer, setPayer] = useRestorableState<'insurance' | 'self'>('payer');
  const [cardId, setCardId] = useRestorableState<string>('card');
  const cardsQuery = useQuery(patient ? { patient } : null, async params => {
    const { entry = [] } = await sendRequest(getPatientsAllInsurance, { params, showLoader: false });
    return entry.map(({ resource }) => resource);
  });
  useOnReturn(cardsQuery.refetch);
  const cards = cardsQuery.data ?? [];
  const usableCards = cards.filter(insuranceCard => !isUnusableCard(insuranceCard));
  const candidates = usableCards.length ? usableCards : cards;
  const card =
    cards.find(({ id }) => id === cardId) ??
    candidates.find(({ extension }) => getExtension(extension, 'defaultInsurance') === true) ??
    candidates[0];
  return { payer, setPayer, cardsQuery, card, selectCard: setCardId };
}
