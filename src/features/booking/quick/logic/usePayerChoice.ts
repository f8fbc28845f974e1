import { useState } from 'react';
import { PAYER_TYPE } from '@/base/constants/payments';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { getPatientsAllInsurance } from '@/features/payment/data/insurance';
import { readCoverage } from '@/features/payment/shared/readCoverage';
import { sendRequest } from '@/server/network/sendRequest';
import { useQuery } from '@/server/network/useQuery';
import { getVisitCover, toCards } from '../../shared/insurance';

const { INSURANCE, SELF_PAY } = PAYER_TYPE;
type Payer = typeof INSURANCE | typeof SELF_PAY;

/**
 * The choice of who pays for this patient. At first the insurance pays, if the patient has a card. Whether the card
 * pays for a certain doctor is checked later.
 */
export function usePayerChoice(patientId = '') {
  const [choices, setChoices] = useState<Record<string, Payer>>({});
  const cards = useQuery(patientId ? { patient: patientId } : null, async params =>
    toCards((await sendRequest(getPatientsAllInsurance, { params })).entry),
  );
  // New cards can be added on the checkout.
  useOnReturn(cards.refetch);
  const { card } = getVisitCover(cards.data ?? []);
  // Guests can choose, too, because their cards aren't known yet.
  const canChoose = !!card || !patientId;
  const type = canChoose ? (choices[patientId] ?? INSURANCE) : SELF_PAY;
  return {
    card,
    canChoose,
    type,
    isInsured: type === INSURANCE,
    insurer: card && readCoverage(card.resource).name,
    choose: (payer: Payer) => setChoices(others => ({ ...others, [patientId]: payer })),
    /** The error if the cards couldn't be read. Then nobody knows whether there is a choice. */
    error: cards.data ? undefined : cards.error,
    isFetching: cards.isFetching,
    refetch: cards.refetch,
  };
}
