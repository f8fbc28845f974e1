import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { getConfigValueByLang } from '@/base/helpers/appConfig';
import { parseNationalNumber } from '@/base/helpers/parseNationalNumber';
import { useUnsavedChanges } from '@/base/navigation/unsavedChanges';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { accountHolder, accountHolderId, signedInAccount } from '@/base/store/patient';
import { getLocalizedText, useCurrentLanguage } from '@/base/texts/text';
import type { CountryPickerEntry } from '@/components/sheets/CountryPickerBottomSheet';
import { postMyPrescriptionDetails } from '@/features/health/data/records';
import { getSpecificAppConfig } from '@/server/configuration/appConfig';
import { sendRequest } from '@/server/network/sendRequest';
import { errorToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { useQuery } from '@/server/network/useQuery';
import {
  validateContactForm,
  createContactRequest,
  normalizeInput,
  type ContactErrors,
  type ContactFields,
} from './contactForm';
import { storeDraft, getStoredDraft, type Draft } from './draft';
import { useCallingCode } from './useCallingCode';

/** The services that a question can be about, with the topics of each. */
async function callGetTopicAPI() {
  const params = { name: 'supportServiceTopic' };
  const { data } = await sendRequest(getSpecificAppConfig, { params, showLoader: false });
  return (data ?? []).map(entry => {
    // Without an Arabic name, a service would be a blank line that can't be selected.
    const name = getConfigValueByLang(entry, 'type') || (entry.type ?? '');
    const topics = getConfigValueByLang(entry) || (entry.value ?? '');
    return { label: name, value: name, topics: topics.split(',').filter(Boolean) };
  });
}

const emptyFields = { name: '', email: '', mobile: '', service: '', topic: '', message: '' };

/** The state of the contact form, until the message is sent. */
export function useContactForm() {
  const user = useSelector(signedInAccount);
  // Read this only once, so that the sender stays the same when the profile changes.
  const [holder] = useState(useSelector(accountHolder));
  const holderId = useSelector(accountHolderId);
  const isGuest = !user.userId;
  const patient = isGuest ? undefined : (holder ?? { id: holderId });
  const servicesQuery = useQuery(useCurrentLanguage(), callGetTopicAPI);

  const [draft, setDraft] = useRestorableState('message', (): Draft => ({
    ...emptyFields,
    ...getStoredDraft(),
    ...(!isGuest && {
      name: holder?.name?.[0]?.text ?? '',
      email: holder?.telecom?.find(({ system }) => system === 'email')?.value ?? '',
    }),
  }));
  useEffect(() => storeDraft(draft), [draft]);

  const callingCode = useCallingCode(isGuest, draft.country);
  const service = servicesQuery.data?.find(({ label }) => label === draft.service);
  // After a change of the language, the services have other names.
  const isUnknownService = !!servicesQuery.data && !service;
  const hasServices = servicesQuery.data?.length !== 0;
  const hasTopics = hasServices && service?.topics.length !== 0;
  const fields: ContactFields = {
    ...draft,
    ...(isUnknownService && { service: '', topic: '' }),
    countryCode: callingCode.country?.countryCode ?? '',
  };
  const [errors, setErrors] = useState<ContactErrors>({});
  const [isSent, setIsSent] = useState(false);

  const clearError = (field: keyof ContactFields) =>
    setErrors(current => ({ ...current, [field]: undefined }));
  function change(field: keyof typeof emptyFields, text: string) {
    const accepted = normalizeInput(field, text, fields);
    if (accepted === undefined) {
      // The field ignores letters that aren't Latin, so the user has to be told immediately.
      if (field === 'name')
        setErrors(current => ({ ...current, name: getLocalizedText('Validator.validName') }));
      return;
    }
    setDraft(current => ({ ...current, [field]: accepted }));
    clearError(field);
  }

  const send = useMutation(async () => {
    const newErrors = validateContactForm(fields, isGuest, { hasServices, hasTopics });
    setErrors(newErrors);
    // A guest's contact details are above the question.
    if (newErrors.name ?? newErrors.email ?? newErrors.mobile) return 'person';
    if (Object.keys(newErrors).length) return 'question';
    // If the user leaves now and returns, the form is empty again.
    storeDraft();
    try {
      await sendRequest(postMyPrescriptionDetails, { params: createContactRequest(fields, patient) });
      setIsSent(true);
    } catch (error) {
      if (!getStoredDraft()?.message) storeDraft(draft);
      errorToast(error);
    }
    return undefined;
  });

  useUnsavedChanges(!!draft.message && !isSent && !send.isPending);

  return {
    holder,
    isGuest,
    fields,
    errors,
    isSent,
    send,
    change,
    clearError,
    callingCode,
    chooseCountry(country: CountryPickerEntry) {
      setDraft(current => ({
        ...current,
        country,
        mobile: parseNationalNumber(current.mobile, country.countryCode ?? ''),
      }));
      clearError('mobile');
    },
    /** The configuration may have no services, or no topics for the selected one. */
    hasServices,
    hasTopics,
    servicesQuery,
    topics: service?.topics ?? [],
    chooseService: (service: string) => setDraft(current => ({ ...current, service, topic: '' })),
  };
}

export type ContactForm = ReturnType<typeof useContactForm>;
