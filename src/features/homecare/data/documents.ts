import type { DocumentReference, Extension } from 'fhir/r4';
import { recordUrl } from '@/server/network/address';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { defineRequests } from '@/server/network/defineRequests';
import { post, remove } from '@/server/network/send';

/** A paper that a visit needs, once the server has it. */
export interface CareDocument {
  id: string;
  /** Under "documentUrl": where it lies, and its kind, such as "pdf" or "jpeg". */
  extension?: Extension[];
}

const address = () => EndpointConst.BASE_URL + EndpointConst.GET_DOCUMENTS;

/** Prescriptions and consent forms for visits at home. */
const documents = defineRequests('homecare', {
  uploadCareDocument: {
    command: 'UPLOAD_HOMECARE_DOCUMENT',
    take: 'every',
    send: (document: DocumentReference, token): Promise<CareDocument> => post(address(), token, document),
  },
  deleteCareDocument: {
    command: 'DELETE_HOMECARE_DOCUMENT',
    take: 'every',
    send: ({ documentId }: { documentId: string }, token): Promise<{ status: number }> =>
      remove(`${recordUrl(`${address()}/`, documentId)}?appointmentId=NA`, token),
  },
});

export const { uploadCareDocument, deleteCareDocument } = documents.commands;
