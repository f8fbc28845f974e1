import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { useUnsavedChanges } from '@/base/navigation/unsavedChanges';
import { useConfirmBeforeLeaving } from '@/base/navigation/useConfirmBeforeLeaving';
import { useText } from '@/base/texts/text';
import { ConfirmationModal } from './ConfirmationModal';

type LeaveAction = () => void;

interface Props {
  /** The user has entered something that isn't saved. */
  isUnsaved: boolean;
  /** Whether the screen is closing by itself: then the user isn't asked. */
  isClosing?: () => boolean;
  /** Says what would be lost, if that isn't just the changes. */
  description?: string;
}

/** Asks for confirmation before the user leaves a screen with unsaved input, by any route. */
export function LeaveConfirmation({ isUnsaved, isClosing, description }: Props) {
  const t = useText();
  const { dispatch } = useNavigation();
  const [pendingLeave, setPendingLeave] = useState<{ leave: LeaveAction }>();
  const confirm = (leave: LeaveAction) => (isClosing?.() ? leave() : setPendingLeave({ leave }));
  useConfirmBeforeLeaving(isUnsaved && !pendingLeave, action => confirm(() => dispatch(action)));
  useUnsavedChanges(isUnsaved, confirm);
  return (
    <ConfirmationModal
      isvisible={!!pendingLeave}
      title={t('HealthProfile.confirmationBoxHeading')}
      description={description ?? t('HealthProfile.confirmationBoxSubHeading')}
      leftBtTitle={t('HealthProfile.NoKeepIt')}
      onLeftButtonClcik={() => setPendingLeave(undefined)}
      rightBtTitle={t('HealthProfile.YesDiscard')}
      onRighButtonClick={() => {
        pendingLeave?.leave();
        // This screen may still exist below the next one.
        setPendingLeave(undefined);
      }}
    />
  );
}
