import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { useUnsavedChanges } from '@/base/navigation/unfinished';
import { useConfirmBeforeLeaving } from '@/base/navigation/useConfirmBeforeLeaving';
import { useText } from '@/base/texts/text';
import { ConfirmationModal } from './ConfirmationModal';

type Leave = () => void;

interface Props {
  /** Something is unfinished. */
  isDue: boolean;
  /** Whether the screen closes by itself: then it doesn't ask. */
  isOver?: () => boolean;
  /** Says what is lost by leaving, if that isn't what was changed. */
  description?: string;
}

/** Asks before somebody leaves a screen that isn't finished, whichever way they go. */
export function LeaveConfirmation({ isDue, isOver, description }: Props) {
  const t = useText();
  const { dispatch } = useNavigation();
  const [leaving, setLeaving] = useState<{ leave: Leave }>();
  const ask = (leave: Leave) => (isOver?.() ? leave() : setLeaving({ leave }));
  useConfirmBeforeLeaving(isDue && !leaving, action => ask(() => dispatch(action)));
  useUnsavedChanges(isDue, ask);
  return (
    <ConfirmationModal
      isvisible={!!leaving}
      title={t('HealthProfile.confirmationBoxHeading')}
      description={description ?? t('HealthProfile.confirmationBoxSubHeading')}
      leftBtTitle={t('HealthProfile.NoKeepIt')}
      onLeftButtonClcik={() => setLeaving(undefined)}
      rightBtTitle={t('HealthProfile.YesDiscard')}
      onRighButtonClick={() => {
        leaving?.leave();
        // The screen may stay below the one that has opened.
        setLeaving(undefined);
      }}
    />
  );
}
