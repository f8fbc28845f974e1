import { toExtensions } from '../../src/base/helpers/fhir.ts';
import type { InsuranceCard, SavedCard } from '../records.ts';

/** The insurers, as their register contains them. */
export const insurers = [
  { insuranceId: 'daman', name: { en: 'Gulf Care', ar: 'الخليج كير' }, network: 'Plus' },
  { insuranceId: 'bupa', name: { en: 'Amana Health', ar: 'أمانة الصحية' }, network: 'Gold' },
  { insuranceId: 'tawuniya', name: { en: 'Sanad Insurance', ar: 'سند للتأمين' }, network: 'Comprehensive' },
  { insuranceId: 'axa', name: { en: 'Wafa Medical', ar: 'وفاء الطبية' }, network: 'Basic' },
];

/** Finds an insurer by its id in the register, or by its name in either language. */
export const findInsurer = (text?: string) =>
  insurers.find(({ insuranceId, name: { en, ar } }) => [insuranceId, en, ar].includes(text ?? ''));

type Card = [insurer: number, number: string, status: 'valid' | 'expired' | 'pending', end: string];

export function createInsuranceCard(
  patientId: string,
  index: number | string,
  [insurer, number, status, end]: Card,
  isDefault: boolean,
): InsuranceCard {
  const { insuranceId, name, network } = insurers[insurer]!;
  const id = `C${patientId}-${index}`;
  return {
    resourceType: 'Coverage',
    id,
    status: 'active',
    beneficiary: { reference: patientId },
    policyHolder: { reference: patientId, display: name.en },
    payor: [{ reference: insuranceId, display: name.en }],
    subscriberId: { value: number },
    network,
    period: { end },
    extension: toExtensions({
      status,
      qmxInsuranceId: id,
      defaultInsurance: isDefault,
      isInsuranceCovered: status === 'valid',
      isCDMInsurance: false,
    }),
  };
}

/** The sample patients' insurance cards. The first one is the default. */
const cardsByPatient: Record<string, Card[]> = {
  '9715010000070': [
    [0, '101-2245-8890', 'valid', '2031-12-31'],
    [1, '7740-1', 'expired', '2024-03-31'],
  ],
  '9715010000020': [[1, '5561-09', 'pending', '2030-01-31']],
  '9665510000000': [[2, '88-120-774', 'valid', '2031-06-30']],
};

export const insurances = (): Record<string, InsuranceCard[]> =>
  Object.fromEntries(
    Object.entries(cardsByPatient).map(([patientId, cards]) => [
      patientId,
      cards.map((card, index) => createInsuranceCard(patientId, index + 1, card, index === 0)),
    ]),
  );

const createSavedCard = (
  digits: string,
  cardType: string,
  cardHolderName: string,
  expiry: string,
  isDefault: boolean,
) => ({
  cardToken: `token-${digits}`,
  maskedCardNumber: `4111 **** **** ${digits}`,
  cardType,
  cardHolderName,
  expiry,
  isDefault,
});

/** The sample patients' saved payment cards. */
export const savedCards = (): Record<string, SavedCard[]> => ({
  '9715010000070': [
    createSavedCard('1110', 'VISA', 'Khalid Al Marri', '2031-08', true),
    createSavedCard('4428', 'MASTERCARD', 'Khalid Al Marri', '2025-01', false),
  ],
});
