import { getExtension } from '@/base/helpers/fhir';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { getPatientsAllInsurance } from '@/features/payment/data/insurance';
import { isUnusableCard } from '@/features/payment/shared/preferredCard';
import { useQuery } from '@/server/network/useQuery';
import { sendRequest } from '@/server/network/wrapper';

/**
 * Who pays for a prescription order, and with which card. Another patient has other cards. The main card is preselected:
 * the card of the care programme comes first only for visits.
 */
export function usePayment(patient?: string) {
  const [payer, setPayer] = useRestorableState<'insurance' | 'self'>('payer');
  const [cardId, setCardId] = useRestorableState<string>('card');
  const read = useQuery(patient ? { patient } : null, async params => {
    const { entry = [] } = await sendRequest(getPatientsAllInsurance, { params, showLoader: false });
    return entry.map(({ resource }) => resource);
  });
  useOnReturn(read.refetch);
  const cards = read.data ?? [];
  const usable = cards.filter(known => !isUnusableCard(known));
  const offered = usable.length ? usable : cards;
  const card =
    cards.find(({ id }) => id === cardId) ??
    offered.find(({ extension }) => getExtension(extension, 'defaultInsurance') === true) ??
    offered[0];
  return { payer, setPayer, read, card, chooseCard: setCardId };
}
