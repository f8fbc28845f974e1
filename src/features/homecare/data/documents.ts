import type { DocumentReference, Extension } from 'fhir/r4';
import { defineRequests } from '@/server/network/defineRequests';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { post, remove } from '@/server/network/send';
import { recordUrl } from '@/server/network/url';

/** A document that a visit needs, as the server has stored it. */
export interface CareDocument {
  id: string;
  /** Under "documentUrl": the document's URL, and its kind, such as "pdf" or "jpeg". */
  extension?: Extension[];
}

const getUrl = () => EndpointConst.BASE_URL + EndpointConst.GET_DOCUMENTS;

/** Prescriptions and consent forms for visits at home. */
const documents = defineRequests('homecare', {
  uploadCareDocument: {
    command: 'UPLOAD_HOMECARE_DOCUMENT',
    take: 'every',
    send: (document: DocumentReference, token): Promise<CareDocument> => post(getUrl(), token, document),
  },
  deleteCareDocument: {
    command: 'DELETE_HOMECARE_DOCUMENT',
    take: 'every',
    send: ({ documentId }: { documentId: string }, token): Promise<{ status: number }> =>
      remove(`${recordUrl(`${getUrl()}/`, documentId)}?appointmentId=NA`, token),
  },
});

export const { uploadCareDocument, deleteCareDocument } = documents.commands;
