import { useText } from '@/base/texts/text';
import { ConfirmationModal } from '@/components/dialogs/ConfirmationModal';

interface Props {
  visible: boolean;
  /** Leads back to the waiting room, which takes this away too. */
  onJoin: () => void;
}

/** Calls somebody back to the doctor. There is only one way on. */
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
