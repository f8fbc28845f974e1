import { VISA_STATUS } from '@/base/constants/profiles';
import { isEmiratesIdValid } from '../../data/identityNumbers';
import type { TextKey } from '@/base/texts/text';

/** The types of ID in Saudi Arabia, by the key that is stored. */
export const ID_TYPE = { CITIZEN: 'nationalId', RESIDENCE: 'iqamaId', PASSPORT: 'passport' } as const;

/** The visa status of residents. In the Emirates the visa status decides which document is asked for. */
export const RESIDENCE = 'Residence';

type NumberField = 'emirateId' | 'passportno' | 'nationalId' | 'iqamaId';

interface Kind {
  /** Where the form keeps the photos, in the order of their boxes. */
  photos: readonly ('idImage' | 'idImageBack' | 'passportImage')[];
  number: NumberField;
  expiry: 'expiryDate' | 'passportExpiryDate';
  label: TextKey;
  isValid: (number: string) => boolean;
}

const passport: Kind = {
  photos: ['passportImage'],
  number: 'passportno',
  expiry: 'passportExpiryDate',
  label: 'CompleteProfile.PassportNumber',
  // Any country may have issued it.
  isValid: number => /^[A-Za-z\d]{3,9}$/.test(number),
};

/** The documents, by their names in a patient's record. */
export const documentKinds = {
  emiratesId: {
    photos: ['idImage', 'idImageBack'],
    number: 'emirateId',
    expiry: 'expiryDate',
    label: 'CompleteProfile.EmiratesID',
    isValid: isEmiratesIdValid,
  },
  passport,
  nationalId: {
    ...passport,
    number: 'nationalId',
    label: 'CompleteProfile.NationalID',
    isValid: number => /^1\d{9}$/.test(number),
  },
  iqamaId: {
    ...passport,
    number: 'iqamaId',
    label: 'CompleteProfile.IqamaNumber',
    isValid: number => /^2\d{9}$/.test(number),
  },
} as const satisfies Record<string, Kind>;

export type DocumentKind = keyof typeof documentKinds;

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
