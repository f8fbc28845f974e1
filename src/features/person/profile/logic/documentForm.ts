import type { Attachment } from 'fhir/r4';
import { dayjs } from '@/base/helpers/datesLibrary';
import type { TextKey } from '@/base/texts/text';
import {
  documentKinds,
  documentKindOfPhoto,
  documentKindOf,
  RESIDENCE,
  type ExpiryField,
  type NumberField,
  type PhotoField,
} from './documentKinds';

/** A photo of a document: either a new one, or one on the server. */
export interface DocumentPhoto {
  uri: string;
  base64?: string;
  fileName?: string;
  mime?: string;
  /** The photo as the hospital has it on record. */
  attachment?: Attachment;
}

/**
 * The fields of the identity document. Each kind of document has its own fields, so no input is lost when the user
 * changes the kind.
 */
export interface DocumentForm
  extends
    Record<NumberField, string>,
    Partial<Record<PhotoField, DocumentPhoto>>,
    Partial<Record<ExpiryField, Date>> {
  /** In Saudi Arabia this is the type of ID. */
  visaStatus: string;
  dob?: Date;
  /** Set if the date of birth was read from a photo: the date that the form contained before. */
  beforePhoto?: { dob?: Date };
  /** The document's number in the hospital's record. */
  knownNumber?: string;
  /** The visa status or type of ID for which no document is required, as long as the form equals `recordedDocument`. */
  exemptStatus?: string;
  /** The document in the hospital's record, set together with `exemptStatus`. */
  recordedDocument?: Partial<DocumentForm>;
  /** The document on record has expired, and the user is about to renew it. */
  isRenewed?: boolean;
}

export const emptyDocument: DocumentForm = {
  visaStatus: RESIDENCE,
  emirateId: '',
  passportno: '',
  nationalId: '',
  iqamaId: '',
};

export type DocumentField = 'photos' | 'number' | 'expiry' | 'dob';
export type DocumentErrors = Partial<Record<DocumentField, TextKey>>;

export const hasPhoto = (form: DocumentForm) =>
  documentKinds[documentKindOf(form.visaStatus)].photos.some(photo => form[photo]);

/** Whether the form requires a document, and saves it. */
export function isDocumentRequired(form: DocumentForm) {
  const { number, expiry, photos } = documentKinds[documentKindOf(form.visaStatus)];
  const { visaStatus, exemptStatus, recordedDocument = {} } = form;
  return (
    visaStatus !== exemptStatus ||
    form[number] !== (recordedDocument[number] ?? '') ||
    form[expiry]?.getTime() !== recordedDocument[expiry]?.getTime() ||
    photos.some(photo => form[photo]?.uri !== recordedDocument[photo]?.uri)
  );
}

/** The document on record needs no new photos as long as it `isCurrent`. */
function getPhotoError(form: DocumentForm, isCurrent: boolean): TextKey | undefined {
  const { idImage, idImageBack, knownNumber } = form;
  const kind = documentKindOf(form.visaStatus);
  const isOnRecord = !!knownNumber && form[documentKinds[kind].number] === knownNumber;
  if (isCurrent && isOnRecord && !hasPhoto(form)) return undefined;
  if (kind !== 'emiratesId') {
    if (hasPhoto(form)) return undefined;
    return kind === 'passport' ? 'Validator.uploadIdImagePassport' : 'Validator.uploadIdImage';
  }
  if (idImage) return idImageBack ? undefined : 'Validator.uploadIdImageBack';
  return idImageBack ? 'Validator.uploadIdImageFront' : 'Validator.uploadIdImageFrontBack';
}

export const isPastDay = (date: Date) => dayjs(date).isBefore(dayjs(), 'day');

/** The errors of the fields. Only the Emirates require an expiry date. */
export function getDocumentErrors(form: DocumentForm, isSaudi: boolean): DocumentErrors {
  const { number, expiry, isValid } = documentKinds[documentKindOf(form.visaStatus)];
  const expiryDate = form[expiry];
  const expiryError = !expiryDate
    ? 'Validator.validExpiryDate'
    : isPastDay(expiryDate)
      ? 'Validator.documentExpired'
      : undefined;
  const errors: Partial<Record<DocumentField, TextKey>> = {
    ...(isDocumentRequired(form) && {
      // In Saudi Arabia the form has no expiry date, so a renewed document always needs a new photo.
      photos: getPhotoError(form, isSaudi ? !form.isRenewed : !expiryError),
      number: isValid(form[number]) ? undefined : 'Validator.validDocumentNumber',
      expiry: isSaudi ? undefined : expiryError,
    }),
    dob: form.dob ? undefined : 'Validator.validDOB',
  };
  return Object.fromEntries(Object.entries(errors).filter(([, error]) => error));
}

/**
 * Removes a photo. With the front of a document, the values that were read from it are removed, too, and the earlier
 * date of birth is restored.
 */
export function withoutPhoto(form: DocumentForm, photo: PhotoField) {
  const rest = { ...form, [photo]: undefined };
  if (photo === 'idImageBack') return rest;
  const { number, expiry } = documentKinds[documentKindOfPhoto(photo)];
  const { dob } = form.beforePhoto ?? form;
  return { ...rest, [number]: '', [expiry]: undefined, dob, beforePhoto: undefined };
}
