/*
 * Builds the request bodies for a prescription order: the pharmacy's order, a FHIR bundle that
 * lists the uploaded pages, and a support ticket that links to them. The functions send nothing
 * themselves; they turn an order and a draft into plain objects. The bundle and the support ticket
 * look up document names by the same kind and section, so a page has the same name in both.
 */
import type { Bundle, DocumentReference, Identifier, Patient } from 'fhir/r4';
import { getExtension } from '@/base/helpers/fhir';
import { getMarketCurrency } from '@/base/helpers/getMarketCurrency';
import type { Coverage } from '@/features/payment/data/insurance';
import { readCoverage } from '@/features/payment/shared/readCoverage';
import type { SavedAddress } from '@/features/places/data/addressDetails';
import { fullAddress } from '@/features/places/shared/addressText';
import { nameOf, telecomOf } from '@/server/session/profileEntry';
import { getDocumentName } from './documentNames';
import { getRxNumber, type RxDraft, type RxKind } from './draft';
import { getTimestamp } from './rxSettings';

/** The patient of an order, its address and its payment. */
export interface RxOrder {
  patient: Patient;
  userId: string;
  address: SavedAddress;
  isInsured: boolean;
  card?: Coverage;
}

const getPaymentMode = ({ isInsured }: RxOrder) => (isInsured ? 'Insurance' : 'Self');

/** The pharmacy's ticket for the pages of a prescription. */
export function uploadSupportTicketParams(order: RxOrder) {
  const { patient, userId, address } = order;
  // A patient without an id is identified by the user's id. For uploadedBy the preference is
  // reversed: the user's id comes first, and this value steps in if that one is empty.
  const customerId = patient.id ?? userId;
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
        orderCurrency: getMarketCurrency(),
        paymentMode: getPaymentMode(order) as 'Insurance' | 'Self',
        addresses: { billingAddress: address, deliveryAddress: address },
      },
    ],
    userComments: '',
  };
}

/**
 * All documents in one record. Each document was also sent separately, but the user may have selected another patient
 * afterwards.
 */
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
        type: { coding: [{ display: getDocumentName(kind, section) }] },
        subject: { reference: patient.id, type: 'Patient' },
        date: getTimestamp(),
        content: [{ attachment: { url, title: name } }],
      },
    })),
    // The service needs only these fields of the type.
  }) as unknown as Bundle<DocumentReference>;

/**
 * Looked up by the kind of the draft, so each kind needs an entry here.
 */
const tickets = {
  pharmacy: { ticketType: 'AE-UploadRX', subject: 'ePharmacyUploadRX' },
  homecare: { ticketType: 'Homecare-UploadRX', subject: 'HomecareUploadRX' },
};

/** The ticket for care at home. Pages outside this repository also create one for the pharmacy. */
export function uploadSupportTicketHomecareParams(order: RxOrder, draft: RxDraft, kind: RxKind) {
  const { pages, comments } = draft;
  // The number decides three things: the template, whether eRxNo is present, and whether an empty
  // list of pages is attached. With a number and no pages, attachDocuments is left out; without a
  // number it is present even as an empty array.
  const eRxNo = getRxNumber(draft);
  const { patient, address, isInsured, card } = order;
  const system: Identifier | undefined = getExtension(patient.extension, 'hisSystem');
  // Null means that the patient pays, undefined that there is an insurance but no card or no card
  // id. The || also turns an empty id into undefined. In JSON the null is kept, while an undefined
  // field disappears.
  const insuranceId = isInsured ? (card && readCoverage(card).cardId) || undefined : null;
  return {
    userId: patient.id ?? '',
    templateType: eRxNo ? 'assign_rx_order_to_pharmacy' : 'default_request',
    hisSystemId: system?.value ?? '',
    hisSystemName: system?.system ?? '',
    ticketType: tickets[kind].ticketType,
    userType: 'PATIENT',
    address: fullAddress(address),
    paymentMode: getPaymentMode(order) as 'Insurance' | 'Self',
    insuranceId,
    subject: tickets[kind].subject,
    ...(eRxNo && { eRxNo }),
    ...((!eRxNo || pages.length > 0) && {
      attachDocuments: pages.map(({ url, name, section }) => ({
        fileType: getDocumentName(kind, section),
        fileContent: url,
        fileName: name,
      })),
    }),
    ...(kind === 'homecare' && comments.trim() && { additionalNotes: comments.trim() }),
  };
}
