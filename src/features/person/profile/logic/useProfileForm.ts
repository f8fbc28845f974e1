import type { Patient } from 'fhir/r4';
import { useState } from 'react';
import { supportedCountryCodes } from '@/base/constants/app';
import { CODE_MAPPING } from '@/base/constants/profiles';
import { getExtension } from '@/base/helpers/fhir';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { processValues } from '@/base/store/singletons/processValues';
import { getLocalizedText, type TextKey } from '@/base/texts/text';
import { useMutation } from '@/server/network/useMutation';
import { isOver, type DocumentField, type DocumentForm } from './documentForm';
import { documentKinds, kindOf, type DocumentKind } from './documentKinds';
import { emailFault } from './emailFault';
import { likelyDocument } from './likelyDocument';
import { pendingChanges } from './pendingChanges';
import {
  changesBy,
  emailOf,
  fittingType,
  homeOf,
  nothingChosen,
  profileFaults,
  profileFieldsOf,
  withProfile,
  type Choice,
  type ChosenField,
  type ProfileFaults,
  type ProfileField,
} from './profileFields';
import { reportUnread } from './readingAlerts';
import type { Refusal } from './refusals';
import { useIdentityDocument } from './useIdentityDocument';
import { useProfileLists } from './useProfileLists';

/** Fields that only the form of a family member has. */
export type MemberField = 'gender' | 'relationship';
export type FormField = MemberField | ProfileField | DocumentField;

