import { useState } from 'react';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { PAYER_TYPE } from '@/base/constants/payments';
import { getPatientsAllInsurance } from '@/features/payment/data/insurance';
import { useQuery } from '@/server/network/useQuery';
import { sendRequest } from '@/server/network/wrapper';
import { coverAt, toCards } from '../../shared/insurance';

const { INSURANCE, SELF_PAY } = PAYER_TYPE;
type Payer = typeof INSURANCE | typeof SELF_PAY;

/**
 * Chooses who pays for this patient. At first it is the insurance, if there is a card. Whether it pays for a doctor is
 * found out later.
 */
export function usePayerChoice(patientId = '') {
  const [wishes, setWishes] = useState<Record<string, Payer>>({});
  const cards = useQuery(patientId ? { patient: patientId } : null, async params =>
    toCards((await sendRequest(getPatientsAllInsurance, { params })).entry),
  );
  // New cards can be added on the checkout.
  useOnReturn(cards.refetch);
  const { card } = coverAt(cards.data ?? []);
  // A guest can choose too, since their cards aren't known yet.
  const canChoose = !!card || !patientId;
  const type = canChoose ? (wishes[patientId] ?? INSURANCE) : SELF_PAY;
  return {
    card,
    canChoose,
    type,
    isInsured: type === INSURANCE,
    insurer: card?.resource.policyHolder?.display,
    choose: (payer: Payer) => setWishes(others => ({ ...others, [patientId]: payer })),
    /** The cards couldn't be read: nobody knows whether there is a choice. */
    error: cards.data ? undefined : cards.error,
    isLoading: cards.isLoading,
    refetch: cards.refetch,
  };
}
