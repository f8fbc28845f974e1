/*
 * Lets patients upload, list, confirm, rename and delete the documents of an appointment, and add
 * reports of past visits to it. Documents live in state.documents under their id, while a file is
 * fetched by its separate key. An upload comes first and has no group. Confirming it later
 * attaches a group, and the newer list format shows only grouped documents. Handlers for
 * appointment documents pass through checkAppointment, directly or through getDocument, before
 * they read or change anything.
 */
import { randomUUID } from 'node:crypto';
import type { Bundle, DocumentReference } from 'fhir/r4';
import { getExtension } from '../../../src/base/helpers/fhir.ts';
import { patientIdsOf } from '../../accounts.ts';
import { getBooking } from '../../bookings/bookings.ts';
import { contentTypes, answerWithFile } from '../../fileTypes.ts';
import { deleteCareDocument, isCareDocument, saveCareDocument } from '../../homecare/documents.ts';
import { createPdf } from '../../pdf.ts';
import type { PatientDocument, VisitRecord } from '../../records.ts';
import { notYours, refuse } from '../../refusals.ts';
import { getBody, type Call, type PatientCall, type Service } from '../../routers.ts';
import { examinations } from '../../seed/visitRecords.ts';

const documentsPath = '/static/documents/';
const MAX_BYTES = 5_000_000;

const bundle = (resources: object[]) => ({
  resourceType: 'Bundle',
  entry: resources.map(resource => ({ resource })),
});

/** Returns the id of an appointment of this account, and refuses those of other accounts. */
const checkAppointment = (call: PatientCall, id = '') => getBooking({ ...call, pathParams: { id } }).id!;

/**
 * Does no check of its own, so the caller must pass an id that checkAppointment has returned.
 */
const getDocuments = ({ state }: PatientCall, appointmentId: string) =>
  Object.values(state.documents).filter(document => document.appointmentId === appointmentId);

/**
 * The stored document itself names the appointment to check, so the caller needs only the
 * document's id. The result is the object held in the state, not a copy: submit and the PUT
 * handler save their changes simply by assigning to it.
 */
function getDocument(call: PatientCall, id = '') {
  const document = call.state.documents[id];
  if (!document) throw refuse(404, { en: 'There is no such document.', ar: 'هذا المستند غير موجود.' });
  checkAppointment(call, document.appointmentId);
  return document;
}

export const getDocumentUrl = ({ url }: Call, { key }: { key: string }) => url.origin + documentsPath + key;

const toReference = (call: PatientCall, document: PatientDocument) => ({
  resourceType: 'DocumentReference',
  id: document.id,
  status: 'current',
  date: document.date,
  type: { coding: [{ display: document.type }] },
  content: [
    {
      attachment: { url: getDocumentUrl(call, document), title: document.title },
      extension: [{ url: 'fileType', valueString: document.kind }],
    },
  ],
});

/** Documents in the newer format: documents that were confirmed together become one record. */
function toGroups(call: PatientCall, documents: PatientDocument[]) {
  // Documents without a group are left out, because they are not confirmed yet. A Map keeps the
  // order of insertion, so groups appear in the order of their first document. For example, a
  // (group g1), b (no group) and c (group g1) give one record with a and c, and noOfDocs "2".
  const groups = new Map<string, PatientDocument[]>();
  for (const document of documents) {
    if (document.group) groups.set(document.group.id, [...(groups.get(document.group.id) ?? []), document]);
  }
  return [...groups.values()].map(members => {
    // A list in the map starts with one document, so the first member exists. It can speak for the
    // others because submit gives one shared object to all documents of a group.
    const { id, title, type, date } = members[0]!.group!;
    const groupDetails = { recordType: type, documentTitle: title, noOfDocs: `${members.length}` };
    return {
      resourceType: 'DocumentReference',
      id,
      date,
      content: members.map(member => ({
        attachment: { contentType: member.kind, url: getDocumentUrl(call, member) },
      })),
      extension: Object.entries(groupDetails).map(([url, display]) => ({ url, valueCoding: { display } })),
    };
  });
}

/**
 * Checks the appointment, then the file's presence and kind, then its size. The state changes only
 * after all three have passed, so a refused upload leaves nothing behind.
 */
function saveDocument(call: PatientCall) {
  const { now, state } = call;
  const body = getBody<DocumentReference>(call);
  const appointmentId = checkAppointment(call, getExtension(body.extension, 'appointmentId'));
  const { data = '', title = '' } = body.content?.[0]?.attachment ?? {};
  const kind = getExtension(body.extension, 'fileType') ?? '';
  if (!data || !contentTypes[kind])
    throw refuse(415, {
      en: 'This file can’t be read. Please choose another.',
      ar: 'تتعذّر قراءة هذا الملف. يرجى اختيار ملف آخر.',
    });
  // Measures the decoded file, not the base64 text, which is about a third longer: a file of
  // 5,000,000 bytes arrives as some 6.7 million characters and is still accepted.
  if (Buffer.byteLength(data, 'base64') > MAX_BYTES)
    throw refuse(413, { en: 'Files can be up to 5 MB.', ar: 'الحد الأقصى لحجم الملف 5 ميغابايت.' });
  const id = randomUUID();
  const date = new Date(now).toISOString();
  const type = body.type?.coding?.[0]?.display ?? '';
  // The id addresses the document in later requests, and the key appears only in the file's URL.
  // Both are random and independent of each other.
  state.documents[id] = { id, appointmentId, key: randomUUID(), kind, title, type, date, data };
  return toReference(call, state.documents[id]);
}

