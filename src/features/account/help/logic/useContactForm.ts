import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { getConfigValueByLang } from '@/base/helpers/appConfig';
import { useUnsavedChanges } from '@/base/navigation/unsavedChanges';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { accountHolder, accountHolderId, signedInAccount } from '@/base/store/patient';
import { getLocalizedText, useCurrentLanguage } from '@/base/texts/text';
import type { CountryPickerEntry } from '@/components/sheets/CountryPickerBottomSheet';
import { getSpecificAppConfig } from '@/server/configuration/appConfig';
import { postMyPrescriptionDetails } from '@/features/health/data/records';
import { errorToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { useQuery } from '@/server/network/useQuery';
import { sendRequest } from '@/server/network/wrapper';
import {
  contactFaults,
  contactRequest,
  typedInto,
  type ContactFaults,
  type ContactFields,
} from './contactForm';
import { keepDraft, keptDraft, type Draft } from './draft';
import { useCallingCode } from './useCallingCode';

/** What one can ask about, and the topics of each. */
async function callGetTopicAPI() {
  const params = { name: 'supportServiceTopic' };
  const { data } = await sendRequest(getSpecificAppConfig, { params, showLoader: false });
  return (data ?? []).map(entry => ({
    label: getConfigValueByLang(entry, 'type') as string,
    value: getConfigValueByLang(entry, 'type') as string,
    topics: (getConfigValueByLang(entry) as string).split(',').filter(Boolean),
  }));
}

const nothing = { name: '', email: '', mobile: '', service: '', topic: '', message: '' };

/** A message to the service desk, from the first word to the thanks. */
export function useContactForm() {
  const user = useSelector(signedInAccount);
  // Read once: a change of profile doesn't change who writes.
  const [holder] = useState(useSelector(accountHolder));
  const ownId = useSelector(accountHolderId);
  const isGuest = !user.userId;
  const person = isGuest ? undefined : (holder ?? { id: ownId });
  const services = useQuery(useCurrentLanguage(), callGetTopicAPI);

  const [typed, setTyped] = useRestorableState('message', (): Draft => ({
    ...nothing,
    ...keptDraft(),
    ...(!isGuest && {
      name: holder?.name?.[0]?.text ?? '',
      email: holder?.telecom?.find(({ system }) => system === 'email')?.value ?? '',
    }),
  }));
  useEffect(() => keepDraft(typed), [typed]);

  const calling = useCallingCode(isGuest, typed.country);
  const service = services.data?.find(({ label }) => label === typed.service);
  // In another language the services have other names.
  const isUnknown = !!services.data?.length && !service;
  const fields: ContactFields = {
    ...typed,
    ...(isUnknown && { service: '', topic: '' }),
    countryCode: calling.country?.countryCode ?? '',
  };
  const [faults, setFaults] = useState<ContactFaults>({});
  const [isSent, setIsSent] = useState(false);

  const forget = (field: keyof ContactFields) => setFaults(before => ({ ...before, [field]: undefined }));
  function change(field: keyof typeof nothing, text: string) {
    const taken = typedInto(field, text, fields);
    if (taken === undefined) {
      // Letters that aren't Latin don't appear, so the person is told at once.
      if (field === 'name')
        setFaults(before => ({ ...before, name: getLocalizedText('Validator.validName') }));
      return;
    }
    setTyped(before => ({ ...before, [field]: taken }));
    forget(field);
  }

  const send = useMutation(async () => {
    const found = contactFaults(fields, isGuest);
    setFaults(found);
    // A guest's own fields stand above the question.
    if (found.name ?? found.email ?? found.mobile) return 'person';
    if (Object.keys(found).length) return 'question';
    // Whoever leaves now and comes back writes another message.
    keepDraft();
    try {
      await sendRequest(postMyPrescriptionDetails, { params: contactRequest(fields, person) });
      setIsSent(true);
    } catch (error) {
      if (!keptDraft()?.message) keepDraft(typed);
      errorToast(error);
    }
    return undefined;
  });

  useUnsavedChanges(!!typed.message && !isSent && !send.isPending);

  return {
    holder,
    isGuest,
    fields,
    faults,
    isSent,
    send,
    change,
    forget,
    calling,
    chooseCountry: (country: CountryPickerEntry) => setTyped(before => ({ ...before, country })),
    services: services.data ?? [],
    /** After a failed read. */
    readServices: () => !services.isLoading && !services.data && services.refetch(),
    topics: service?.topics ?? [],
    chooseService: (service: string) => setTyped(before => ({ ...before, service, topic: '' })),
  };
}

export type ContactForm = ReturnType<typeof useContactForm>;
