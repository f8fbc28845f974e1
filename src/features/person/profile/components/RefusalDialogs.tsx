import { useState } from 'react';
import { CODE_MAPPING } from '@/base/constants/profiles';
import { useText } from '@/base/texts/text';
import { AutomationIds } from '@/components/automation/automationIds';
import { HelpPopup } from '@/components/headers/HelpPopup';
import type { Refusal } from '../logic/refusals';
import { EmirateIDConfirmationPopup } from './EmirateIDConfirmationPopup';
import { IDAlreadyExists } from './IDAlreadyExists';
import { RefusalSheet } from './RefusalSheet';

const { MODAL_TITLE, SPLITTED_MESSAGE_1, SPLITTED_MESSAGE_2 } = AutomationIds.FAMILY_MEMBER_VIEW;

/** The automation ids differ between the profile form and the form before a booking. */
const automation = {
  profile: { title: MODAL_TITLE, lines: [SPLITTED_MESSAGE_1, SPLITTED_MESSAGE_2] },
  booking: { title: 'modal_Title', lines: ['splitted_Message_1', 'splitted_Message_2'] },
};

interface Props {
  refusal?: Refusal;
  onClose: () => void;
  /** Called when the user confirms the date of birth. The form is then sent again. */
  onConfirm: () => void;
  /** Called when the user has contacted support about another document. */
  onContact?: () => void;
  /** The user has registered before, so the texts don't mention a registration. */
  hasRegistered?: boolean;
}

/** Shows why the hospital has refused a profile, and what to do next. */
export function RefusalDialogs({ refusal, onClose, onConfirm, onContact, hasRegistered }: Props) {
  const t = useText();
  const [isHelpOpen, setIsHelpOpen] = useState(false);
  const help = <HelpPopup visible={isHelpOpen} onClose={() => setIsHelpOpen(false)} />;
  if (!refusal) return help;
  const { code, title, message } = refusal;
  if (code === CODE_MAPPING.PATIENT_WITH_DIFFERENT_EMIRATES_ID)
    return (
      <IDAlreadyExists emiratesIDExistsData={refusal} onClose={onClose} onHelp={() => setIsHelpOpen(true)} />
    );
  if (code === CODE_MAPPING.MISSMATCH_FOUND_IN_DATE_OF_BIRTH)
    return (
      <RefusalSheet
        title={title}
        automation={automation[hasRegistered ? 'profile' : 'booking']}
        lines={(hasRegistered ? message.replace(t('FamilyMembers.duringRegistration'), '') : message)
          .split('/ ')
          .slice(0, 2)
          .map(line => line.trim())}
        buttonTitle={t('CompleteProfile.Confirm')}
        onClose={onClose}
        onPress={() => {
          onClose();
          onConfirm();
        }}
      />
    );
  return (
    <EmirateIDConfirmationPopup
      title={title}
      message={message}
      onClose={onClose}
      onContact={() => {
        onClose();
        onContact?.();
      }}
    />
  );
}
