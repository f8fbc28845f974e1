import type { Extension } from 'fhir/r4';
import { INSURANCE_STATUS } from '@/base/constants/payments';
import { getExtension } from '@/base/helpers/fhir';
import { getLocalizedText } from '@/base/texts/text';
import {
  deleteInsurance,
  getPatientsAllInsurance,
  makeItDefaultInsurance,
  updateInsurance,
  type Coverage,
} from '@/features/payment/data/insurance';
import { readCoverage } from '@/features/payment/shared/readCoverage';
import { sendRequest } from '@/server/network/sendRequest';
import { errorMessageToast, errorToast, successToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { useQuery } from '@/server/network/useQuery';
import { isSuccessStatus } from './isSuccessStatus';

type InsuranceResponse = { meta?: { extension?: Extension[] } };
const getServiceText = ({ meta }: InsuranceResponse, url: 'header' | 'message' = 'message') =>
  getExtension(meta?.extension, url);

async function readCards(patient: string) {
  const answer = await sendRequest(getPatientsAllInsurance, { params: { patient }, showLoader: false });
  return {
    cards: (answer.entry ?? []).map(({ resource }) => resource),
    header: getServiceText(answer, 'header'),
    message: getServiceText(answer),
  };
}

/** Each function returns a message for the user. Undefined means that the service has changed nothing. */
const cardActions = {
  async makeDefault(card: Coverage, patient: string) {
    const { cardId: id } = readCoverage(card);
    const params = { resourceType: 'Coverage' as const, id, policyHolder: { reference: patient } };
    const answer = await sendRequest(makeItDefaultInsurance, { params });
    return answer.meta && (getServiceText(answer) ?? '');
  },
  async remove(card: Coverage) {
    const { data, status } = await sendRequest(deleteInsurance, {
      params: { id: readCoverage(card).cardId },
    });
    // The service's own status is in `data`, unless the answer has no content.
    const isRemoved = isSuccessStatus(data?.status) || status === 204;
    return isRemoved ? getLocalizedText('MyInsurance.removeInsuranceSuccess') : undefined;
  },
  async update(card: Coverage) {
    const answer = await sendRequest(updateInsurance, {
      params: { id: readCoverage(card).cardId, data: card },
    });
    return answer.meta && (getServiceText(answer) ?? '');
  },
};

/**
 * Without a default card, the next visit would be offered at the full price. This makes another valid card the default.
 */
async function replaceDefault(removed: Coverage, patient: string) {
  if (!readCoverage(removed).isDefault) return;
  const { cards } = await readCards(patient);
  const remainingCards = cards.map(readCoverage);
  const nextIndex = remainingCards.findIndex(({ status }) => status === INSURANCE_STATUS.VALID);
  if (nextIndex >= 0 && !remainingCards.some(({ isDefault }) => isDefault))
    await cardActions.makeDefault(cards[nextIndex]!, patient);
}

/** The insurance cards of a family member, and functions to change them. */
export function useInsuranceCards(patient: string) {
  const cardsQuery = useQuery(patient || null, readCards);
  const change = useMutation(async (action: keyof typeof cardActions, card: Coverage) => {
    try {
      const message = await cardActions[action](card, patient);
      if (message === undefined) errorMessageToast(getLocalizedText('Button.alertMsg'));
      else successToast(message);
    } catch (error) {
      errorToast(error, getLocalizedText('MyInsurance.InsuranceDetails'));
    }
    // Do this even after an error: the card may have been removed although the answer was lost.
    if (action === 'remove') await replaceDefault(card, patient).catch(() => {});
    cardsQuery.refetch();
  });
  return {
    query: cardsQuery,
    change: (action: keyof typeof cardActions, card: Coverage) => void change.mutateAsync(action, card),
    isChanging: change.isPending,
  };
}
