import { useNavigation, type NavigationAction } from '@react-navigation/native';
import { useState } from 'react';
import { useBeforeLeaving } from '@/base/navigation/useBeforeLeaving';
import { useText } from '@/base/texts/text';
import { ConfirmationModal } from '@/components/dialogs/ConfirmationModal';

interface Props {
  /** Something is unfinished. */
  isDue: boolean;
  /** Whether the screen closes by itself: then it doesn't ask. */
  isOver: () => boolean;
  /** Says what is lost by leaving. */
  description: string;
}

/** Asks before somebody leaves a screen that isn't finished, whichever way they go. */
export function LeaveQuestion({ isDue, isOver, description }: Props) {
  const t = useText();
  const navigation = useNavigation();
  const [leaving, setLeaving] = useState<NavigationAction>();
  useBeforeLeaving(isDue && !leaving, action => {
    if (isOver()) navigation.dispatch(action);
    else setLeaving(action);
  });
  return (
    <ConfirmationModal
      isvisible={!!leaving}
      title={t('HealthProfile.confirmationBoxHeading')}
      description={description}
      leftBtTitle={t('HealthProfile.NoKeepIt')}
      onLeftButtonClcik={() => setLeaving(undefined)}
      rightBtTitle={t('HealthProfile.YesDiscard')}
      onRighButtonClick={() => leaving && navigation.dispatch(leaving)}
    />
  );
}
