/*
 * Documents that patients upload for visits at home are checked, stored in the gateway's state and
 * deleted again. isCareDocument tells such uploads from other document references by an extension,
 * and saveCareDocument answers with the URL under which the file is addressed.
 */
import { randomUUID } from 'node:crypto';
import type { DocumentReference } from 'fhir/r4';
import { getExtension } from '../../src/base/helpers/fhir.ts';
import { patientIdsOf } from '../accounts.ts';
import { contentTypes } from '../fileTypes.ts';
import { refuse } from '../refusals.ts';
import { getBody, type PatientCall } from '../routers.ts';
import { notYourBooking } from './refusals.ts';
import { isHeld } from './slots.ts';

/** The path of the documents for visits at home. */
export const careDocumentsPath = '/static/care-documents/';

export const isCareDocument = (call: PatientCall) =>
  !!getBody<DocumentReference>(call).extension?.some(({ url }) => url === 'homecareUploadType');

export function saveCareDocument(call: PatientCall) {
  const { state, account, now, url } = call;
  const body = getBody<DocumentReference>(call);
  const patientsOfHeldBookings = Object.values(state.careBookings)
    .filter(booking => booking.accountId === account.id && isHeld(booking, now))
    .map(({ patientId }) => patientId);
  // While the account holds times for a booking, the document must be for a patient of such a
  // booking. Otherwise any patient of the account will do.
  const allowedPatients = patientsOfHeldBookings.length ? patientsOfHeldBookings : patientIdsOf(account);
  if (!allowedPatients.includes(body.subject?.reference ?? '')) throw notYourBooking();
  // Only the first attachment is read; a request without one ends in the refusal below.
  const { data = '', title = '' } = body.content?.[0]?.attachment ?? {};
  const kind = getExtension(body.extension, 'fileType') ?? '';
  if (!data || !contentTypes[kind])
    throw refuse(415, {
      en: 'This file can’t be read. Please choose another.',
      ar: 'تتعذّر قراءة هذا الملف. يرجى اختيار ملف آخر.',
    });
  // The id is for deleting the document, and the key is for its URL, so neither reveals the other.
  const [id, key] = [randomUUID(), randomUUID()];
  state.careDocuments[id] = { id, accountId: account.id, key, kind, title, data };
  const valueAttachment = { url: url.origin + careDocumentsPath + key, contentType: kind, title };
  return { resourceType: 'DocumentReference', id, extension: [{ url: 'documentUrl', valueAttachment }] };
}

export function deleteCareDocument({ state, account, pathParams }: PatientCall) {
  const document = state.careDocuments[pathParams.id ?? ''];
  // A missing document and one of another account get the same answer.
  if (document?.accountId !== account.id)
    throw refuse(404, { en: 'There is no such document.', ar: 'هذا المستند غير موجود.' });
  delete state.careDocuments[document.id];
}
