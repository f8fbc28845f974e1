import { openDialog } from '@/base/store/slices/commonUI';
import { store } from '@/base/store/store';
import { useText } from '@/base/texts/text';
import { renderAutomationIDs } from '@/components/automation/ids';
import { PharmacyAutomationIds } from '@/components/automation/pharmacyIds';
import type { PickedFile } from '@/components/picking/files';
import { ImagePicker } from '@/components/picking/ImagePicker';
import { errorMessageToast } from '@/server/network/toasts';
import type { PickedFiles } from './useUpload';

const MAX_FILES = 9;

interface Props {
  show: boolean;
  hide: () => void;
  onChoose: (picked: PickedFiles) => void;
  /** `title` and `message` replace the usual texts. */
  title?: string;
  message?: string;
  /** What the files are for, if the messages about refused files are different there. */
  purpose?: 'pharmacy' | 'homecare';
}

/** Lets the user pick photos and files of this phone. The picker itself reports files that are too large. */
export function DocumentPicker({ show, hide, onChoose, title, message, purpose }: Props) {
  const t = useText();
  function handleFiles(picked?: PickedFile | PickedFile[], someTooLarge = false, count = 0) {
    const files = [picked ?? []].flat();
    if (Math.max(count, files.length) > MAX_FILES) errorMessageToast(t('DocumentUpload.uploadError'));
    else if (files.length) onChoose({ files, someTooLarge });
  }
  return (
    <ImagePicker
      show={show}
      hide={hide}
      title={title ?? t('WaitingRoom.UploadDocument')}
      message={message ?? t('WaitingRoom.ImageOptionDesc')}
      actions={[
        t('CompleteProfile.camera'),
        t('CompleteProfile.gallery'),
        t('DocumentUpload.file'),
        t('Button.cancel'),
      ]}
      openDialog={dialog => store.dispatch(openDialog(dialog))}
      multiple
      automation={purpose && renderAutomationIDs(PharmacyAutomationIds.PRESCRIPTION_UPLOAD.PICKER)}
      noCrop={!!purpose}
      isFromVideoConsultation={!purpose}
      isFromEpharmacy={purpose === 'pharmacy'}
      isFromHomecare={purpose === 'homecare'}
      onChooseImage={handleFiles}
    />
  );
}
