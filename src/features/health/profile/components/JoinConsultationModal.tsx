import { useText } from '@/base/texts/text';
import { ConfirmationModal } from '@/components/dialogs/ConfirmationModal';

interface Props {
  visible: boolean;
  /** Leads back to the waiting room, which closes this dialog too. */
  onJoin: () => void;
}

/** Calls a patient back to the doctor. It has no other way out. */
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
