import { VISA_STATUS } from '@/base/constants/profiles';
import type { TextKey } from '@/base/texts/text';
import { isEmiratesIdValid } from '../../data/identityNumbers';

/** The types of ID in Saudi Arabia, by the key that is stored. */
export const ID_TYPE = { CITIZEN: 'nationalId', RESIDENCE: 'iqamaId', PASSPORT: 'passport' } as const;

/** The visa status of residents. In the Emirates the visa status decides which document is asked for. */
export const RESIDENCE = 'Residence';

interface Kind {
  /** The fields of the form with the photos, in the order in which they are shown. */
  photos: readonly string[];
  number: string;
  expiry: string;
  label: TextKey;
  isValid: (number: string) => boolean;
}

/** The kinds of documents, by their names in a patient's record. No two of them share a field of the form. */
export const documentKinds = {
  emiratesId: {
    photos: ['idImage', 'idImageBack'],
    number: 'emirateId',
    expiry: 'expiryDate',
    label: 'CompleteProfile.EmiratesID',
    isValid: isEmiratesIdValid,
  },
  passport: {
    photos: ['passportImage'],
    number: 'passportno',
    expiry: 'passportExpiryDate',
    label: 'CompleteProfile.PassportNumber',
    // Passports of all countries are accepted.
    isValid: number => /^[A-Za-z\d]{3,9}$/.test(number),
  },
  nationalId: {
    photos: ['nationalIdImage'],
    number: 'nationalId',
    expiry: 'nationalIdExpiryDate',
    label: 'CompleteProfile.NationalID',
    isValid: number => /^1\d{9}$/.test(number),
  },
  iqamaId: {
    photos: ['iqamaImage'],
    number: 'iqamaId',
    expiry: 'iqamaExpiryDate',
    label: 'CompleteProfile.IqamaNumber',
    isValid: number => /^2\d{9}$/.test(number),
  },
} as const satisfies Record<string, Kind>;

export type DocumentKind = keyof typeof documentKinds;
type Documents = (typeof documentKinds)[DocumentKind];
export type PhotoField = Documents['photos'][number];
export type NumberField = Documents['number'];
export type ExpiryField = Documents['expiry'];

const kinds = Object.entries(documentKinds) as [DocumentKind, { photos: readonly PhotoField[] }][];
export const photoFields = kinds.flatMap(([, { photos }]) => photos);

/** The kind of document to which this photo belongs. */
export const documentKindOfPhoto = (field: PhotoField) =>
  kinds.find(([, { photos }]) => photos.includes(field))![0];

/** The kind of document that belongs to a visa status, or to a Saudi type of ID. */
export function documentKindOf(visaStatus: string): DocumentKind {
  if (visaStatus === RESIDENCE) return 'emiratesId';
  return visaStatus === ID_TYPE.CITIZEN || visaStatus === ID_TYPE.RESIDENCE ? visaStatus : 'passport';
}

export const visaStatuses = [
  { key: RESIDENCE, label: 'CompleteProfile.resident' },
  { key: VISA_STATUS.TOURIST, label: 'CompleteProfile.tourist' },
] as const satisfies { key: string; label: TextKey }[];

export const idTypes = [
  { key: ID_TYPE.CITIZEN, label: 'CompleteProfile.citizenId' },
  { key: ID_TYPE.RESIDENCE, label: 'CompleteProfile.residentId' },
  { key: ID_TYPE.PASSPORT, label: 'CompleteProfile.passport' },
] as const satisfies { key: string; label: TextKey }[];
