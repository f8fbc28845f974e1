import { useText } from '@/base/texts/text';
import { ConfirmationModal } from '@/components/dialogs/ConfirmationModal';
import type { Removal } from '../logic/useRemoval';

/** Asks whether to remove somebody from the family. */
export function RemovalQuestion({ removal }: { removal: Removal }) {
  const t = useText();
  return (
    <ConfirmationModal
      isvisible={!!removal.asked}
      title={t('FamilyMembers.removeFamilyMemberTitle')}
      description={t('FamilyMembers.removeFamilyMemberDescription')}
      leftBtTitle={t('FamilyMembers.Cancel')}
      onLeftButtonClcik={removal.cancel}
      rightBtTitle={t('FamilyMembers.Remove')}
      onRighButtonClick={removal.confirm}
    />
  );
}
