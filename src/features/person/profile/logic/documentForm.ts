import type { Attachment } from 'fhir/r4';
import { dayjs } from '@/base/helpers/datesLibrary';
import type { TextKey } from '@/base/texts/text';
import {
  documentKinds,
  kindIn,
  kindOf,
  RESIDENCE,
  type ExpiryField,
  type NumberField,
  type PhotoBox,
} from './documentKinds';

/** A photo of a document: just taken, or known to the server by its address. */
export interface DocumentPhoto {
  uri: string;
  base64?: string;
  fileName?: string;
  mime?: string;
  /** The photo as the hospital has it on record. */
  attachment?: Attachment;
}

/** The fields of the identity document. Each kind of document has its own, so they survive a change of the kind. */
export interface DocumentForm
  extends
    Record<NumberField, string>,
    Partial<Record<PhotoBox, DocumentPhoto>>,
    Partial<Record<ExpiryField, Date>> {
  /** In Saudi Arabia this is the type of ID. */
  visaStatus: string;
  dob?: Date;
  /** With a date of birth from a photo: the one that stood there before. */
  unread?: { dob?: Date };
  /** The document's number in the hospital's record. */
  knownNumber?: string;
  /** The visa status or type of ID for which no document is needed, as long as nothing differs from `recorded`. */
  sparedFor?: string;
  /** What the hospital's record says of the document. Without one, anything entered differs. */
  recorded?: Partial<DocumentForm>;
  /** The document on record has expired, and its owner has come to renew it. */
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
export type DocumentFaults = Partial<Record<DocumentField, TextKey>>;

export const hasPhoto = (form: DocumentForm) =>
  documentKinds[kindOf(form.visaStatus)].photos.some(photo => form[photo]);

/** Whether a document is asked for, and saved. */
export function isAsked(form: DocumentForm) {
  const { number, expiry, photos } = documentKinds[kindOf(form.visaStatus)];
  const { visaStatus, sparedFor, recorded = {} } = form;
  return (
    visaStatus !== sparedFor ||
    form[number] !== (recorded[number] ?? '') ||
    form[expiry]?.getTime() !== recorded[expiry]?.getTime() ||
    photos.some(photo => form[photo]?.uri !== recorded[photo]?.uri)
  );
}

/** No new photos are needed for the document on record, as long as it `isCurrent`. */
function photoFault(form: DocumentForm, isCurrent: boolean): TextKey | undefined {
  const { idImage, idImageBack, knownNumber } = form;
  const kind = kindOf(form.visaStatus);
  const isKnown = !!knownNumber && form[documentKinds[kind].number] === knownNumber;
  if (isCurrent && isKnown && !hasPhoto(form)) return undefined;
  if (kind !== 'emiratesId') {
    if (hasPhoto(form)) return undefined;
    return kind === 'passport' ? 'Validator.uploadIdImagePassport' : 'Validator.uploadIdImage';
  }
  if (idImage) return idImageBack ? undefined : 'Validator.uploadIdImageBack';
  return idImageBack ? 'Validator.uploadIdImageFront' : 'Validator.uploadIdImageFrontBack';
}

export const isOver = (date: Date) => dayjs(date).isBefore(dayjs(), 'day');

/** The errors of the fields. The expiry date is only asked for in the Emirates. */
export function documentFaults(form: DocumentForm, isSaudi: boolean): DocumentFaults {
  const { number, expiry, isValid } = documentKinds[kindOf(form.visaStatus)];
  const lastDay = form[expiry];
  const expiryFault = !lastDay
    ? 'Validator.validExpiryDate'
    : isOver(lastDay)
      ? 'Validator.documentExpired'
      : undefined;
  const faults: Partial<Record<DocumentField, TextKey>> = {
    ...(isAsked(form) && {
      // In Saudi Arabia the last day is known from the photo alone.
      photos: photoFault(form, isSaudi ? !form.isRenewed : !expiryFault),
      number: isValid(form[number]) ? undefined : 'Validator.validDocumentNumber',
      expiry: isSaudi ? undefined : expiryFault,
    }),
    dob: form.dob ? undefined : 'Validator.validDOB',
  };
  return Object.fromEntries(Object.entries(faults).filter(([, fault]) => fault));
}

/** Removes a photo. If it is the front, what was read from it is removed too: the former date of birth comes back. */
export function withoutPhoto(form: DocumentForm, photo: PhotoBox) {
  const rest = { ...form, [photo]: undefined };
  if (photo === 'idImageBack') return rest;
  const { number, expiry } = documentKinds[kindIn(photo)];
  const { dob } = form.unread ?? form;
  return { ...rest, [number]: '', [expiry]: undefined, dob, unread: undefined };
}
