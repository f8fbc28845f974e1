import { useNavigation } from '@react-navigation/native';
import type { DocumentReference } from 'fhir/r4';
import { useText } from '@/base/texts/text';
import { useResumableUpload } from '@/features/documents/shared/useResumableUpload';
import type { PickedFiles } from '@/features/documents/shared/useUpload';
import { deviceEvents } from '@/platform/events';
import { deferredToast } from '@/server/network/toasts';

/** Uploads files, and then opens the screen for their titles. Users who have left meanwhile only see a message. */
export function useUploadAndName(
  upload: (picked: PickedFiles) => Promise<DocumentReference[] | undefined>,
  openTitleScreen: (documents: DocumentReference[]) => void,
) {
  const t = useText();
  const { isFocused } = useNavigation();
  return useResumableUpload(async picked => {
    const documents = await upload(picked);
    if (!documents?.length) return;
    if (isFocused()) return openTitleScreen(documents);
    // The list of documents may be visible again, with data from before this upload.
    deviceEvents.emit('OpenedAgain');
    deferredToast(t('DocumentUpload.unnamed'));
  });
}
