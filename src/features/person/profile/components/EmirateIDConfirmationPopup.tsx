import { openDielpad } from '@/base/helpers/linksOpen';
import { isRoute, navigationRef } from '@/base/navigation/ref';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { CommonAutomationIds } from '@/components/automation/commonIds';
import { ZekoAutomationIds } from '@/components/automation/zekoIds';
import { HelpPopUpView } from '@/components/headers/HelpPopup';
import { useSupportNumber } from '@/components/headers/useSupportNumber';

const { CONTACT_US, IC_CHAT_BUBBLE, IC_CALL_BUBBLE } = CommonAutomationIds.FAMILY_MEMBER_AUTOMATION;
const { TITLE, MESSAGE } = CommonAutomationIds.EMIRATES_ID_POPUP;

const automation = {
  sheet: ZekoAutomationIds.ZEKO_MYINSURANCE.UPDATE_INSURANCE_POPUP,
  title: TITLE,
  message: MESSAGE,
  contactUs: CONTACT_US,
  contactUsPicture: IC_CHAT_BUBBLE,
  callUs: IC_CALL_BUBBLE,
  callUsPicture: IC_CALL_BUBBLE,
};

interface Props {
  title: string;
  message: string;
  /** Called when the user has chosen a way to contact support. */
  onContact: () => void;
  onClose: () => void;
}

/** Says that the hospital has another document for this patient, which only support can change. */
export function EmirateIDConfirmationPopup({ title, message, onContact, onClose }: Props) {
  const supportNumber = useSupportNumber();
  const contactBy = (open: () => unknown) => () => {
    onContact();
    open();
  };
  return (
    <HelpPopUpView
      height={250}
      automation={automation}
      title={preventLineBreaks(title)}
      description={preventLineBreaks(message)}
      handleClose={onClose}
      handleClickOnContactUs={
        isRoute('ContactUs') ? contactBy(() => navigationRef.navigate('ContactUs')) : undefined
      }
      handleClickOnCall={supportNumber ? contactBy(() => openDielpad(supportNumber)) : undefined}
    />
  );
}