/** The fields in the order on the screen. */
const order: readonly FormField[] = [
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
interface Refused<Value> {
  value?: Value;
  reason: string;
}

interface Options {
  isEdit: boolean;
  /** The form was opened to renew a document that has expired. */
  isRenewal?: boolean;
  /** The errors of the additional fields for a family member. Members have no e-mail address of their own. */
  member?: {
    faults: Partial<Record<MemberField, string>>;
    showFaults: () => void;
    isChanged: boolean;
  };
  /** Saves the profile. Returns the refusal if the hospital has refused it. */
  save: (body: Patient) => Promise<Refusal | undefined>;
  onFaults?: (faults: ProfileFaults) => void;
}

/** While the hospital checks one of these, the photos can't be changed. */
const photoChanges: ReturnType<typeof pendingChanges> = ['updateDocuments', 'updateEid', 'updateEidExpiry'];

/**
 * The document that the form begins with. A complete profile can be changed without one if the hospital has none, or if
 * the one on record has expired: until a new one is there, its owner still moves house.
 */
function firstDocument(
  patient: Patient,
  { isEdit, isRenewal }: Options,
  isSaudi: boolean,
): Partial<DocumentForm> {
  // The photo on record may be the new one already.
  const isUnderReview = pendingChanges(patient).some(change => photoChanges.includes(change));
  const likely = likelyDocument(patient, isSaudi, isRenewal && !isUnderReview);
  if (!isEdit || !getExtension(patient.extension, 'completeProfile')) return likely;
  const spared = { ...likely, sparedFor: likely.visaStatus };
  if (!likely.knownNumber) return spared;
  if (isRenewal) return likely;
  const lastDay = likely[documentKinds[kindOf(likely.visaStatus)].expiry];
  // In Saudi Arabia nobody is asked for the last day.
  const isExpired = !isSaudi && !!lastDay && isOver(lastDay);
  return isExpired ? { ...spared, recorded: likely } : likely;
}

/** The form of somebody's profile. */
export function useProfileForm(patient: Patient, options: Options) {
  const { isEdit, member, save, onFaults } = options;
  const isSaudi = processValues.countryCode === supportedCountryCodes.SA;
  const pending = pendingChanges(patient);
  const [first] = useState(() => profileFieldsOf(patient));
  const [typed, setTyped] = useRestorableState('profile', first);
  const [isChecked, setIsChecked] = useState(false);
  const [notice, setNotice] = useState<TextKey | undefined>(
    pending.length ? 'CompleteProfile.RequestUnderProcess' : undefined,
  );
  const [refusedEmail, setRefusedEmail] = useState<Refused<string>>();
  const [refusedBirthDate, setRefusedBirthDate] = useState<Refused<Date>>();

  /** For which nationality a type of ID was wanted that doesn't fit it. */
  const [unfit, setUnfit] = useState<Choice['value']>();

  const document = useIdentityDocument({
    start: firstDocument(patient, options, isSaudi),
    isSaudi,
    isOwn: !member,
    reads: Object.keys(documentKinds) as DocumentKind[],
    takesBirthDate: true,
    onRead({ kind, isRead, isWhole }) {
      if (!isRead) reportUnread(kind);
      if (kind !== 'emiratesId' || isWhole) setNotice('CompleteProfile.genericMessageForDocUpload');
    },
  });
  const { lists, completed: fields, division, isElsewhere } = useProfileLists(typed);
  const change = (changed: Partial<typeof typed>) => setTyped(before => ({ ...before, ...changed }));
  if (isElsewhere) change({ city: nothingChosen, area: '' });
  const faults = profileFaults(fields, first, {
    division,
    idType: isSaudi && document.isAsked ? document.form.visaStatus : '',
    hasEmail: !member,
  });
  const isFault = (field: FormField) =>
    [faults, document.faults, member?.faults ?? {}].some(found => field in found);

  /** Sends the form. Returns the first field with an error, if there is one. */
  const submit = useMutation(async (): Promise<FormField | undefined> => {
    setIsChecked(true);
    document.showFaults();
    member?.showFaults();
    onFaults?.(faults);
    const first = order.find(isFault);
    if (first) return first;

    const email = fields.email.trim();
    const reason = email === emailOf(patient) ? '' : await emailFault(email);
    if (reason) setRefusedEmail({ value: fields.email, reason });
    if (reason !== '') return reason ? 'email' : undefined;

    // The lists have the country in the language in use. The record keeps its own word for it.
    const country = typed.country.label ? typed.country : fields.country;
    const next = await save(withProfile(patient, { ...fields, country }, document.form));
    if (next?.code !== CODE_MAPPING.MISSMATCH_FOUND_IN_DATE_OF_BIRTH) return undefined;
    setRefusedBirthDate({ value: document.form.dob, reason: next.message.split('/ ')[0]! });
    return 'dob';
  });

  const isEmailRefused = refusedEmail?.value === fields.email;
  const isLocked = (...changes: typeof pending) => changes.some(change => pending.includes(change));
  // The number on record can't be changed. If there is none, or it has gone with its photo, it can be entered.
  const { knownNumber } = document.form;
  const isNumberKnown = isSaudi && isEdit && !!knownNumber;
  const isNumberFixed = isNumberKnown && document.form[documentKinds[document.kind].number] === knownNumber;
  const locks = {
    type: isNumberKnown || isLocked('updateVisa', 'updateEid'),
    number: isNumberFixed || isLocked('updateEid'),
    expiry: isLocked('updateEidExpiry'),
    photos: isLocked(...photoChanges),
    // Another city has another area.
    area: isLocked('updateArea') && fields.city.label === homeOf(patient).city,
  };
  return {
    fields,
    lists,
    division,
    document,
    errors: {
      // A nationality that doesn't fit the document is shown as an error at once.
      ...(fields.nationality.value && { nationality: faults.nationality }),
      ...(isChecked && faults),
      ...(unfit === fields.nationality.value && {
        nationality: getLocalizedText('Validator.selectCorrectNationality'),
      }),
      ...(isEmailRefused && { email: refusedEmail.reason }),
    } as typeof faults,
    birthDateError: refusedBirthDate?.value === document.form.dob ? refusedBirthDate?.reason : undefined,
    locks,
    change,
    choose(name: ChosenField, chosen: Choice) {
      // The same country in another language is no move.
      if (chosen.value !== fields[name].value) change(changesBy(fields, name, chosen));
      if (name !== 'nationality') return;
      setUnfit(undefined);
      const { visaStatus, sparedFor } = document.form;
      const fitting = fittingType(visaStatus, String(chosen.value));
      if (fitting !== visaStatus && !locks.type)
        document.change({ visaStatus: fitting, sparedFor: sparedFor === visaStatus ? fitting : sparedFor });
    },
    wantType: (isFitting: boolean) => setUnfit(isFitting ? undefined : fields.nationality.value),
    isChanged: typed !== first || document.isChanged || !!member?.isChanged,
    submit,
    notice,
    closeNotice: () => setNotice(undefined),
  };
}

export type ProfileFormState = ReturnType<typeof useProfileForm>;
