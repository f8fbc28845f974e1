import type { PartnerCheckoutParams, PartnerChoice } from '../../params';
import { toPaymentMethod } from './paymentModes';

/** What a guest has chosen before signing in, as pages outside this repository pass it: with whole records. */
interface ChoicesWithRecords extends Omit<PartnerChoice, 'selectedPayOption' | 'selectedCard'> {
  selectedPayOption?: string | { paymentMode?: string } | null;
  selectedCardOptions?: { cardId?: string } | null;
}

interface OutsideCheckoutParams extends Omit<PartnerCheckoutParams, 'payloadWithFilledValues'> {
  payloadWithFilledValues?: ChoicesWithRecords;
}

/** Replaces the records of the way to pay and of the saved card by their keys, which the checkout expects. */
export function toPartnerCheckoutParams(params: OutsideCheckoutParams): PartnerCheckoutParams {
  const {
    selectedPayOption: paymentOption,
    selectedCardOptions: card,
    ...otherChoices
  } = params.payloadWithFilledValues ?? {};
  if (typeof paymentOption !== 'object' && !card) return params as PartnerCheckoutParams;
  return {
    ...params,
    payloadWithFilledValues: {
      ...otherChoices,
      selectedPayOption:
        typeof paymentOption === 'object' ? toPaymentMethod(paymentOption?.paymentMode ?? '') : paymentOption,
      selectedCard: card?.cardId,
    },
  };
}
