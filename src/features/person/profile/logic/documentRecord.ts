import type { Attachment, Extension, Patient } from 'fhir/r4';
import { VISA_STATUS } from '@/base/constants/profiles';
import { dateFormatInParam } from '@/base/helpers/dates';
import { dayjs } from '@/base/helpers/datesLibrary';
import { getExtension, withExtension } from '@/base/helpers/fhir';
import { emiratesIdFormatter } from '../../data/identityNumbers';
import { keepUnchanged } from '../../shared/keepUnchanged';
import { isDocumentRequired, type DocumentForm, type DocumentPhoto } from './documentForm';
import { documentKinds, documentKindOf, RESIDENCE, type DocumentKind } from './documentKinds';

/** Reads a date without its time and time zone, so that it is the same day everywhere. */
export function parseDay(text = '') {
  const day = dayjs(text.slice(0, 10), ['YYYY-MM-DD', 'DD/MM/YYYY'], true);
  return day.isValid() ? day.toDate() : undefined;
}

function toDocumentPhoto(attachment?: Attachment): DocumentPhoto | undefined {
  const { url, data, contentType, title } = attachment ?? {};
  const uri = url ?? (data && `data:${contentType};base64,${data}`);
  return uri ? { uri, base64: data, mime: contentType, fileName: title, attachment } : undefined;
}

export const attachmentOf = ({ attachment, uri, base64, mime = 'image/jpeg', fileName }: DocumentPhoto) =>
  attachment ?? {
    ...(base64 ? { data: base64 } : { url: uri }),
    contentType: mime,
    title: fileName,
  };

/** Formats the number for the form. Some hospitals write Emirates IDs without dashes. */
function formatNumber(kind: DocumentKind, value = '') {
  // Without dashes, the number may also be sent as a number.
  const number = String(value);
  const withDashes = emiratesIdFormatter(number);
  return kind === 'emiratesId' && documentKinds[kind].isValid(withDashes) ? withDashes : number;
}

const sides = ['frontSide', 'backSide'] as const;
const visaStatusOf: Partial<Record<DocumentKind, string>> = {
  emiratesId: RESIDENCE,
  passport: VISA_STATUS.TOURIST,
};

/**
 * Reads a document from a patient's record, as fields of the form. Without `requestedKind` this is the document that
 * belongs to the visa status, or else the first one.
 */
export function getRecordedDocument(
  { extension }: Patient,
  requestedKind?: DocumentKind,
): Partial<DocumentForm> {
  const documents = getExtension(extension, 'documentList');
  const visaStatus = getExtension(extension, 'visaStatus');
  const candidates = [
    ...(visaStatus ? [documentKindOf(visaStatus)] : []),
    ...(Object.keys(documentKinds) as DocumentKind[]),
  ];
  const kind = requestedKind ?? candidates.find(name => getExtension(documents, name));
  const document = kind && getExtension(documents, kind);
  if (!document) return {};
  const { number, expiry, photos } = documentKinds[kind];
  const { value, period } = getExtension(document, 'id') ?? {};
  const knownNumber = formatNumber(kind, value);
  return {
    visaStatus: visaStatus && documentKindOf(visaStatus) === kind ? visaStatus : (visaStatusOf[kind] ?? kind),
    knownNumber,
    [number]: knownNumber,
    [expiry]: parseDay(period?.end),
    ...Object.fromEntries(
      photos.map((photo, index) => [photo, toDocumentPhoto(getExtension(document, sides[index]!))]),
    ),
  };
}

/** Writes the document of the form, if there is one, into the extensions of a patient's record. */
export function withDocument(extensions: Extension[] | undefined, form: DocumentForm) {
  if (!isDocumentRequired(form)) return extensions;
  const kind = documentKindOf(form.visaStatus);
  const { number, expiry, photos } = documentKinds[kind];
  const documents = getExtension(extensions, 'documentList');
  const recordedDocument = getExtension(documents, kind);
  const recordedId = getExtension(recordedDocument, 'id');
  const expiryDate = form[expiry];
  const id = {
    ...recordedId,
    // Android keyboards repeat letters that change while typing, so the capitals of a passport number are made here.
    value: keepUnchanged(recordedId?.value, form[number].toUpperCase(), value =>
      formatNumber(kind, value).toUpperCase(),
    ),
    // Another expiry date means a new document, so the start date on record no longer applies.
    period: keepUnchanged(recordedId?.period, expiryDate && { end: dateFormatInParam(expiryDate) }, period =>
      parseDay(period?.end),
    ),
  };
  const document = photos.reduce(
    (fields, photo, index) =>
      form[photo] ? withExtension(fields, sides[index]!, attachmentOf(form[photo])) : fields,
    withExtension(recordedDocument, 'id', id),
  );
  return withExtension(
    withExtension(extensions, 'visaStatus', form.visaStatus),
    'documentList',
    withExtension(documents, kind, document),
  );
}
