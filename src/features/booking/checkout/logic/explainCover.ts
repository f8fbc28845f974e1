import { getExtension } from '@/base/helpers/fhir';
import type { GetText, TextKey } from '@/base/texts/text';
import type { InsuranceEntry } from '../../shared/choice';
import { isPending, isRefused, statusOf } from './insuranceRules';
import type { usePayer } from './usePayer';

type Payer = ReturnType<typeof usePayer>;

const saysWhetherItPays = ({ resource }: InsuranceEntry) =>
  typeof getExtension(resource.extension, 'isInsuranceCovered') === 'boolean';

/**
 * Whether the patient only has to pay because of their card, and not because they have chosen to. For an instant visit,
 * the insurer is asked only if the card says that it pays, so a card that says nothing isn't refused.
 */
const paysBecauseOfCard = ({ card, paysThemselves, types, needsValidCard }: Payer) =>
  !!card &&
  !paysThemselves &&
  types.length > 1 &&
  (!needsValidCard || statusOf(card) !== 'valid' || saysWhetherItPays(card));

/** The text that explains why the chosen card, or every card of the patient, doesn't pay for a video visit. */
function getVideoRefusal(cards: readonly InsuranceEntry[], card: InsuranceEntry): TextKey {
  if (cards.length <= 1)
    return isPending(card) ? 'Checkout.pendingVerificationMesssage' : 'Checkout.insuranceNotCovered';
  if (isPending(card)) return 'Checkout.pendingVerificationChangeMesssage';
  return cards.every(isRefused)
    ? 'Checkout.noInsuranceCoveredChangeInsurance'
    : 'Checkout.selectedInsuranceNotCovered';
}

/** Explains why the insurance doesn't pay for a visit, or not yet. */
export function explainCover(
  t: GetText,
  payer: Payer,
  isVideo: boolean,
): { title?: string; text: string } | undefined {
  const { card, isInsured, endsOn: date } = payer;
  // Patients who have chosen to pay see this text, too: it says where to show the new card.
  if (date)
    return { text: t(isVideo ? 'Checkout.insuranceEnds' : 'Checkout.insuranceEndsInPerson', { date }) };
  if (isInsured ? payer.canPay : !paysBecauseOfCard(payer)) return undefined;
  if (!card)
    return isVideo
      ? { text: t('BookAppointment.CantFind') }
      : { title: t('BookAppointment.verifyInsuranceTitle'), text: t('BookAppointment.verifyInsuranceInfo') };
  if (statusOf(card) === 'expired')
    return { text: t(isInsured ? 'Checkout.selectedCardExpired' : 'Checkout.insuranceExpired') };
  // An instant visit can't be booked until the card is checked.
  if (isPending(card) && !isInsured && !payer.needsValidCard) return { text: t('Checkout.insurancePending') };
  // While “Self-pay” is selected, the cards are hidden, so the text shouldn't say "this insurance".
  if (isVideo) return { text: t(getVideoRefusal(isInsured ? payer.cards : [], card)) };
  return {
    title: t('BookAppointment.NoInsuranceCoverageTitle'),
    text: t('BookAppointment.NoInsuranceCoverageInfo'),
  };
}
