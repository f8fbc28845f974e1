import type { PartnerCheckoutParams, PartnerChoice } from '../../params';
import { methodOf } from './modes';

/** The choices from before a sign-in as pages outside this repository keep them: with whole records. */
interface ChosenRecords extends Omit<PartnerChoice, 'selectedPayOption' | 'selectedCard'> {
  selectedPayOption?: string | { paymentMode?: string } | null;
  selectedCardOptions?: { cardId?: string } | null;
}

interface GivenCheckout extends Omit<PartnerCheckoutParams, 'payloadWithFilledValues'> {
  payloadWithFilledValues?: ChosenRecords;
}

/** The chosen way to pay and the marked card by their keys, as the checkout keeps them. */
export function choicesAsKeys(given: GivenCheckout): PartnerCheckoutParams {
  const { selectedPayOption: way, selectedCardOptions: card, ...left } = given.payloadWithFilledValues ?? {};
  if (typeof way !== 'object' && !card) return given as PartnerCheckoutParams;
  return {
    ...given,
    payloadWithFilledValues: {
      ...left,
      selectedPayOption: typeof way === 'object' ? methodOf(way?.paymentMode ?? '') : way,
      selectedCard: card?.cardId,
    },
  };
}
