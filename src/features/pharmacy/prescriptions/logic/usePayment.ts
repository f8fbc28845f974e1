import { getExtension } from '@/base/helpers/fhir';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { getPatientsAllInsurance } from '@/features/payment/data/insurance';
import { preferredCard } from '@/features/payment/shared/preferredCard';
import { useQuery } from '@/server/network/useQuery';
import { sendRequest } from '@/server/network/wrapper';

/** Who pays for a prescription order, and with which card. Another patient has other cards. */
export function usePayment(patient?: string) {
  const [payer, setPayer] = useRestorableState<'insurance' | 'self'>('payer');
  const [cardId, setCardId] = useRestorableState<string>('card');
  const read = useQuery(patient ? { patient } : null, async params => {
    const { entry = [] } = await sendRequest(getPatientsAllInsurance, { params, showLoader: false });
    return entry.map(({ resource }) => resource);
  });
  useOnReturn(read.refetch);
  const cards = read.data ?? [];
  const card =
    cards.find(({ id }) => id === cardId) ??
    preferredCard(cards) ??
    cards.find(({ extension }) => getExtension(extension, 'defaultInsurance') === true) ??
    cards[0];
  return { payer, setPayer, read, card, chooseCard: setCardId };
}
