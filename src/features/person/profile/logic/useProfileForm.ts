import type { Patient } from 'fhir/r4';
import { useState } from 'react';
import { supportedCountryCodes } from '@/base/constants/app';
import { CODE_MAPPING } from '@/base/constants/profiles';
import { useKept } from '@/base/navigation/useKept';
import { processValues } from '@/base/store/singletons/processValues';
import type { TextKey } from '@/base/texts/text';
import { useAct } from '@/server/network/useAct';
import type { DocumentField } from './documentForm';
import { documentKinds, type DocumentKind } from './documentKinds';
import { emailFault } from './emailFault';
import { likelyDocument } from './likelyDocument';
import { pendingChanges } from './pendingChanges';
import {
  emailOf,
  profileFaults,
  profileFieldsOf,
  withProfile,
  type ProfileFaults,
  type ProfileField,
} from './profileFields';
import { reportUnread } from './readingAlerts';
import type { Refusal } from './refusals';
import { useIdentityDocument } from './useIdentityDocument';
import { useProfileLists } from './useProfileLists';

/** What only the form of a family member asks. */
export type MemberField = 'gender' | 'relationship';
export type FormField = MemberField | ProfileField | DocumentField;

/** As they stand on the screen. */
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

/** What the server doesn't take, and why. It holds until the person changes the value. */
interface Refused<Value> {
  value?: Value;
  reason: string;
}

interface Options {
  isEdit: boolean;
  /** What is wrong with the fields that the form has beside these. A member has no e-mail address of their own. */
  member?: { faults: Partial<Record<MemberField, string>>; showFaults: () => void };
  /** Hands the profile in. Gives what the hospital has refused. */
  save: (body: Patient) => Promise<Refusal | undefined>;
  onFaults?: (faults: ProfileFaults) => void;
}

/** The form of somebody's profile. */
export function useProfileForm(patient: Patient, { isEdit, member, save, onFaults }: Options) {
  const isSaudi = processValues.countryCode === supportedCountryCodes.SA;
  const pending = pendingChanges(patient);
  const [typed, setTyped] = useKept('profile', () => profileFieldsOf(patient));
  const [isChecked, setIsChecked] = useState(false);
  const [notice, setNotice] = useState<TextKey | undefined>(
    pending.length ? 'CompleteProfile.RequestUnderProcess' : undefined,
  );
  const [refusedEmail, setRefusedEmail] = useState<Refused<string>>();
  const [refusedBirthDate, setRefusedBirthDate] = useState<Refused<Date>>();

  const document = useIdentityDocument({
    start: likelyDocument(patient, isSaudi),
    isSaudi,
    reads: Object.keys(documentKinds) as DocumentKind[],
    takesBirthDate: true,
    onRead({ kind, isRead, isWhole }) {
      if (!isRead) reportUnread(kind);
      if (kind !== 'emiratesId' || isWhole) setNotice('CompleteProfile.genericMessageForDocUpload');
    },
  });
  const { lists, completed: fields, division } = useProfileLists(typed);
  const faults = profileFaults(fields, {
    division,
    idType: isSaudi ? document.form.visaStatus : '',
    hasEmail: !member,
  });
  const isFault = (field: FormField) =>
    [faults, document.faults, member?.faults ?? {}].some(found => field in found);

  /** Gives the field that the person has to look at first, if there is one. */
  const submit = useAct(async (): Promise<FormField | undefined> => {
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

    const next = await save(withProfile(patient, fields, document.form));
    if (next?.code !== CODE_MAPPING.MISSMATCH_FOUND_IN_DATE_OF_BIRTH) return undefined;
    setRefusedBirthDate({ value: document.form.dob, reason: next.message.split('/ ')[0]! });
    return 'dob';
  });

  const isEmailRefused = refusedEmail?.value === fields.email;
  const isLocked = (...changes: typeof pending) => changes.some(change => pending.includes(change));
  // Who has none on record can still give one.
  const isNumberFixed = isSaudi && isEdit && !!document.form.knownNumber;
  return {
    fields,
    lists,
    division,
    document,
    errors: {
      // Two choices that don't go together are told at once.
      ...(fields.nationality.value && { nationality: faults.nationality }),
      ...(isChecked && faults),
      ...(isEmailRefused && { email: refusedEmail.reason }),
    } as typeof faults,
    birthDateError: refusedBirthDate?.value === document.form.dob ? refusedBirthDate?.reason : undefined,
    locks: {
      type: isNumberFixed || isLocked('updateVisa', 'updateEid'),
      number: isNumberFixed || isLocked('updateEid'),
      expiry: isLocked('updateEidExpiry'),
      photos: isLocked('updateDocuments', 'updateEid', 'updateEidExpiry'),
      area: isLocked('updateArea'),
    },
    change: (changed: Partial<typeof typed>) => setTyped(before => ({ ...before, ...changed })),
    submit,
    notice,
    closeNotice: () => setNotice(undefined),
  };
}

export type ProfileFormState = ReturnType<typeof useProfileForm>;
