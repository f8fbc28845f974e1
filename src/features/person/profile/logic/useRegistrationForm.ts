import { useNavigation } from '@react-navigation/native';
import type { Patient } from 'fhir/r4';
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { accountHolderId } from '@/base/store/patient';
import { getLocalizedText } from '@/base/texts/text';
import { completeProfile } from '@/features/person/data/profiles';
import type { ApiError } from '@/server/network/send';
import { sendRequest } from '@/server/network/sendRequest';
import { errorToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import type { DocumentField } from './documentForm';
import { getEmailError } from './getEmailError';
import { emailOf, getProfileErrors, profileFieldsOf, withRegistration } from './profileFields';
import { handleRefusal, type handledRefusals, type Refusal } from './refusals';
import { useIdentityDocument, type DocumentOptions } from './useIdentityDocument';

interface Options {
  document: Omit<DocumentOptions, 'isOwn'>;
  /** Whether the fields of the registration are shown again. */
  isShowRegisterDetails: boolean;
  refusals: (typeof handledRefusals)[keyof typeof handledRefusals];
  /** The parameters for the screen that confirms another mobile number by a code. */
  codeStep: object;
  /** Reads the whole record, in which the changes are saved, if the form begins with only a part of it. */
  readRecord?: () => Promise<Patient>;
  onSaved: (answer: Patient & { status: number }) => void;
  onRefused?: () => void;
}

export type RegistrationField = DocumentField | 'firstName' | 'lastName' | 'email';

/** The form that asks for an identity document, and for the fields of the registration that are missing. */
export function useRegistrationForm(patient: Patient, { isShowRegisterDetails, ...rest }: Options) {
  const navigation = useNavigation();
  const [initialFields] = useState(() => profileFieldsOf(patient));
  const [fields, setFields] = useRestorableState('profile', initialFields);
  const [isSaved, setIsSaved] = useState(false);
  const [isChecked, setIsChecked] = useState(false);
  const [refusedEmail, setRefusedEmail] = useState({ email: '', reason: '' });
  const [refusal, setRefusal] = useState<Refusal>();
  const document = useIdentityDocument({
    ...rest.document,
    isOwn: patient.id === useSelector(accountHolderId),
  });
  const { firstName, lastName, email } = getProfileErrors(fields, initialFields);
  const allErrors = isShowRegisterDetails
    ? Object.fromEntries(Object.entries({ firstName, lastName, email }).filter(([, error]) => error))
    : {};

  /** Sends the form. Returns the first field with an error, if there is one. */
  const submit = useMutation(async (): Promise<RegistrationField | undefined> => {
    setIsChecked(true);
    document.showErrors();
    const [firstError] = Object.keys({ ...document.allErrors, ...allErrors }) as RegistrationField[];
    if (firstError) return firstError;
    const address = fields.email.trim();
    const reason = address === emailOf(patient) ? '' : await getEmailError(address);
    if (reason) setRefusedEmail({ email: fields.email, reason });
    if (reason !== '') return reason ? 'email' : undefined;

    let body = patient;
    try {
      const record = (await rest.readRecord?.()) ?? patient;
      // The record may be newer than the fields that the user hasn't changed.
      const latest = profileFieldsOf(record);
      const [firstName, lastName, email] = (['firstName', 'lastName', 'email'] as const).map(name =>
        fields[name] === initialFields[name] ? latest[name] : fields[name],
      ) as [string, string, string];
      body = withRegistration(record, { firstName, lastName, email }, document.form);
      const answer = await sendRequest(completeProfile, { params: body, showLoader: true });
      rest.onSaved(answer);
      setIsSaved(true);
    } catch (error) {
      rest.onRefused?.();
      // A user who has left the form gets the reason as a message. No code screen opens over the current page.
      if (!navigation.isFocused())
        return void errorToast(error, getLocalizedText('CompleteProfile.HeaderTitle'));
      setRefusal(handleRefusal(error as ApiError, rest.refusals, { body, codeStep: rest.codeStep }));
    }
  }, 'covering');

  return {
    fields,
    document,
    isShowRegisterDetails,
    errors: {
      ...(isChecked && allErrors),
      ...(refusedEmail.reason && refusedEmail.email === fields.email && { email: refusedEmail.reason }),
    },
    change: (changed: Partial<typeof fields>) => setFields(before => ({ ...before, ...changed })),
    submit,
    /** Whether the user would lose input by leaving the form. */
    isUnfinished: (fields !== initialFields || document.isChanged) && !isSaved && !submit.isPending,
    refusal,
    setRefusal,
  };
}
