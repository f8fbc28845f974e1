import { useText } from '@/base/texts/text';
import { ConfirmationModal } from '@/components/dialogs/ConfirmationModal';

interface Props {
  visible: boolean;
  /** Returns to the waiting room, which also closes this dialog. */
  onJoin: () => void;
}

/** Calls the patient back to the doctor. The dialog can't be closed in any other way. */
export function JoinConsultationModal({ visible, onJoin }: Props) {
  const t = useText();
  return (
    <ConfirmationModal
      isvisible={visible}
      title={t('HealthProfile.headerPopUp')}
      description={t('HealthProfile.joinText')}
      primaryButtonTitle={t('HealthProfile.btnJoin')}
      onPrimaryButtonClick={onJoin}
    />
  );
}
