import { useNavigation } from '@react-navigation/native';
import type { Patient } from 'fhir/r4';
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { accountHolderId } from '@/base/store/patient';
import { getLocalizedText } from '@/base/texts/text';
import { completeProfile } from '@/features/person/data/profiles';
import type { ApiError } from '@/server/network/send';
import { errorToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { sendRequest } from '@/server/network/wrapper';
import type { DocumentField } from './documentForm';
import { emailFault } from './emailFault';
import { emailOf, profileFaults, profileFieldsOf, withRegistration } from './profileFields';
import { answerRefusal, type knownRefusals, type Refusal } from './refusals';
import { useIdentityDocument, type DocumentOptions } from './useIdentityDocument';

interface Options {
  document: Omit<DocumentOptions, 'isOwn'>;
  /** Whether the fields of the registration are shown again. */
  isShowRegisterDetails: boolean;
  refusals: (typeof knownRefusals)[keyof typeof knownRefusals];
  /** The parameters for the screen that confirms another mobile number by a code. */
  codeStep: object;
  /** Reads the whole record to write into, if the form begins with only a part of it. */
  readRecord?: () => Promise<Patient>;
  onSaved: (answer: Patient & { status: number }) => void;
  onRefused?: () => void;
}

export type RegistrationField = DocumentField | 'firstName' | 'lastName' | 'email';

/** The form that asks for an identity document, and for the fields of the registration that are missing. */
export function useRegistrationForm(patient: Patient, { isShowRegisterDetails, ...given }: Options) {
  const navigation = useNavigation();
  const [first] = useState(() => profileFieldsOf(patient));
  const [fields, setFields] = useRestorableState('profile', first);
  const [isSaved, setIsSaved] = useState(false);
  const [isChecked, setIsChecked] = useState(false);
  const [refusedEmail, setRefusedEmail] = useState({ email: '', reason: '' });
  const [refusal, setRefusal] = useState<Refusal>();
  const document = useIdentityDocument({
    ...given.document,
    isOwn: patient.id === useSelector(accountHolderId),
  });
  const { firstName, lastName, email } = profileFaults(fields, first);
  const faults = isShowRegisterDetails
    ? Object.fromEntries(Object.entries({ firstName, lastName, email }).filter(([, fault]) => fault))
    : {};

  /** Sends the form. Returns the first field with an error, if there is one. */
  const submit = useMutation(async (): Promise<RegistrationField | undefined> => {
    setIsChecked(true);
    document.showFaults();
    const [firstFault] = Object.keys({ ...document.faults, ...faults }) as RegistrationField[];
    if (firstFault) return firstFault;
    const address = fields.email.trim();
    const reason = address === emailOf(patient) ? '' : await emailFault(address);
    if (reason) setRefusedEmail({ email: fields.email, reason });
    if (reason !== '') return reason ? 'email' : undefined;

    let body = patient;
    try {
      const record = (await given.readRecord?.()) ?? patient;
      // The record may be newer than the fields that the user hasn't changed.
      const latest = profileFieldsOf(record);
      const [firstName, lastName, email] = (['firstName', 'lastName', 'email'] as const).map(name =>
        fields[name] === first[name] ? latest[name] : fields[name],
      ) as [string, string, string];
      body = withRegistration(record, { firstName, lastName, email }, document.form);
      const answer = await sendRequest(completeProfile, { params: body, showLoader: true });
      given.onSaved(answer);
      setIsSaved(true);
    } catch (error) {
      given.onRefused?.();
      // Whoever has left reads the reason, and no page for a code opens over theirs.
      if (!navigation.isFocused())
        return void errorToast(error, getLocalizedText('CompleteProfile.HeaderTitle'));
      setRefusal(answerRefusal(error as ApiError, given.refusals, { body, codeStep: given.codeStep }));
    }
  }, 'covering');

  return {
    fields,
    document,
    isShowRegisterDetails,
    errors: {
      ...(isChecked && faults),
      ...(refusedEmail.reason && refusedEmail.email === fields.email && { email: refusedEmail.reason }),
    },
    change: (changed: Partial<typeof fields>) => setFields(before => ({ ...before, ...changed })),
    submit,
    /** Leaving loses what somebody has entered. */
    isUnfinished: (fields !== first || document.isChanged) && !isSaved && !submit.isPending,
    refusal,
    setRefusal,
  };
}
