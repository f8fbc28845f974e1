import type { Attachment, Extension, Patient } from 'fhir/r4';
import { dateFormatInParam } from '@/base/helpers/dates';
import { dayjs } from '@/base/helpers/datesLibrary';
import { getExtension, withExtension } from '@/base/helpers/fhir';
import { VISA_STATUS } from '@/base/constants/profiles';
import type { DocumentForm, DocumentPhoto } from './documentForm';
import { documentKinds, kindOf, RESIDENCE, type DocumentKind } from './documentKinds';

/** A day is the same day wherever it is read, so its time and zone don't count. */
export function dayOf(text = '') {
  const day = dayjs(text.slice(0, 10), ['YYYY-MM-DD', 'DD/MM/YYYY'], true);
  return day.isValid() ? day.toDate() : undefined;
}

function photoIn(attachment?: Attachment): DocumentPhoto | undefined {
  const { url, data, contentType, title } = attachment ?? {};
  const uri = url ?? (data && `data:${contentType};base64,${data}`);
  return uri ? { uri, base64: data, mime: contentType, fileName: title } : undefined;
}

export const attachmentOf = ({ uri, base64, mime = 'image/jpeg', fileName }: DocumentPhoto): Attachment => ({
  ...(base64 ? { data: base64 } : { url: uri }),
  contentType: mime,
  title: fileName,
});

const sides = ['frontSide', 'backSide'] as const;
const visaStatusOf: Partial<Record<DocumentKind, string>> = {
  emiratesId: RESIDENCE,
  passport: VISA_STATUS.TOURIST,
};

/**
 * The document in a patient's record, as a form takes it: the one of this kind, or else the one that counts. That is the
 * one of the visa status, and without it the first there is.
 */
export function documentFrom({ extension }: Patient, wanted?: DocumentKind): Partial<DocumentForm> {
  const documents = getExtension(extension, 'documentList');
  const visaStatus = getExtension(extension, 'visaStatus');
  const counting = [
    ...(visaStatus ? [kindOf(visaStatus)] : []),
    ...(Object.keys(documentKinds) as DocumentKind[]),
  ];
  const kind = wanted ?? counting.find(name => getExtension(documents, name));
  const document = kind && getExtension(documents, kind);
  if (!document) return {};
  const { number, expiry, photos } = documentKinds[kind];
  const { value = '', period } = getExtension(document, 'id') ?? {};
  return {
    visaStatus: visaStatus && kindOf(visaStatus) === kind ? visaStatus : (visaStatusOf[kind] ?? kind),
    knownNumber: value,
    [number]: value,
    [expiry]: dayOf(period?.end),
    ...Object.fromEntries(
      photos.map((photo, index) => [photo, photoIn(getExtension(document, sides[index]!))]),
    ),
  };
}

/** The extensions of a patient's record with what the form says of the document. */
export function withDocument(extensions: Extension[] | undefined, form: DocumentForm) {
  const kind = kindOf(form.visaStatus);
  const { number, expiry, photos } = documentKinds[kind];
  const documents = getExtension(extensions, 'documentList');
  const lastDay = form[expiry];
  const id = { value: form[number], ...(lastDay && { period: { end: dateFormatInParam(lastDay) } }) };
  const document = photos.reduce(
    (fields, photo, index) =>
      form[photo] ? withExtension(fields, sides[index]!, attachmentOf(form[photo])) : fields,
    withExtension(getExtension(documents, kind), 'id', id),
  );
  return withExtension(
    withExtension(extensions, 'visaStatus', form.visaStatus),
    'documentList',
    withExtension(documents, kind, document),
  );
}
