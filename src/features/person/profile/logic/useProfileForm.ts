import type { Patient } from 'fhir/r4';
import { useState } from 'react';
import { supportedCountryCodes } from '@/base/constants/app';
import { CODE_MAPPING } from '@/base/constants/profiles';
import { getExtension } from '@/base/helpers/fhir';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { processValues } from '@/base/store/singletons/processValues';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { getLocalizedText, type TextKey } from '@/base/texts/text';
import { useMutation } from '@/server/network/useMutation';
import type { DocumentField, DocumentForm } from './documentForm';
import { documentKinds, type DocumentKind } from './documentKinds';
import { getEmailError } from './getEmailError';
import { getInitialDocument } from './getInitialDocument';
import { pendingChanges } from './pendingChanges';
import {
  getChangesAfterChoice,
  emailOf,
  getMatchingIdType,
  homeAddressOf,
  emptyChoice,
  getProfileErrors,
  profileFieldsOf,
  withProfile,
  type Choice,
  type SelectField,
  type ProfileErrors,
  type ProfileField,
} from './profileFields';
import { reportReadingFailure } from './readingAlerts';
import type { Refusal } from './refusals';
import { useIdentityDocument } from './useIdentityDocument';
import { useProfileLists } from './useProfileLists';

/** Fields that only the form of a family member has. */
export type MemberField = 'gender' | 'relationship';
export type FormField = MemberField | ProfileField | DocumentField;

/** The fields in the order on the screen. */
const fieldOrder: readonly FormField[] = [
  'gender',
  'relationship',
  'nationality',
  'photos',
  'number',
  'expiry',
  'dob',
  'firstName',
  'lastName',
  'email',
  'country',
  'state',
  'city',
  'area',
];

/** A value that the server has refused. The error shows until the value is changed. */
interface RefusedValue<Value> {
  value?: Value;
  reason: string;
}

interface Options {
  isEdit: boolean;
  /** Whether the form was opened to renew an expired document. */
  isRenewal?: boolean;
  /** The errors of the additional fields for a family member. */
  member?: {
    allErrors: Partial<Record<MemberField, string>>;
    showErrors: () => void;
    isChanged: boolean;
  };
  /** Saves the profile. Returns the refusal if the hospital has refused it. */
  save: (body: Patient) => Promise<Refusal | undefined>;
  onErrors?: (errors: ProfileErrors) => void;
}

/** While the hospital checks one of these changes, the photos are locked. */
const photoChanges: ReturnType<typeof pendingChanges> = ['updateDocuments', 'updateEid', 'updateEidExpiry'];

/**
 * Returns the document with which the form begins. A complete profile can be changed without touching the document,
 * even if the one on record is incomplete or has expired: people still move house before their new document arrives.
 */
function getInitialDocumentForm(
  patient: Patient,
  { isEdit, isRenewal }: Options,
  isSaudi: boolean,
): Partial<DocumentForm> {
  // The photo on record may already show the new document.
  const isUnderReview = pendingChanges(patient).some(change => photoChanges.includes(change));
  const initialDocument = getInitialDocument(patient, isSaudi, isRenewal && !isUnderReview);
  if (!isEdit || !getExtension(patient.extension, 'completeProfile')) return initialDocument;
  // In Saudi Arabia the nationality has to match the document on record.
  if (initialDocument.knownNumber && (isRenewal || isSaudi)) return initialDocument;
  return { ...initialDocument, exemptStatus: initialDocument.visaStatus, recordedDocument: initialDocument };
}

