import type { Attachment, Extension, Patient } from 'fhir/r4';
import { dateFormatInParam } from '@/base/helpers/dates';
import { dayjs } from '@/base/helpers/datesLibrary';
import { getExtension, withExtension } from '@/base/helpers/fhir';
import { VISA_STATUS } from '@/base/constants/profiles';
import { emiratesIdFormatter } from '../../data/identityNumbers';
import { keepUnchanged } from '../../shared/keepUnchanged';
import { isAsked, type DocumentForm, type DocumentPhoto } from './documentForm';
import { documentKinds, kindOf, RESIDENCE, type DocumentKind } from './documentKinds';

/** Reads a date without its time and time zone, so that it is the same day everywhere. */
export function dayOf(text = '') {
  const day = dayjs(text.slice(0, 10), ['YYYY-MM-DD', 'DD/MM/YYYY'], true);
  return day.isValid() ? day.toDate() : undefined;
}

function photoIn(attachment?: Attachment): DocumentPhoto | undefined {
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

/** The number as the form shows it. Some hospitals write Emirates IDs without dashes. */
function shownNumber(kind: DocumentKind, number = '') {
  const withDashes = emiratesIdFormatter(number);
  return kind === 'emiratesId' && documentKinds[kind].isValid(withDashes) ? withDashes : number;
}

const sides = ['frontSide', 'backSide'] as const;
const visaStatusOf: Partial<Record<DocumentKind, string>> = {
  emiratesId: RESIDENCE,
  passport: VISA_STATUS.TOURIST,
};

/**
 * Reads the document of the `wanted` kind from a patient's record. Without a kind it is the one that belongs to the
 * visa status, else the first.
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
  const { value, period } = getExtension(document, 'id') ?? {};
  const knownNumber = shownNumber(kind, value);
  return {
    visaStatus: visaStatus && kindOf(visaStatus) === kind ? visaStatus : (visaStatusOf[kind] ?? kind),
    knownNumber,
    [number]: knownNumber,
    [expiry]: dayOf(period?.end),
    ...Object.fromEntries(
      photos.map((photo, index) => [photo, photoIn(getExtension(document, sides[index]!))]),
    ),
  };
}

/** Writes the document of the form, if there is one, into the extensions of a patient's record. */
export function withDocument(extensions: Extension[] | undefined, form: DocumentForm) {
  if (!isAsked(form)) return extensions;
  const kind = kindOf(form.visaStatus);
  const { number, expiry, photos } = documentKinds[kind];
  const documents = getExtension(extensions, 'documentList');
  const recorded = getExtension(documents, kind);
  const recordedId = getExtension(recorded, 'id');
  const lastDay = form[expiry];
  const id = {
    ...recordedId,
    value: keepUnchanged(recordedId?.value, form[number], value => shownNumber(kind, value)),
    // Another last day is that of a new document, which has another first day, too.
    period: keepUnchanged(recordedId?.period, lastDay && { end: dateFormatInParam(lastDay) }, period =>
      dayOf(period?.end),
    ),
  };
  const document = photos.reduce(
    (fields, photo, index) =>
      form[photo] ? withExtension(fields, sides[index]!, attachmentOf(form[photo])) : fields,
    withExtension(recorded, 'id', id),
  );
  return withExtension(
    withExtension(extensions, 'visaStatus', form.visaStatus),
    'documentList',
    withExtension(documents, kind, document),
  );
}
