import { useNavigation } from '@react-navigation/native';
import { useRef, useState } from 'react';
import { useUnsavedChanges } from '@/base/navigation/unsavedChanges';
import { useConfirmBeforeLeaving } from '@/base/navigation/useConfirmBeforeLeaving';
import { useText } from '@/base/texts/text';
import { ConfirmationModal } from '@/components/dialogs/ConfirmationModal';

interface Props {
  /** There are uploaded files that the doctor doesn't see yet. */
  isDue: boolean;
  /** They are saved, and the page closes by itself. */
  isSaved: () => boolean;
  /** Takes them away, as far as the service does it now. */
  discard: () => Promise<void>;
}

/** Asks whoever leaves without saving. Nobody is kept on the page because the service fails. */
export function DiscardQuestion({ isDue, isSaved, discard }: Props) {
  const t = useText();
  const { dispatch, isFocused } = useNavigation();
  const [leaving, setLeaving] = useState<{ leave: () => void }>();
  const isLeaving = useRef(false);
  const ask = (leave: () => void) => (isLeaving.current || isSaved() ? leave() : setLeaving({ leave }));
  useConfirmBeforeLeaving(isDue, action => ask(() => dispatch(action)));
  useUnsavedChanges(isDue, ask);

  async function leaveWithout() {
    const { leave } = leaving!;
    setLeaving(undefined);
    // Whoever presses again meanwhile has decided already, and leaves at once.
    isLeaving.current = true;
    await discard();
    if (isFocused()) leave();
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
