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
import { errorMessageToast, errorToast, successToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { useQuery } from '@/server/network/useQuery';
import { sendRequest } from '@/server/network/wrapper';

type Answer = { meta?: { extension?: Extension[] } };
const said = ({ meta }: Answer, url: 'header' | 'message' = 'message') => getExtension(meta?.extension, url);

async function readCards(patient: string) {
  const answer = await sendRequest(getPatientsAllInsurance, { params: { patient }, showLoader: false });
  return {
    cards: (answer.entry ?? []).map(({ resource }) => resource),
    header: said(answer, 'header'),
    message: said(answer),
  };
}

/** Each answers with what to tell the person, or with nothing if the service has done nothing. */
const changes = {
  async makeDefault(card: Coverage, patient: string) {
    const { cardId: id } = readCoverage(card);
    const params = { resourceType: 'Coverage' as const, id, policyHolder: { reference: patient } };
    const answer = await sendRequest(makeItDefaultInsurance, { params });
    return answer.meta && (said(answer) ?? '');
  },
  async remove(card: Coverage) {
    const { data } = await sendRequest(deleteInsurance, { params: { id: readCoverage(card).cardId } });
    return data?.status === 204 ? getLocalizedText('MyInsurance.removeInsuranceSuccess') : undefined;
  },
  async update(card: Coverage) {
    const answer = await sendRequest(updateInsurance, {
      params: { id: readCoverage(card).cardId, data: card },
    });
    return answer.status === 200 && answer.meta ? (said(answer) ?? '') : undefined;
  },
};

/** Without a main card the next visit would be offered at the full price: another valid one takes its place. */
async function replaceDefault(removed: Coverage, patient: string) {
  if (!readCoverage(removed).isDefault) return;
  const { cards } = await readCards(patient);
  const left = cards.map(readCoverage);
  const next = left.findIndex(({ status }) => status === INSURANCE_STATUS.VALID);
  if (next >= 0 && !left.some(({ isDefault }) => isDefault)) await changes.makeDefault(cards[next]!, patient);
}

/** The insurance cards of somebody in the account, and what can be done with them. */
export function useInsurance(patient: string) {
  const read = useQuery(patient || null, readCards);
  const change = useMutation(async (kind: keyof typeof changes, card: Coverage) => {
    try {
      const message = await changes[kind](card, patient);
      if (message === undefined) errorMessageToast(getLocalizedText('Button.alertMsg'));
      else successToast(message);
    } catch (error) {
      errorToast(error, getLocalizedText('MyInsurance.InsuranceDetails'));
    }
    // The answer may be lost though the card was removed.
    if (kind === 'remove') await replaceDefault(card, patient).catch(() => {});
    read.refetch();
  });
  return {
    read,
    change: (kind: keyof typeof changes, card: Coverage) => void change.mutate(kind, card),
    isChanging: change.isPending,
  };
}
