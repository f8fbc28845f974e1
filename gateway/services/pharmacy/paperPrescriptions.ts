/*
 * Keeps photographed prescriptions as drafts until a signed-in user submits them as an order.
 * Uploads arrive either as a form or as a FHIR record, and both end in saveFile, which stores the
 * content as base64 in the shared state. Reads go through getPrescription and changes through
 * getDraft, so ownership and the sent flag are checked there and not in the handlers. Submitting
 * sets the flag, after which files can no longer be added or removed.
 */
import { randomUUID } from 'node:crypto';
import type { Bundle, DocumentReference } from 'fhir/r4';
import { patientIdsOf } from '../../accounts.ts';
import { answerWithFile } from '../../fileTypes.ts';
import { orderPrescription } from '../../pharmacy/orderPrescription.ts';
import type { PaperPrescription } from '../../records.ts';
import { notYours, refuse } from '../../refusals.ts';
import { getBody, type Call, type Service, type VisitorCall } from '../../routers.ts';

/** A request to the nurses about a prescription. */
interface CareTicket {
  /** The patient. */
  userId: string;
  eRxNo: string;
  /**
   * Only the number of documents matters here, so their shape is left open.
   */
  attachDocuments: unknown[];
  additionalNotes: string;
  subject: string;
}

/**
 * Used both for the links given out and for the route that serves them, so the two can't drift
 * apart.
 */
const filesPath = '/static/prescriptions/';
const MAX_BYTES = 5_000_000;

const prescriptionNotFound = () =>
  refuse(404, { en: 'There is no such prescription.', ar: 'لا توجد وصفة بهذا الرقم.' });

/** A guest's prescription belongs to the first user who signs in and requests it by its id, which can't be guessed. */
function getPrescription({ state, account }: VisitorCall, erxId = '') {
  // A plain lookup would also find inherited names such as 'constructor'. Object.hasOwn limits it
  // to ids that were really stored.
  const prescription = Object.hasOwn(state.paperPrescriptions, erxId)
    ? state.paperPrescriptions[erxId]
    : undefined;
  // A guest's prescription has an empty accountId and passes for everyone who knows its id.
  // Someone else's prescription gets the same 404 as a missing one, so the answer doesn't reveal
  // that it exists.
  if (!prescription || (prescription.accountId && prescription.accountId !== account?.id))
    throw prescriptionNotFound();
  // Even a read by a signed-in user claims the prescription. From then on a guest who knows the id
  // gets 404.
  if (account) prescription.accountId = account.id;
  return prescription;
}

/** A prescription that can still be changed, because it hasn't been sent to the pharmacists yet. */
function getDraft(call: VisitorCall, erxId?: string) {
  const prescription = getPrescription(call, erxId);
  if (prescription.isSent) throw refuse(409, { en: 'It has been sent already.', ar: 'تم إرسالها بالفعل.' });
  return prescription;
}

const toFileAnswer = ({ url }: Call, { fileId, type, name }: PaperPrescription['files'][number]) => ({
  fileId,
  type,
  name,
  uri: url.origin + filesPath + fileId,
});

async function saveFile(call: VisitorCall, file: Blob & { name?: string }, type: string, erxId?: string) {
  const { state, account } = call;
  // The size is checked before a new prescription is created, so a refused file leaves no empty
  // draft behind.
  if (file.size > MAX_BYTES)
    throw refuse(413, { en: 'Files can be up to 5 MB.', ar: 'الحد الأقصى لحجم الملف 5 ميغابايت.' });
  // Without an id a new prescription is started. An id that is given but unknown isn't created:
  // getDraft below refuses it with 404.
  const id = erxId || `P${randomUUID()}`;
  if (!erxId) state.paperPrescriptions[id] = { accountId: account?.id ?? '', isSent: false, files: [] };
  const savedFile = {
    fileId: randomUUID(),
    name: file.name ?? '',
    type,
    contentType: file.type,
    data: Buffer.from(await file.arrayBuffer()).toString('base64'),
  };
  // The draft is looked up only after the file has been read. Nothing is awaited between this
  // check and the push, so a prescription that was submitted during the read doesn't get another
  // page.
  getDraft(call, id).files.push(savedFile);
  return { id, savedFile };
}

