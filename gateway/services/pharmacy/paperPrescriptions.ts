import type { Bundle, DocumentReference } from 'fhir/r4';
import { randomUUID } from 'node:crypto';
import { patientIdsOf } from '../../accounts.ts';
import { getBody, type Call, type Service, type VisitorCall } from '../../routers.ts';
import { answerWithFile } from '../../fileTypes.ts';
import type { PaperPrescription } from '../../records.ts';
import { orderPrescription } from '../../pharmacy/orderPrescription.ts';
import { notYours, refuse } from '../../refusals.ts';

/** What the nurses get with a prescription. */
interface CareTicket {
  /** Who is to be cared for. */
  userId: string;
  eRxNo: string;
  attachDocuments: unknown[];
  additionalNotes: string;
  subject: string;
}

const folder = '/static/prescriptions/';
const MOST_BYTES = 5_000_000;

const unknown = () => refuse(404, { en: 'There is no such prescription.', ar: 'لا توجد وصفة بهذا الرقم.' });

/** A prescription that a guest has begun belongs to whoever signs in and knows its id, which nobody can guess. */
function prescriptionCalled({ state, account }: VisitorCall, erxId = '') {
  const known = Object.hasOwn(state.paperPrescriptions, erxId) ? state.paperPrescriptions[erxId] : undefined;
  if (!known || (known.accountId && known.accountId !== account?.id)) throw unknown();
  if (account) known.accountId = account.id;
  return known;
}

/** A prescription that can still be changed, since it hasn't been sent to the pharmacists. */
function openPrescription(call: VisitorCall, erxId?: string) {
  const known = prescriptionCalled(call, erxId);
  if (known.isSent) throw refuse(409, { en: 'It has been sent already.', ar: 'تم إرسالها بالفعل.' });
  return known;
}

const fileShown = ({ url }: Call, { fileId, type, name }: PaperPrescription['files'][number]) => ({
  fileId,
  type,
  name,
  uri: url.origin + folder + fileId,
});

async function keepFile(call: VisitorCall, file: Blob & { name?: string }, type: string, erxId?: string) {
  const { state, account } = call;
  if (file.size > MOST_BYTES)
    throw refuse(413, { en: 'Files can be up to 5 MB.', ar: 'الحد الأقصى لحجم الملف 5 ميغابايت.' });
  const id = erxId || `P${randomUUID()}`;
  if (!erxId) state.paperPrescriptions[id] = { accountId: account?.id ?? '', isSent: false, files: [] };
  const kept = {
    fileId: randomUUID(),
    name: file.name ?? '',
    type,
    contentType: file.type,
    data: Buffer.from(await file.arrayBuffer()).toString('base64'),
  };
  openPrescription(call, id).files.push(kept);
  return { id, kept };
}

/** Photos of prescriptions, from the first page to the pharmacists. */
export const paperPrescriptions: Service = ({ anyone, visitors, patients }, at) => {
  const address = `${at.INSTORE_ORDER_BASE_URL}/v1/`;

  visitors.post(at.INSTORE_ORDER_BASE_URL + at.UPLOAD_RX_PATIENT_DOCUMENT_API_V1, async call => {
    const {
      files,
      request = '{}',
      erxId,
    } = getBody<{ files?: unknown; request?: string; erxId?: string }>(call);
    if (!(files instanceof Blob)) throw refuse(400, { en: 'There is no file.', ar: 'لا يوجد ملف.' });
    const { type = '' } = JSON.parse(request).files?.[0] ?? {};
    const { id, kept } = await keepFile(call, files, type, erxId);
    return { erxId: id, files: [fileShown(call, kept)] };
  });
  patients.get(`${address}:erxId/details`, call => {
    const { files, isSent } = prescriptionCalled(call, call.pathParams.erxId);
    const state = isSent ? 'SUBMITTED' : 'DRAFT';
    const orderId = call.state.placedOrders.find(({ erxId }) => erxId === call.pathParams.erxId)?.id;
    return { erxId: call.pathParams.erxId, state, orderId, files: files.map(file => fileShown(call, file)) };
  });
  patients.post(`${address}:erxId/submit`, call => {
    const known = openPrescription(call, call.pathParams.erxId);
    if (!known.files.length) throw refuse(409, { en: 'There is no page yet.', ar: 'لا توجد صفحات بعد.' });
    const orderId = orderPrescription(call, call.pathParams.erxId!);
    known.isSent = true;
    return { orderId, erxId: call.pathParams.erxId };
  });
  visitors.delete(`${address}:erxId/:fileId`, call => {
    const known = openPrescription(call, call.pathParams.erxId);
    known.files = known.files.filter(({ fileId }) => fileId !== call.pathParams.fileId);
    return {};
  });

  // Open to everybody who knows the address, which can't be guessed.
  anyone.get(`${folder}:fileId`, ({ state, pathParams }) => {
    const all = Object.values(state.paperPrescriptions).flatMap(({ files }) => files);
    const file = all.find(({ fileId }) => fileId === pathParams.fileId);
    if (!file) throw unknown();
    return answerWithFile(file.data);
  });

  // Care at home takes a file in a record, and answers with one.
  const documents = at.BASE_URL + at.UPLOAD_RX_PATIENT_DOCUMENT_API;
  visitors.post(documents, async call => {
    const { content = [], type } = getBody<Partial<DocumentReference>>(call);
    const { data = '', title = '' } = content[0]?.attachment ?? {};
    const file = Object.assign(new Blob([Buffer.from(data, 'base64')]), { name: title });
    const { id, kept } = await keepFile(call, file, type?.coding?.[0]?.display ?? '');
    return {
      resourceType: 'DocumentReference',
      id,
      extension: [
        { url: 'file', valueAttachment: { url: fileShown(call, kept).uri } },
        { url: 'fileName', valueString: title },
      ],
    };
  });
  visitors.delete(`${documents}/:id`, call => {
    openPrescription(call, call.pathParams.id);
    delete call.state.paperPrescriptions[call.pathParams.id!];
    return {};
  });
  patients.post(at.BASE_URL + at.UPLOAD_RX_ALL_DOCUMENT_API, call => {
    for (const { resource } of getBody<Bundle<DocumentReference>>(call).entry ?? []) {
      openPrescription(call, resource?.id);
      const { reference } = resource?.subject ?? {};
      if (reference && !patientIdsOf(call.account).includes(reference)) throw notYours();
    }
    return call.body;
  });
  patients.post(at.BASE_URL + at.UPLOAD_RX_SUPPORT_TICKET_API, call => {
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
    const id = `${call.state.supportTickets.length + 1}`;
    call.state.supportTickets.push({
      id,
      userId,
      subject,
      description: eRxNo ?? additionalNotes,
    });
    return { ticketId: id };
  });
};
