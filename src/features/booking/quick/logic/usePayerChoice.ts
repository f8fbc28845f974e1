import { useState } from 'react';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { PAYER_TYPE } from '@/base/constants/payments';
import { getPatientsAllInsurance } from '@/features/payment/data/insurance';
import { useRead } from '@/server/network/useRead';
import { ask } from '@/server/network/wrapper';
import { defaultCard, toCards } from '../../shared/insurance';

const { INSURANCE, SELF_PAY } = PAYER_TYPE;
type Payer = typeof INSURANCE | typeof SELF_PAY;

/** Who is to pay. An insurance does, unless its owner says otherwise; whether it covers a doctor is known later. */
export function usePayerChoice(patientId?: string) {
  const [wish, choose] = useState<Payer>(INSURANCE);
  const cards = useRead(patientId ? { patient: patientId } : null, async params =>
    toCards((await ask(getPatientsAllInsurance, { params })).entry),
  );
  // The checkout takes new ones.
  useOnReturn(cards.readAgain);
  const card = defaultCard(cards.data ?? []);
  // Whose insurance isn't known yet says who is to pay all the same.
  const canChoose = !!card || !patientId;
  const type = canChoose ? wish : SELF_PAY;
  return {
    card,
    canChoose,
    type,
    isInsured: type === INSURANCE,
    insurer: card?.resource.policyHolder?.display,
    choose,
  };
}