/** Confirms uploaded documents for the doctor: as one group, or in the older format each with its own name. */
function submit(call: PatientCall) {
  const { identifier, entry = [] } = getBody<Bundle<DocumentReference>>(call);
  const isGroup = identifier?.value === 'PatientV2';
  const date = new Date(call.now).toISOString();
  const getField = (name: string) =>
    identifier?.extension?.find(({ url }) => url === name)?.valueString ?? '';
  // One object for the whole submission. Its single id is what later makes toGroups put these
  // documents into one record.
  const shared = {
    id: randomUUID(),
    title: getField('documentTitle'),
    type: getField('documentType'),
    // Prescriptions have their own date.
    date: getField('dateOfPrescription') || date,
  };
  // Looks up all documents before the loop below changes the first one. If one id is unknown or
  // belongs to another account, getDocument throws and no document is left half confirmed.
  const confirmedDocuments = entry.map(({ resource }) => ({
    resource,
    document: getDocument(call, resource?.id),
  }));
  for (const { resource, document } of confirmedDocuments) {
    document.title = resource?.content?.[0]?.attachment.title ?? document.title;
    document.type = resource?.type?.coding?.[0]?.display ?? shared.type;
    // In the older format each document gets a group id of its own, so toGroups would show it as a
    // record with one file.
    document.group = isGroup
      ? shared
      : { id: randomUUID(), title: document.title, type: document.type, date };
  }
  return {};
}

/**
 * Results are listed in a fixed order, and the first `ready` of them are available. With three
 * results and ready = 2, the third line reads "to follow". The date is the first ten characters of
 * the start time.
 */
function createReport({ service, doctor, start, ready }: VisitRecord) {
  const results = examinations[service]!.results.map(
    ({ en, value }, index) => `${en}: ${index < ready ? value : 'to follow'}`,
  );
  return createPdf([service, doctor, start.slice(0, 10), '', ...results]);
}

/** Adds reports of past visits to an appointment. */
function attachReports(call: PatientCall) {
  const { query, state, account, now } = call;
  const appointmentId = checkAppointment(call, query.appointmentId);
  const recordIds = (query.userRecordIds ?? '').split(',');
  // Ids that match no record are ignored without an error.
  const records = state.visitRecords.filter(({ id }) => recordIds.includes(id));
  // One record of a patient outside this account refuses the whole request, and this happens
  // before the loop below changes anything.
  if (records.some(({ patientId }) => !patientIdsOf(account).includes(patientId))) throw notYours();
  // Skips records that are already attached, so repeating the request adds no second report.
  for (const record of records.filter(({ appointmentIds }) => !appointmentIds.includes(appointmentId))) {
    record.appointmentIds.push(appointmentId);
    const id = randomUUID();
    const details = {
      title: call.translate(examinations[record.service]!.name),
      type: 'Medical record',
      date: new Date(now).toISOString(),
    };
    // Stored as base64 like an upload, so both kinds are served in the same way. The stored report
    // keeps the results as they are now, even if more become ready later.
    const data = Buffer.from(createReport(record)).toString('base64');
    // Each report gets its own group at once, so it appears in the newer format without a call to
    // submit.
    const group = { id: randomUUID(), ...details };
    state.documents[id] = { id, appointmentId, key: randomUUID(), kind: 'pdf', data, ...details, group };
  }
  return {};
}

/** Documents that patients show their doctors before an appointment. */
export const documents: Service = ({ anyone, patients }, endpoints) => {
  const documentsUrl = endpoints.BASE_URL + endpoints.GET_DOCUMENTS;

  patients.get(documentsUrl, call => {
    const { _query, appointmentId, userType } = call.query;
    // The same GET address also attaches reports. This case must come first, because it reads
    // other query fields and changes the state instead of listing.
    if (_query === 'proceedToUploadedDocs') return attachReports(call);
    const appointmentDocuments = getDocuments(call, checkAppointment(call, appointmentId));
    return bundle(
      userType === 'patientV2'
        ? toGroups(call, appointmentDocuments)
        : appointmentDocuments.map(document => toReference(call, document)),
    );
  });
  // Documents for a visit at home belong to a home care booking.
  patients.post(documentsUrl, call => (isCareDocument(call) ? saveCareDocument(call) : saveDocument(call)));
  patients.put(`${documentsUrl}/:id`, call => {
    const document = getDocument(call, call.pathParams.id);
    const { content, type } = getBody<DocumentReference>(call);
    document.title = content?.[0]?.attachment?.title ?? document.title;
    document.type = type?.coding?.[0]?.display ?? document.type;
    return toReference(call, document);
  });
  patients.delete(`${documentsUrl}/:id`, call => {
    // The appointment id "NA" marks a document of a home care booking. For others, getDocument
    // runs before the deletion, so an unknown id or another account's document ends in a refusal.
    if (call.query.appointmentId === 'NA') deleteCareDocument(call);
    else delete call.state.documents[getDocument(call, call.pathParams.id).id];
    return new Response(null, { status: 204 });
  });
  patients.post(endpoints.BASE_URL + endpoints.SUBMIT_DOCUMENTS, submit);

  // A key can belong to a visit record or to a document. A document is sent as stored, whereas the
  // report of a record is created anew for each request and so shows the results that are ready by
  // then.
  anyone.get(`${documentsPath}:key`, ({ state, pathParams }) => {
    const record = state.visitRecords.find(({ key }) => key === pathParams.key);
    const document = Object.values(state.documents).find(({ key }) => key === pathParams.key);
    if (!record && !document)
      throw refuse(404, { en: 'There is no such document.', ar: 'هذا المستند غير موجود.' });
    if (document) return answerWithFile(document.data, contentTypes[document.kind]);
    return new Response(createReport(record!), { headers: { 'content-type': contentTypes.pdf! } });
  });
};
