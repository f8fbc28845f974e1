import type { Bundle, DocumentReference, Identifier, Patient } from 'fhir/r4';
import { CURRENCY, supportedCountryCodes } from '@/base/constants/app';
import { getExtension } from '@/base/helpers/fhir';
import { processValues } from '@/base/store/singletons/processValues';
import type { Coverage } from '@/features/payment/data/insurance';
import { readCoverage } from '@/features/payment/shared/readCoverage';
import type { SavedAddress } from '@/features/places/data/addressDetails';
import { wholeAddress } from '@/features/places/shared/addressText';
import { nameOf, telecomOf } from '@/server/session/profileEntry';
import { documentName } from './documentNames';
import { numberOf, type RxDraft, type RxKind } from './draft';
import { rightNow } from './rxJourney';

/** Who pays, for whom, and where it goes. */
export interface RxOrder {
  patient: Patient;
  userId: string;
  address: SavedAddress;
  isInsured: boolean;
  card?: Coverage;
}

const modeOf = ({ isInsured }: RxOrder) => (isInsured ? 'Insurance' : 'Self');

/** What the pharmacists get with the pages of a prescription. */
export function uploadSupportTicketParams(order: RxOrder) {
  const { patient, userId, address } = order;
  const customerId = patient.id ?? userId;
  const isSaudi = processValues.countryCode === supportedCountryCodes.SA;
  return {
    source: 'Pellio',
    uploadedBy: userId || customerId,
    orderHeads: [
      {
        customerId,
        customerName: nameOf(patient),
        customerGender: patient.gender ?? '',
        customerMail: telecomOf(patient, 'email') ?? '',
        customerPhone: telecomOf(patient, 'phone') ?? '',
        orderCurrency: isSaudi ? CURRENCY.SA : CURRENCY.AE,
        paymentMode: modeOf(order) as 'Insurance' | 'Self',
        addresses: { billingAddress: address, deliveryAddress: address },
      },
    ],
    userComments: '',
  };
}

/** All documents in one record. Each was also sent by itself, perhaps for a patient who was changed afterwards. */
export const uploadAllDocumentsParams = (
  { pages }: RxDraft,
  kind: RxKind,
  { patient }: Pick<RxOrder, 'patient'>,
): Bundle<DocumentReference> =>
  ({
    resourceType: 'Bundle',
    identifier: { value: 'Patient' },
    entry: pages.map(({ id, url, name, section }) => ({
      resource: {
        resourceType: 'DocumentReference',
        id,
        type: { coding: [{ display: documentName(kind, section) }] },
        subject: { reference: patient.id, type: 'Patient' },
        date: rightNow(),
        content: [{ attachment: { url, title: name } }],
      },
    })),
    // The service needs only these fields of the type.
  }) as unknown as Bundle<DocumentReference>;

const tickets = {
  pharmacy: { ticketType: 'AE-UploadRX', subject: 'ePharmacyUploadRX' },
  homecare: { ticketType: 'Homecare-UploadRX', subject: 'HomecareUploadRX' },
};

/** The ticket for care at home. Pages outside this repository also write one for the pharmacy. */
export function uploadSupportTicketHomecareParams(order: RxOrder, draft: RxDraft, kind: RxKind) {
  const { pages, comments } = draft;
  const eRxNo = numberOf(draft);
  const { patient, address, isInsured, card } = order;
  const system: Identifier | undefined = getExtension(patient.extension, 'hisSystem');
  const insuranceId = isInsured ? (card && readCoverage(card).cardId) || undefined : null;
  return {
    userId: patient.id ?? '',
    templateType: eRxNo ? 'assign_rx_order_to_pharmacy' : 'default_request',
    hisSystemId: system?.value ?? '',
    hisSystemName: system?.system ?? '',
    ticketType: tickets[kind].ticketType,
    userType: 'PATIENT',
    address: wholeAddress(address),
    paymentMode: modeOf(order) as 'Insurance' | 'Self',
    insuranceId,
    subject: tickets[kind].subject,
    ...(eRxNo && { eRxNo }),
    ...((!eRxNo || pages.length > 0) && {
      attachDocuments: pages.map(({ url, name, section }) => ({
        fileType: documentName(kind, section),
        fileContent: url,
        fileName: name,
      })),
    }),
    ...(kind === 'homecare' && comments.trim() && { additionalNotes: comments.trim() }),
  };
}
