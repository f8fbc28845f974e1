import { useState } from 'react';
import { useSelector } from 'react-redux';
import { createEvent } from '@/base/analytics/events';
import { GA_VELMO_HOME } from '@/base/analytics/names/homeEvents';
import { capitalizeName } from '@/base/helpers/capitals';
import { getExtension } from '@/base/helpers/fhir';
import { accountHolder, accountHolderId } from '@/base/store/patient';
import { getLocalizedText } from '@/base/texts/text';
import { sendRequest } from '@/server/network/sendRequest';
import { errorToast, successToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { getLinkLoyalty, getRequestSupportHelp } from '../data/loyalty';

/** The status if the programme knows the account holder by another e-mail address. */
const OTHER_EMAIL = 409;
const WRONG_EMAIL = 6000;
const LINKED = 200;

const CANNOT_LINK = 'SECURE account can NOT be linked';

/**
 * Links the account to the points programme. If the programme knows the account holder by another e-mail address, the
 * user has to enter that address, or can ask the service desk for help.
 */
export function useMembershipLink(screen_name: string, onChanged: () => void) {
  const userId = useSelector(accountHolderId);
  const holder = useSelector(accountHolder);
  /**
   * The dialog that asks for the e-mail address: the hidden address that the programme knows, and the error of the last
   * attempt.
   */
  const [emailDialog, setEmailDialog] = useState<{ isOpen: boolean; email?: string; error?: string }>({
    isOpen: false,
  });
  /** Each attempt opens a new dialog, which begins with this address. */
  const [typedEmail, setTypedEmail] = useState('');
  const [isHelpRequested, setIsHelpRequested] = useState(false);

  const link = useMutation(async (email?: string) => {
    void createEvent(GA_VELMO_HOME.SECURE_LINK_ACCOUNT, { screen_name });
    setEmailDialog({ ...emailDialog, isOpen: false, error: '' });
    if (email) setTypedEmail(email);
    const account = { patientId: userId, ...(email && { emailId: email.toLowerCase() }) };
    try {
      const { statusCode, data } = await sendRequest(getLinkLoyalty, { params: account });
      const code = Number(statusCode);
      if (code === OTHER_EMAIL && typeof data === 'object')
        setEmailDialog({ isOpen: true, email: data.email });
      if (code === WRONG_EMAIL && typeof data === 'string')
        setEmailDialog({ ...emailDialog, isOpen: true, error: data });
      if (code !== LINKED) return;
      const [firstName = ''] = capitalizeName(holder?.name?.[0]?.text).split(' ');
      successToast(getLocalizedText('LoyaltySecure.successLinking', { name: firstName }));
      onChanged();
    } catch (error) {
      errorToast(error);
    }
  });

  const askForHelp = useMutation(async () => {
    const hospitalRecord = getExtension(holder?.extension, 'hisSystem');
    const ticket = {
      templateType: 'secure_account_can_not_be_linked',
      hisSystemName: hospitalRecord?.system ?? '',
      description: '',
      hisSystemId: hospitalRecord?.value ?? '',
      userType: 'Patient',
      userId,
      subject: CANNOT_LINK,
    };
    setEmailDialog({ ...emailDialog, isOpen: false });
    try {
      await sendRequest(getRequestSupportHelp, { params: ticket, showLoader: true });
      setIsHelpRequested(true);
      onChanged();
    } catch (error) {
      errorToast(error);
    }
  });

  return {
    emailDialog,
    typedEmail,
    isHelpRequested,
    isPending: link.isPending || askForHelp.isPending,
    link: (email?: string) => void link.mutateAsync(email),
    askForHelp: () => void askForHelp.mutateAsync(),
    closeEmailDialog: () => setEmailDialog({ ...emailDialog, isOpen: false }),
    closeHelpDialog: () => setIsHelpRequested(false),
  };
}
