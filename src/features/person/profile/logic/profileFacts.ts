import type { Patient } from 'fhir/r4';
import { DATE_FORMATTER } from '@/base/constants/app';
import { formatDate } from '@/base/helpers/datesLibrary';
import { getExtension } from '@/base/helpers/fhir';
import { isRTL } from '@/base/texts/language';
import { getLocalizedText, type TextKey } from '@/base/texts/text';
import { documentKinds, type DocumentKind } from './documentKinds';
import { pendingChanges } from './pendingChanges';
import { homeAddressOf } from './profileFields';

export interface Fact {
  label: TextKey;
  value: string;
  /** A change of this value is under review. */
  isPending: boolean;
}

const genders: Partial<Record<string, TextKey>> = { male: 'LoginFlow.male', female: 'LoginFlow.female' };

const formatDay = (date?: string) => (date ? formatDate(date, DATE_FORMATTER.ddmmmmyyyy) : '');

/** The lines of a profile, without those in its header. A missing value has no line. */
export function profileFacts(patient: Patient, nationality = ''): Fact[] {
  const pending = pendingChanges(patient);
  const createFact = (label: TextKey, value: string | undefined, ...changes: typeof pending): Fact => ({
    label,
    value: value ?? '',
    isPending: changes.some(change => pending.includes(change)),
  });
  const documents = getExtension(patient.extension, 'documentList');
  const factsOfDocument = (kind: DocumentKind) => {
    const { value, period } = getExtension(getExtension(documents, kind), 'id') ?? {};
    return [
      createFact(documentKinds[kind].label, value, 'updateEid', 'updateDocuments'),
      createFact('CompleteProfile.ExpiryDate', formatDay(period?.end), 'updateEidExpiry'),
    ];
  };
  const { area, city, country } = homeAddressOf(patient);
  const gender = genders[patient.gender ?? ''];
  return [
    createFact('CompleteProfile.DOB', formatDay(patient.birthDate), 'updateDateOfBirth'),
    createFact('LoginFlow.gender', gender && getLocalizedText(gender)),
    createFact('CompleteProfile.Nationality', nationality, 'updateNationality'),
    ...(Object.keys(documentKinds) as DocumentKind[]).flatMap(factsOfDocument),
    createFact(
      'ProfileDetails.address',
      [area, city, country].filter(Boolean).join(isRTL() ? '، ' : ', '),
      'updateCity',
      'updateArea',
    ),
  ].filter(({ value }) => value);
}
