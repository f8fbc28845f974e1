import { capitalizeName } from '@/base/helpers/capitals';
import { useText } from '@/base/texts/text';
import { ConfirmationModal } from '@/components/dialogs/ConfirmationModal';
import type { Removal } from '../logic/useRemoval';

/** Asks whether to remove somebody from the family. */
export function RemovalQuestion({ removal }: { removal: Removal }) {
  const t = useText();
  const { member, warning } = removal.question ?? {};
  const name = capitalizeName(member?.name?.[0]?.text);
  return (
    <ConfirmationModal
      isvisible={removal.isAsked}
      title={name ? t('FamilyMembers.removeWhom', { name }) : t('FamilyMembers.removeFamilyMemberTitle')}
      description={warning}
      leftBtTitle={t('StillBooked.notYet')}
      onLeftButtonClcik={removal.cancel}
      rightBtTitle={t('FamilyMembers.Remove')}
      onRighButtonClick={removal.confirm}
    />
  );
}