/** Photos of paper prescriptions: uploading, changing, and sending them to the pharmacists. */
export const paperPrescriptions: Service = ({ anyone, visitors, patients }, endpoints) => {
  const prescriptionsUrl = `${endpoints.INSTORE_ORDER_BASE_URL}/v1/`;

  visitors.post(
    endpoints.INSTORE_ORDER_BASE_URL + endpoints.UPLOAD_RX_PATIENT_DOCUMENT_API_V1,
    async call => {
      const {
        files,
        request = '{}',
        erxId,
      } = getBody<{ files?: unknown; request?: string; erxId?: string }>(call);
      // The body is typed as unknown here, so this check also tells the compiler that `files` is a
      // Blob.
      if (!(files instanceof Blob)) throw refuse(400, { en: 'There is no file.', ar: 'لا يوجد ملف.' });
      // `request` is JSON text inside the form. Only the type of its first file is used, since
      // each upload carries one file.
      const { type = '' } = JSON.parse(request).files?.[0] ?? {};
      const { id, savedFile } = await saveFile(call, files, type, erxId);
      return { erxId: id, files: [toFileAnswer(call, savedFile)] };
    },
  );
  patients.get(`${prescriptionsUrl}:erxId/details`, call => {
    const { files } = getPrescription(call, call.pathParams.erxId);
    // There is an order id only once an order with this erxId has been placed.
    const orderId = call.state.placedOrders.find(({ erxId }) => erxId === call.pathParams.erxId)?.id;
    return {
      erxId: call.pathParams.erxId,
      orderId,
      files: files.map(file => toFileAnswer(call, file)),
    };
  });
  patients.post(`${prescriptionsUrl}:erxId/submit`, call => {
    const prescription = getDraft(call, call.pathParams.erxId);
    // A draft can be empty because its files can be deleted one by one.
    if (!prescription.files.length)
      throw refuse(409, { en: 'There is no page yet.', ar: 'لا توجد صفحات بعد.' });
    // The order comes before the flag: if orderPrescription throws, the prescription stays a draft
    // and can be submitted again.
    const orderId = orderPrescription(call, call.pathParams.erxId!);
    prescription.isSent = true;
    return { orderId, erxId: call.pathParams.erxId };
  });
  visitors.delete(`${prescriptionsUrl}:erxId/:fileId`, call => {
    const prescription = getDraft(call, call.pathParams.erxId);
    // An unknown file id changes nothing and gets the same answer.
    prescription.files = prescription.files.filter(({ fileId }) => fileId !== call.pathParams.fileId);
    return {};
  });

  // Anyone with the URL can read the file, but the URL can't be guessed.
  anyone.get(`${filesPath}:fileId`, ({ state, pathParams }) => {
    // The link holds only the file's id and not its prescription's, so the files of all
    // prescriptions are searched.
    const allFiles = Object.values(state.paperPrescriptions).flatMap(({ files }) => files);
    const file = allFiles.find(({ fileId }) => fileId === pathParams.fileId);
    if (!file) throw prescriptionNotFound();
    return answerWithFile(file.data);
  });

  // Home care sends a file in a FHIR record, and expects such a record as the answer.
  const documentsUrl = endpoints.BASE_URL + endpoints.UPLOAD_RX_PATIENT_DOCUMENT_API;
  visitors.post(documentsUrl, async call => {
    const { content = [], type } = getBody<Partial<DocumentReference>>(call);
    const { data = '', title = '' } = content[0]?.attachment ?? {};
    // Wrapping the decoded bytes in a named Blob lets saveFile treat this upload like one from the
    // form, with the same size limit.
    const file = Object.assign(new Blob([Buffer.from(data, 'base64')]), { name: title });
    // No id is passed, so every record sent here starts a prescription of its own.
    const { id, savedFile } = await saveFile(call, file, type?.coding?.[0]?.display ?? '');
    return {
      resourceType: 'DocumentReference',
      id,
      extension: [
        { url: 'file', valueAttachment: { url: toFileAnswer(call, savedFile).uri } },
        { url: 'fileName', valueString: title },
      ],
    };
  });
  visitors.delete(`${documentsUrl}/:id`, call => {
    // Called only for its checks: it throws if the prescription is missing, belongs to another
    // account or has been sent.
    getDraft(call, call.pathParams.id);
    delete call.state.paperPrescriptions[call.pathParams.id!];
    return {};
  });
  patients.post(endpoints.BASE_URL + endpoints.UPLOAD_RX_ALL_DOCUMENT_API, call => {
    // The loop stores none of the records. It checks that each one names a draft open to this
    // account, which also claims guests' drafts, and that its subject, if given, is one of the
    // account's patients. The answer is the request's own body.
    for (const { resource } of getBody<Bundle<DocumentReference>>(call).entry ?? []) {
      getDraft(call, resource?.id);
      const { reference } = resource?.subject ?? {};
      if (reference && !patientIdsOf(call.account).includes(reference)) throw notYours();
    }
    return call.body;
  });
  patients.post(endpoints.BASE_URL + endpoints.UPLOAD_RX_SUPPORT_TICKET_API, call => {
    const {
      userId = '',
      eRxNo,
      attachDocuments = [],
      additionalNotes = '',
      subject = '',
    } = getBody<Partial<CareTicket>>(call);
    if (!patientIdsOf(call.account).includes(userId)) throw notYours();
    if (!eRxNo && !attachDocuments.length)
      throw refuse(400, { en: 'There is no prescription.', ar: 'لا توجد وصفة.' });
    // Numbers follow the length of the list: with two tickets stored, the next one is '3'.
    // Removing tickets from the list would make ids repeat.
    const id = `${call.state.supportTickets.length + 1}`;
    // The prescription's number takes precedence as the description, and the notes are used only
    // without one.
    call.state.supportTickets.push({
      id,
      userId,
      subject,
      description: eRxNo ?? additionalNotes,
    });
    return { ticketId: id };
  });
};
