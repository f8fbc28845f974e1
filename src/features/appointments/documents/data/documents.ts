import type { Bundle, DocumentReference } from 'fhir/r4';
import type { RootState } from '@/base/store/state';
import { buildUrl, recordUrl } from '@/server/network/address';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { defineRequests } from '@/server/network/defineRequests';
import { enhanceWithToken, get, post, put, remove, sendApiRequest, UPLOAD_MS } from '@/server/network/send';
import type { ApiError, TokenRecord } from '@/server/network/send';

/** Whose documents. "patientV2" gives a record for all that were confirmed together, otherwise each file has one. */
interface Wanted {
  appointmentId: string;
  patientId: string;
  userType?: 'patientV2';
}

interface Unwanted {
  appointmentId: string;
  documentId: string;
}

const service = () => EndpointConst.BASE_URL + EndpointConst.GET_DOCUMENTS;

const list = (wanted: Wanted, token: TokenRecord): Promise<Bundle<DocumentReference>> =>
  get(buildUrl(service(), { ...wanted, userType: wanted.userType ?? 'patient' }), token);

const documentsIn = ({ entry = [] }: Bundle<DocumentReference>) =>
  entry.flatMap(({ resource }) => (resource ? [resource] : []));

const upload = (document: DocumentReference, token: TokenRecord): Promise<DocumentReference> => {
  const options = { ...enhanceWithToken(token), method: 'POST', body: document };
  return sendApiRequest({ apiEndPoint: service(), options, timeoutMs: UPLOAD_MS });
};

/** Resolves with the status 204. A document that is gone already, perhaps because the answer was lost, counts too. */
const discard = ({ appointmentId, documentId }: Unwanted, token: TokenRecord) =>
  remove<object>(buildUrl(recordUrl(`${service()}/`, documentId), { appointmentId }), token).catch(
    (error: ApiError) => {
      if (error.errorCode === 404) return { status: 204 };
      throw error;
    },
  );

const gone = ({ documentId }: Unwanted) => ({ status: 204, documentId });

/** Waits for all, and returns the answers of those that have succeeded, in their order. Fails when none has. */
async function whatSucceeds<Answer>(running: Promise<Answer>[]) {
  const ended = await Promise.allSettled(running);
  const answers = ended.flatMap(end => (end.status === 'fulfilled' ? [end.value] : []));
  const failed = ended.find(end => end.status === 'rejected');
  if (!answers.length) throw failed?.reason ?? new Error('There was nothing to send.');
  return answers;
}

export const documents = defineRequests('teleconsultant', {
  getDocuments: { command: 'GET_DOCUMENTS', slot: 'documents', send: list, select: documentsIn },
  // Has no slot, so that the groups of the last list stay there to be counted.
  getSingleDocuments: { command: 'GET_SINGLE_DOCUMENTS', send: list, select: documentsIn },
  uploadDocument: { command: 'UPLOAD_DOCUMENT', showsLoader: true, maxDurationMs: UPLOAD_MS, send: upload },
  uploadMultipleDocument: {
    command: 'UPLOAD_MULTIPLE_DOCUMENT',
    showsLoader: true,
    maxDurationMs: UPLOAD_MS,
    send: (all: DocumentReference[], token) => whatSucceeds(all.map(document => upload(document, token))),
  },
  submitDocument: {
    command: 'SUBMIT_DOCUMENT',
    showsLoader: true,
    send: (confirmed: Bundle, token) =>
      post(EndpointConst.BASE_URL + EndpointConst.SUBMIT_DOCUMENTS, token, confirmed),
  },
  updateDocument: {
    command: 'UPDATE_DOCUMENT',
    showsLoader: true,
    send: (changed: Partial<DocumentReference>, token): Promise<DocumentReference> =>
      put(recordUrl(`${service()}/`, changed.id), token, changed),
  },
  deleteDocument: {
    command: 'DELETE_DOCUMENT',
    showsLoader: true,
    send: discard,
  },
  deleteMultipleDocument: {
    command: 'DELETE_MULTIPLE_DOCUMENT',
    showsLoader: true,
    send: (all: Unwanted[], token) =>
      whatSucceeds(all.map(one => discard(one, token).then(answer => ({ ...answer, ...gone(one) })))),
    select: (those: ReturnType<typeof gone>[]) => those.map(({ documentId }) => documentId),
  },
});

export const {
  getDocuments,
  getSingleDocuments,
  uploadMultipleDocument,
  submitDocument,
  updateDocument,
  deleteDocument,
  deleteMultipleDocument,
} = documents.commands;

/**
 * How many groups of documents the last list has.
 * @public
 */
export const documentCountSelector = () => (state: RootState) =>
  documents.slots.getDocuments(state).data?.entry?.length ?? 0;
