/*
 * Sends prescriptions to two services: as FHIR documents or support tickets under the base URL,
 * and as forms to the pharmacy's own service. In the pharmacy's flow, the first uploaded page is
 * answered with an erxId. Further pages send this id as a header, while deleting a page,
 * submitting the prescription and reading its details put it in the path. All uploads of single
 * pages go through one helper with a longer time limit, and all deletions through another that
 * accepts a missing page.
 */
import type { Bundle, DocumentReference } from 'fhir/r4';
import { fileContent } from '@/platform/fileContent';
import type { ChosenFile } from '@/platform/fileContent/types';
import { defineRequests } from '@/server/network/defineRequests';
import { EndpointConst } from '@/server/network/endpoints/endpoints';
import { enhanceWithToken, get, post, remove, sendApiRequest, UPLOAD_MS } from '@/server/network/send';
import type { ApiError, TokenRecord } from '@/server/network/send';
import { buildUrl } from '@/server/network/url';
import { itemUrl } from './catalogueAddress';

/** The answer to an uploaded page. The pharmacy creates the prescription's id with the first page. */
interface UploadAnswer {
  /**
   * Keep this id from the first answer: every later step for the same prescription needs it.
   */
  erxId: string;
  files: { fileId: string; uri: string; type?: string }[];
}

/**
 * Both ids are needed, because a page's address lies below that of its prescription.
 */
interface PageParams {
  erxId: string;
  documentId: string;
}

/** The form for the upload: the file, and further parts by name. */
interface RxUploadForm {
  files: ChosenFile;
  /**
   * The index signature covers files as well, so it has to allow a ChosenFile and not only text.
   */
  [part: string]: string | ChosenFile;
}

/** Pages outside this repository pass a complete form. */
async function toFormData(parts: RxUploadForm | FormData) {
  // A complete form must be returned as it is. Object.entries finds no parts in a FormData, so the
  // loop below would produce an empty form.
  if (parts instanceof FormData) return parts;
  const form = new FormData();
  // Text is appended unchanged, and a file is first converted for the form. Parts are awaited one
  // after another, which keeps their order.
  for (const [name, part] of Object.entries(parts))
    form.append(name, typeof part === 'string' ? part : await fileContent.forForm(part));
  return form;
}

/** The request to fill a prescription: for whom, and where to deliver the products. */
interface PharmacyRxTicket {
  source: string;
  uploadedBy: string;
  /**
   * Only the customer and the way to pay are checked by the type. Further fields are sent along as
   * the caller gives them.
   */
  orderHeads: { customerId: string; paymentMode: 'Insurance' | 'Self'; [field: string]: unknown }[];
  userComments: string;
}

/** An order for care at home, which becomes a support ticket. */
interface HomecareRxTicket {
  userId: string;
  ticketType: string;
  subject: string;
  paymentMode: 'Insurance' | 'Self';
  /** The number of an electronic prescription, in place of files. */
  eRxNo?: string;
  /**
   * The files travel inside the ticket as text, not as parts of a form.
   */
  attachDocuments?: { fileType: string; fileContent: string; fileName: string }[];
  [field: string]: unknown;
}

const getUrl = (path: string) => EndpointConst.BASE_URL + path;
const getPharmacyUrl = (path: string) => EndpointConst.INSTORE_ORDER_BASE_URL + path;
const getPrescriptionUrl = (erxId: string) => itemUrl(getPharmacyUrl('/v1/'), erxId);
/**
 * A page "p1" of the prescription "rx1" is addressed as /v1/rx1/p1 below the pharmacy's base URL.
 */
const getPageUrl = ({ erxId, documentId }: PageParams) =>
  itemUrl(`${getPrescriptionUrl(erxId)}/`, documentId);

/**
 * Callers give either body or formData. The presence of formData alone decides whether the request
 * is sent as multipart.
 */
const upload = <Answer>(
  apiEndPoint: string,
  token: TokenRecord,
  content: { body?: unknown; formData?: FormData },
  headers: Record<string, string> = {},
): Promise<Answer> => {
  // Only the headers with the credential are taken from here. The caller's headers are spread
  // after them and would win if a name occurred in both.
  const { headers: credential } = enhanceWithToken(token);
  const options = {
    method: 'POST',
    headers: { ...credential, ...headers },
    body: content.body,
    isMultipartRequest: !!content.formData,
  };
  return sendApiRequest({ apiEndPoint, options, formData: content.formData, timeoutMs: UPLOAD_MS });
};

/** Deletes a page. It is no error if the page is gone already, for example after a lost answer. */
const deletePage = (url: string, token: TokenRecord, page?: object): Promise<unknown> =>
  remove(url, token, page).catch((error: ApiError) => {
    // Only 404 counts as done. Any other error reaches the caller, because the page may still
    // exist.
    if (error.errorCode !== 404) throw error;
    return {};
  });

