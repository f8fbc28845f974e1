/*
 * Sends the request that links the account to the points programme, and turns the status of the
 * answer into what the user sees next: a success toast, the question for an e-mail address, or
 * that question again with an error. The question is shared state: an attempt to link and a
 * request for help both close it first, and only an answer to an attempt opens it again. Both
 * actions call `onChanged` once they have succeeded, and show a thrown error as a toast.
 */
import { useSelector } from 'react-redux';
import { getExtension } from '@/base/helpers/fhir';
import { useState } from 'react';
import { createEvent } from '@/base/analytics/events';
import { GA_VELMO_HOME } from '@/base/analytics/names/homeEvents';
import { capitalizeName } from '@/base/helpers/capitals';
import { accountHolder, accountHolderId } from '@/base/store/patient';
import { getLocalizedText } from '@/base/texts/text';
import { errorToast, successToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { sendRequest } from '@/server/network/wrapper';
import { getLinkLoyalty, getRequestSupportHelp } from '../data/loyalty';

/** The answer when the programme knows the person by another e-mail address. */
const KNOWN_OTHERWISE = '409';
/**
 * The status is compared with === to these strings, so its type counts as well as its digits.
 */
const WRONG_EMAIL = '6000';
const LINKED = '200';

const CANNOT_LINK = 'SECURE account can NOT be linked';

/**
 * Links an account to the points programme. Where that knows the person by another e-mail address it asks for it, and
 * whoever has forgotten that asks for help.
 */
export function useLinking(screen_name: string, onChanged: () => void) {
  const userId = useSelector(accountHolderId);
  const holder = useSelector(accountHolder);
  /** The question for the address: what the programme tells of it, and why the last answer wasn't right. */
  const [question, setQuestion] = useState<{ isOpen: boolean; email?: string; error?: string }>({
    isOpen: false,
  });
  const [isHelpComing, setIsHelpComing] = useState(false);

  const link = useMutation(async (email?: string) => {
    void createEvent(GA_VELMO_HOME.SECURE_LINK_ACCOUNT, { screen_name });
    setQuestion({ ...question, isOpen: false, error: '' });
    // An undefined or empty address adds no `emailId` key at all, and typed capitals are sent in
    // lower case.
    const account = { patientId: userId, ...(email && { emailId: email.toLowerCase() }) };
    try {
      const { statusCode, data } = await sendRequest(getLinkLoyalty, { params: account });
      if (statusCode === KNOWN_OTHERWISE && typeof data === 'object')
        setQuestion({ isOpen: true, email: data.email });
      // The spread keeps the `email` of the earlier answer, so the question can still show it
      // beside the new error.
      if (statusCode === WRONG_EMAIL && typeof data === 'string')
        setQuestion({ ...question, isOpen: true, error: data });
      // `onChanged` and the toast below are for a linked account only, so each other status has to
      // leave here.
      if (statusCode !== LINKED) return;
      const [firstName = ''] = capitalizeName(holder?.name?.[0]?.text).split(' ');
      successToast(getLocalizedText('LoyaltySecure.successLinking', { name: firstName }));
      onChanged();
    } catch (error) {
      errorToast(error);
    }
  });

  const askForHelp = useMutation(async () => {
    // A holder without this extension still gets a ticket: both fields are then sent as empty
    // text.
    const known = getExtension(holder?.extension, 'hisSystem');
    const ticket = {
      templateType: 'secure_account_can_not_be_linked',
      hisSystemName: known?.system ?? '',
      description: '',
      hisSystemId: known?.value ?? '',
      userType: 'Patient',
      userId,
      subject: CANNOT_LINK,
    };
    setQuestion({ ...question, isOpen: false });
    try {
      await sendRequest(getRequestSupportHelp, { params: ticket, showLoader: true });
      // Set after the request, so a failed one shows its toast and never announces help.
      setIsHelpComing(true);
      onChanged();
    } catch (error) {
      errorToast(error);
    }
  });

  return {
    question,
    isHelpComing,
    isPending: link.isPending || askForHelp.isPending,
    link: (email?: string) => void link.mutate(email),
    askForHelp: () => void askForHelp.mutate(),
    closeQuestion: () => setQuestion({ ...question, isOpen: false }),
    closeHelp: () => setIsHelpComing(false),
  };
}
