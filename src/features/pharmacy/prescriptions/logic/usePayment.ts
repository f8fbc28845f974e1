import { getExtension } from '@/base/helpers/fhir';
import { useKept } from '@/base/navigation/useKept';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { getPatientsAllInsurance } from '@/features/payment/data/insurance';
import { usableCard } from '@/features/payment/shared/usableCard';
import { useRead } from '@/server/network/useRead';
import { ask } from '@/server/network/wrapper';

/** Who pays for a prescription order, and with which card. Another patient has other cards. */
export function usePayment(patient?: string) {
  const [payer, setPayer] = useKept<'insurance' | 'self'>('payer');
  const [cardId, setCardId] = useKept<string>('card');
  const read = useRead(patient ? { patient } : null, async params => {
    const { entry = [] } = await ask(getPatientsAllInsurance, { params, showLoader: false });
    return entry.map(({ resource }) => resource);
  });
  useOnReturn(read.readAgain);
  const cards = read.data ?? [];
  const card =
    cards.find(({ id }) => id === cardId) ??
    usableCard(cards) ??
    cards.find(({ extension }) => getExtension(extension, 'defaultInsurance') === true) ??
    cards[0];
  return { payer, setPayer, read, card, chooseCard: setCardId };
}