/** The state of the form for a profile. */
export function useProfileForm(patient: Patient, options: Options) {
  const { isEdit, member, save, onErrors } = options;
  const isSaudi = processValues.countryCode === supportedCountryCodes.SA;
  const pending = pendingChanges(patient);
  const [initialFields] = useState(() => profileFieldsOf(patient));
  const [currentFields, setCurrentFields] = useRestorableState('profile', initialFields);
  const [isChecked, setIsChecked] = useState(false);
  const [notice, setNotice] = useState<TextKey | undefined>(
    pending.length ? 'CompleteProfile.RequestUnderProcess' : undefined,
  );
  const [refusedEmail, setRefusedEmail] = useState<RefusedValue<string>>();
  const [refusedBirthDate, setRefusedBirthDate] = useState<RefusedValue<Date>>();

  /** The nationality with which the user has pressed a type of ID that doesn't match. */
  const [mismatchedNationality, setMismatchedNationality] = useState<Choice['value']>();

  const document = useIdentityDocument({
    start: getInitialDocumentForm(patient, options, isSaudi),
    isSaudi,
    isOwn: !member,
    readableKinds: Object.keys(documentKinds) as DocumentKind[],
    readsBirthDate: true,
    onRead({ kind, isRead, hasAllPhotos }) {
      if (!isRead) reportReadingFailure(kind);
      if (kind !== 'emiratesId' || hasAllPhotos) setNotice('CompleteProfile.genericMessageForDocUpload');
    },
  });
  const { lists, completedFields: fields, division, isCityElsewhere } = useProfileLists(currentFields);
  const change = (changed: Partial<typeof currentFields>) =>
    setCurrentFields(before => ({ ...before, ...changed }));
  if (isCityElsewhere) change({ city: emptyChoice, area: '' });
  const allErrors = getProfileErrors(fields, initialFields, {
    division,
    idType: isSaudi && document.isRequired ? document.form.visaStatus : '',
    isAccepted: getExtension(patient.extension, 'completeProfile'),
    isMember: !!member,
  });
  const hasError = (field: FormField) =>
    [allErrors, document.allErrors, member?.allErrors ?? {}].some(errors => field in errors);

  /** Sends the form. Returns the first field with an error, if there is one. */
  const submit = useMutation(async (): Promise<FormField | undefined> => {
    setIsChecked(true);
    document.showErrors();
    member?.showErrors();
    onErrors?.(allErrors);
    const firstError = fieldOrder.find(hasError);
    if (firstError) return firstError;

    const email = fields.email.trim();
    const reason = email === emailOf(patient) ? '' : await getEmailError(email);
    if (reason) setRefusedEmail({ value: fields.email, reason });
    if (reason !== '') return reason ? 'email' : undefined;

    // The list has the country in the user's language. The record keeps its own word for the country.
    const country = currentFields.country.label ? currentFields.country : fields.country;
    const refusal = await save(withProfile(patient, { ...fields, country }, document.form));
    if (refusal?.code !== CODE_MAPPING.MISSMATCH_FOUND_IN_DATE_OF_BIRTH) return undefined;
    setRefusedBirthDate({
      value: document.form.dob,
      reason: preventLineBreaks(refusal.message.split('/ ')[0]),
    });
    return 'dob';
  });

  const isEmailRefused = refusedEmail?.value === fields.email;
  const isLocked = (...changes: typeof pending) => changes.some(change => pending.includes(change));
  // The number on record can't be changed. If there is none, or if its photo was removed, the user can enter a number.
  const { knownNumber } = document.form;
  const isNumberOnRecord = isSaudi && isEdit && !!knownNumber;
  const isNumberFixed =
    isNumberOnRecord && document.form[documentKinds[document.kind].number] === knownNumber;
  const locks = {
    type: isNumberOnRecord || isLocked('updateVisa', 'updateEid'),
    number: isNumberFixed || isLocked('updateEid'),
    expiry: isLocked('updateEidExpiry'),
    photos: isLocked(...photoChanges),
    // The area can be changed together with the city.
    area: isLocked('updateArea') && fields.city.label === homeAddressOf(patient).city,
  };
  return {
    fields,
    lists,
    division,
    document,
    errors: {
      // A nationality that doesn't match the document is shown as an error immediately.
      ...(fields.nationality.value && { nationality: allErrors.nationality }),
      ...(isChecked && allErrors),
      ...(mismatchedNationality === fields.nationality.value && {
        nationality: getLocalizedText('Validator.selectCorrectNationality'),
      }),
      ...(isEmailRefused && { email: refusedEmail.reason }),
    } as typeof allErrors,
    birthDateError: refusedBirthDate?.value === document.form.dob ? refusedBirthDate?.reason : undefined,
    locks,
    change,
    choose(name: SelectField, choice: Choice) {
      // The same country in another language is no change.
      if (choice.value !== fields[name].value) change(getChangesAfterChoice(fields, name, choice));
      if (name !== 'nationality') return;
      setMismatchedNationality(undefined);
      const { visaStatus, exemptStatus } = document.form;
      const matchingType = getMatchingIdType(visaStatus, String(choice.value));
      if (matchingType !== visaStatus && !locks.type)
        document.change({
          visaStatus: matchingType,
          exemptStatus: exemptStatus === visaStatus ? matchingType : exemptStatus,
        });
    },
    handleTypePress: (isMatching: boolean) =>
      setMismatchedNationality(isMatching ? undefined : fields.nationality.value),
    isChanged: currentFields !== initialFields || document.isChanged || !!member?.isChanged,
    submit,
    notice,
    closeNotice: () => setNotice(undefined),
  };
}

export type ProfileFormState = ReturnType<typeof useProfileForm>;