/** Requests for prescriptions on paper. The answers are deleted when the person signs out. */
export const prescriptionUpload = defineRequests('epharmacy', {
  uploadRXPatientDocument: {
    command: 'UPLOAD_RX_PATIENT_DOCUMENT',
    slot: 'uploadRXPatientDocument',
    showsLoader: true,
    maxDurationMs: UPLOAD_MS,
    // Several files are sent at the same time.
    take: 'every',
    // The FHIR document is the whole body, so no form is built for this request.
    send: (document: DocumentReference, token): Promise<DocumentReference> =>
      upload(getUrl(EndpointConst.UPLOAD_RX_PATIENT_DOCUMENT_API), token, { body: document }),
  },
  uploadRXPatientDocumentV1: {
    command: 'UPLOAD_RX_PATIENT_DOCUMENT_V1',
    signal: 'UPLOAD_RX_PATIENT_DOCUMENT_API_V1',
    slot: 'uploadRXPatientDocumentV1',
    showsLoader: true,
    maxDurationMs: UPLOAD_MS,
    take: 'every',
    // Without an erxId the header is left out, and the page starts a new prescription. A caller
    // with several pages must therefore wait for the first answer before sending the others, or
    // they won't belong together.
    send: async (
      { body, erxId }: { body: RxUploadForm | FormData; erxId?: string },
      token,
    ): Promise<UploadAnswer> =>
      upload(
        getPharmacyUrl(EndpointConst.UPLOAD_RX_PATIENT_DOCUMENT_API_V1),
        token,
        { formData: await toFormData(body) },
        erxId ? { erxId } : {},
      ),
  },
  uploadRXAllDocuments: {
    command: 'UPLOAD_RX_ALL_DOCUMENTS',
    slot: 'uploadRXAllDocuments',
    showsLoader: true,
    // Sends all documents in one request, unlike the two uploads above, which send one at a time.
    send: (documents: Bundle<DocumentReference>, token): Promise<Bundle<DocumentReference>> =>
      post(getUrl(EndpointConst.UPLOAD_RX_ALL_DOCUMENT_API), token, documents),
  },
  uploadRXDeleteDocument: {
    command: 'UPLOAD_RX_DELETE_DOCUMENT',
    slot: 'uploadRXDeleteDocument',
    showsLoader: true,
    // erxId is optional here because the address needs only documentId. The whole object also goes
    // out as the body.
    send: (document: Partial<PageParams> & { documentId: string }, token): Promise<unknown> => {
      const url = itemUrl(getUrl(`${EndpointConst.UPLOAD_RX_PATIENT_DOCUMENT_API}/`), document.documentId);
      // The query has the fixed appointmentId NA, since this deletion isn't tied to an appointment
      // in its parameters.
      return deletePage(buildUrl(url, { appointmentId: 'NA' }), token, document);
    },
  },
  uploadRXAeDeleteDocument: {
    command: 'UPLOAD_RX_AE_DELETE_DOCUMENT',
    showsLoader: true,
    // Uses the same address as uploadRXDeleteDocumentV1, but also sends both ids as the body.
    send: (page: PageParams, token): Promise<unknown> => deletePage(getPageUrl(page), token, page),
  },
  uploadRXDeleteDocumentV1: {
    command: 'UPLOAD_RX_DELETE_DOCUMENT_V1',
    signal: 'UPLOAD_RX_DELETE_DOCUMENT_API_V1',
    slot: 'uploadRXDeleteDocumentV1',
    showsLoader: true,
    // Sends no body: the address already names the prescription and the page.
    send: (page: PageParams, token): Promise<unknown> => deletePage(getPageUrl(page), token),
  },
  uploadRX: {
    command: 'UPLOAD_RX_SUPPORT_TICKET',
    slot: 'uploadRXSupportTicket',
    showsLoader: true,
    send: (ticket: HomecareRxTicket, token): Promise<{ ticketId?: string }> =>
      post(getUrl(EndpointConst.UPLOAD_RX_SUPPORT_TICKET_API), token, ticket),
  },
  uploadRXV1: {
    command: 'UPLOAD_RX_SUPPORT_TICKET_V1',
    signal: 'UPLOAD_RX_SUPPORT_TICKET_API_V1',
    slot: 'uploadRXSupportTicketV1',
    showsLoader: true,
    // The parameter is spelled erxID here, but erxId in the other requests. It goes into the path,
    // and only body is sent as the content.
    send: (
      { erxID, body }: { erxID: string; body: PharmacyRxTicket },
      token,
    ): Promise<{ orderId?: string }> => post(`${getPrescriptionUrl(erxID)}/submit`, token, body),
  },
  getUploadedRxDetails: {
    command: 'GET_UPLOADED_RX',
    slot: 'getUploadedRxDetails',
    showsLoader: true,
    // The answer contains the order once the prescription was sent.
    send: ({ erxId }: { erxId: string }, token): Promise<UploadAnswer & { orderId?: string }> =>
      get(`${getPrescriptionUrl(erxId)}/details`, token),
  },
});

/**
 * Callers import these commands directly. uploadRXDeleteDocumentV1 isn't among them and is taken
 * from prescriptionUpload.commands.
 */
export const {
  uploadRXPatientDocument,
  uploadRXPatientDocumentV1,
  uploadRXAllDocuments,
  uploadRXDeleteDocument,
  uploadRXAeDeleteDocument,
  uploadRX,
  uploadRXV1,
  getUploadedRxDetails,
} = prescriptionUpload.commands;
