import { useNavigation } from '@react-navigation/native';
import { useRef, useState } from 'react';
import { useUnsavedChanges } from '@/base/navigation/unsavedChanges';
import { useConfirmBeforeLeaving } from '@/base/navigation/useConfirmBeforeLeaving';
import { useText } from '@/base/texts/text';
import { ConfirmationModal } from '@/components/dialogs/ConfirmationModal';

interface Props {
  /** There are uploaded files that the doctor doesn't see yet. */
  hasUnsavedFiles: boolean;
  /** The files are saved, and the screen closes by itself. */
  isSaved: () => boolean;
  /** Deletes the files, as far as the service succeeds. */
  discard: () => Promise<void>;
}

/** Asks for confirmation when users leave without saving. They can leave even if the service fails. */
export function DiscardConfirmation({ hasUnsavedFiles, isSaved, discard }: Props) {
  const t = useText();
  const { dispatch, isFocused } = useNavigation();
  const [pendingAction, setPendingAction] = useState<{ leave: () => void }>();
  const isLeaving = useRef(false);
  const confirmLeaving = (leave: () => void) =>
    isLeaving.current || isSaved() ? leave() : setPendingAction({ leave });
  useConfirmBeforeLeaving(hasUnsavedFiles, action => confirmLeaving(() => dispatch(action)));
  useUnsavedChanges(hasUnsavedFiles, confirmLeaving);

  async function discardAndLeave() {
    const { leave } = pendingAction!;
    setPendingAction(undefined);
    // Users who press again meanwhile have already confirmed, so they leave immediately.
    isLeaving.current = true;
    await discard();
    if (isFocused()) leave();
    // This screen may stay open below another one that was opened meanwhile.
    isLeaving.current = false;
  }

  return (
    <ConfirmationModal
      isvisible={!!pendingAction}
      title={t('DocumentUpload.discardTitle')}
      description={t('DocumentUpload.discardText')}
      leftBtTitle={t('DocumentUpload.stay')}
      onLeftButtonClcik={() => setPendingAction(undefined)}
      rightBtTitle={t('DocumentUpload.discard')}
      onRighButtonClick={() => void discardAndLeave()}
    />
  );
}
