import { openDialog } from '@/base/store/slices/commonUI';
import { store } from '@/base/store/store';
import { useText } from '@/base/texts/text';
import type { PickedFile } from '@/components/picking/files';
import { ImagePicker } from '@/components/picking/ImagePicker';

interface Props {
  show: boolean;
  title: string;
  hide: () => void;
  onChoose: (photo: PickedFile) => void;
  isDocument?: boolean;
}

/** Takes a photo with the camera, or chooses one from the phone. */
export function PhotoPicker({ show, title, hide, onChoose, isDocument }: Props) {
  const t = useText();
  return (
    <ImagePicker
      show={show}
      hide={hide}
      title={title}
      actions={[t('CompleteProfile.camera'), t('CompleteProfile.gallery'), t('Button.cancel')]}
      openDialog={dialog => store.dispatch(openDialog(dialog))}
      isEmirateId={isDocument}
      onChooseImage={(photo?: PickedFile) => photo && onChoose(photo)}
    />
  );
}
