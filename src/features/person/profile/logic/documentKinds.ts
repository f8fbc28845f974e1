import { VISA_STATUS } from '@/base/constants/profiles';
import { isEmiratesIdValid } from '../../data/identityNumbers';
import type { TextKey } from '@/base/texts/text';

/** The types of ID in Saudi Arabia, by the key that is stored. */
export const ID_TYPE = { CITIZEN: 'nationalId', RESIDENCE: 'iqamaId', PASSPORT: 'passport' } as const;

/** The visa status of residents. In the Emirates the visa status decides which document is asked for. */
export const RESIDENCE = 'Residence';

interface Kind {
  /** Where the form keeps the photos, in the order of their boxes. */
  photos: readonly string[];
  number: string;
  expiry: string;
  label: TextKey;
  isValid: (number: string) => boolean;
}

/** The documents, by their names in a patient's record. None shares a field of the form with another. */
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
    // Any country may have issued it.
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
export type PhotoBox = Documents['photos'][number];
export type NumberField = Documents['number'];
export type ExpiryField = Documents['expiry'];

const kinds = Object.entries(documentKinds) as [DocumentKind, { photos: readonly PhotoBox[] }][];
export const photoBoxes = kinds.flatMap(([, { photos }]) => photos);

/** The document whose photo belongs into this box. */
export const kindIn = (box: PhotoBox) => kinds.find(([, { photos }]) => photos.includes(box))![0];

/** The document that goes with a visa status, or with a Saudi type of ID. */
export function kindOf(visaStatus: string): DocumentKind {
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
