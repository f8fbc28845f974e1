/*
 * Turns the state of a removal into a confirmation dialog. The removal passed in owns the question
 * and whether it is open, and both buttons only call back into it.
 */
import { capitalizeName } from '@/base/helpers/capitals';
import { useFamilyMemberName } from '@/base/helpers/relationships';
import { useText } from '@/base/texts/text';
import { ConfirmationModal } from '@/components/dialogs/ConfirmationModal';
import type { Removal } from '../logic/useRemoval';

/** Asks the user whether to remove a member from the family. */
export function RemovalQuestion({ removal }: { removal: Removal }) {
  const t = useText();
  const getFamilyMemberName = useFamilyMemberName();
  // Both are undefined until a first question has been asked, as the dialog is rendered before
  // that too.
  const { member, warning } = removal.question ?? {};
  // Only the first of the member's recorded names is used. If this gives no name, the title is the
  // general one.
  const name = getFamilyMemberName({ id: member?.id, name: capitalizeName(member?.name?.[0]?.text) });
  return (
    <ConfirmationModal
      isvisible={removal.isOpen}
      title={name ? t('FamilyMembers.removeWhom', { name }) : t('FamilyMembers.removeFamilyMemberTitle')}
      description={warning}
      customDescriptionStyle={{ textAlign: 'start' }}
      leftBtTitle={t('StillBooked.notYet')}
      onLeftButtonClcik={removal.cancel}
      rightBtTitle={t('FamilyMembers.Remove')}
      onRighButtonClick={removal.confirm}
    />
  );
}
