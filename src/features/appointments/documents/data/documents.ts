import type { Bundle, DocumentReference } from 'fhir/r4';
import type { RootState } from '@/base/store/state';
import { defineRequests } from '@/server/network/defineRequests';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { enhanceWithToken, get, post, put, remove, sendApiRequest, UPLOAD_MS } from '@/server/network/send';
import type { ApiError, TokenRecord } from '@/server/network/send';
import { buildUrl, recordUrl } from '@/server/network/url';

/**
 * With "patientV2" the server returns one record for all files that were confirmed together, otherwise one for each
 * file.
 */
interface DocumentListParams {
  appointmentId: string;
  patientId: string;
  userType?: 'patientV2';
}

interface DocumentDeletion {
  appointmentId: string;
  documentId: string;
}

const getServiceUrl = () => EndpointConst.BASE_URL + EndpointConst.GET_DOCUMENTS;

const fetchDocuments = (params: DocumentListParams, token: TokenRecord): Promise<Bundle<DocumentReference>> =>
  get(buildUrl(getServiceUrl(), { ...params, userType: params.userType ?? 'patient' }), token);

const toDocuments = ({ entry = [] }: Bundle<DocumentReference>) =>
  entry.flatMap(({ resource }) => (resource ? [resource] : []));

const upload = (document: DocumentReference, token: TokenRecord): Promise<DocumentReference> => {
  const options = { ...enhanceWithToken(token), method: 'POST', body: document };
  return sendApiRequest({ apiEndPoint: getServiceUrl(), options, timeoutMs: UPLOAD_MS });
};

/**
 * Resolves with the status 204, also if the document was deleted before, perhaps by a request whose answer was lost.
 */
const sendDeletion = ({ appointmentId, documentId }: DocumentDeletion, token: TokenRecord) =>
  remove<object>(buildUrl(recordUrl(`${getServiceUrl()}/`, documentId), { appointmentId }), token).catch(
    (error: ApiError) => {
      if (error.errorCode === 404) return { status: 204 };
      throw error;
    },
  );

const toDeletedDocument = ({ documentId }: DocumentDeletion) => ({ status: 204, documentId });

/** Waits for all requests, and returns the answers of the successful ones in their order. Fails if all have failed. */
async function getSuccessfulAnswers<Answer>(requests: Promise<Answer>[]) {
  const results = await Promise.allSettled(requests);
  const answers = results.flatMap(result => (result.status === 'fulfilled' ? [result.value] : []));
  const failed = results.find(result => result.status === 'rejected');
  if (!answers.length) throw failed?.reason ?? new Error('There was nothing to send.');
  return answers;
}

export const documents = defineRequests('teleconsultant', {
  getDocuments: { command: 'GET_DOCUMENTS', slot: 'documents', send: fetchDocuments, select: toDocuments },
  // Has no slot, so that the store keeps the groups of the last list, which `documentCountSelector` counts.
  getSingleDocuments: { command: 'GET_SINGLE_DOCUMENTS', send: fetchDocuments, select: toDocuments },
  uploadDocument: { command: 'UPLOAD_DOCUMENT', showsLoader: true, maxDurationMs: UPLOAD_MS, send: upload },
  uploadMultipleDocument: {
    command: 'UPLOAD_MULTIPLE_DOCUMENT',
    showsLoader: true,
    maxDurationMs: UPLOAD_MS,
    send: (documents: DocumentReference[], token) =>
      getSuccessfulAnswers(documents.map(document => upload(document, token))),
  },
  submitDocument: {
    command: 'SUBMIT_DOCUMENT',
    showsLoader: true,
    send: (bundle: Bundle, token) =>
      post(EndpointConst.BASE_URL + EndpointConst.SUBMIT_DOCUMENTS, token, bundle),
  },
  updateDocument: {
    command: 'UPDATE_DOCUMENT',
    showsLoader: true,
    send: (document: Partial<DocumentReference>, token): Promise<DocumentReference> =>
      put(recordUrl(`${getServiceUrl()}/`, document.id), token, document),
  },
  deleteDocument: {
    command: 'DELETE_DOCUMENT',
    showsLoader: true,
    send: sendDeletion,
  },
  deleteMultipleDocument: {
    command: 'DELETE_MULTIPLE_DOCUMENT',
    showsLoader: true,
    send: (deletions: DocumentDeletion[], token) =>
      getSuccessfulAnswers(
        deletions.map(deletion =>
          sendDeletion(deletion, token).then(answer => ({ ...answer, ...toDeletedDocument(deletion) })),
        ),
      ),
    select: (deleted: ReturnType<typeof toDeletedDocument>[]) => deleted.map(({ documentId }) => documentId),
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
 * The number of document groups in the last list.
 * @public
 */
export const documentCountSelector = () => (state: RootState) =>
  documents.slots.getDocuments(state).data?.entry?.length ?? 0;
