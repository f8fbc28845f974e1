import { useNavigation } from '@react-navigation/native';
import { useRef, useState } from 'react';
import { useUnfinished } from '@/base/navigation/unfinished';
import { useBeforeLeaving } from '@/base/navigation/useBeforeLeaving';
import { useText } from '@/base/texts/text';
import { ConfirmationModal } from '@/components/dialogs/ConfirmationModal';

interface Props {
  /** There are uploaded files that the doctor doesn't see yet. */
  isDue: boolean;
  /** They are saved, and the page closes by itself. */
  isSaved: () => boolean;
  /** Takes them away. Whoever can't do so stays. */
  discard: () => Promise<boolean | undefined>;
}

/** Asks whoever leaves without saving, and leaves nothing behind. */
export function DiscardQuestion({ isDue, isSaved, discard }: Props) {
  const t = useText();
  const { dispatch } = useNavigation();
  const [leaving, setLeaving] = useState<{ leave: () => void }>();
  const isLeaving = useRef(false);
  const ask = (leave: () => void) => (isLeaving.current || isSaved() ? leave() : setLeaving({ leave }));
  useBeforeLeaving(isDue, action => ask(() => dispatch(action)));
  useUnfinished(isDue, ask);

  async function leaveWithout() {
    const { leave } = leaving!;
    setLeaving(undefined);
    if (!(await discard())) return;
    isLeaving.current = true;
    leave();
    // The page may stay below the one that has opened.
    isLeaving.current = false;
  }

  return (
    <ConfirmationModal
      isvisible={!!leaving}
      title={t('DocumentUpload.discardTitle')}
      description={t('DocumentUpload.discardText')}
      leftBtTitle={t('DocumentUpload.stay')}
      onLeftButtonClcik={() => setLeaving(undefined)}
      rightBtTitle={t('DocumentUpload.discard')}
      onRighButtonClick={() => void leaveWithout()}
    />
  );
}
