import { useNavigation } from '@react-navigation/native';
import type { DocumentReference } from 'fhir/r4';
import { useText } from '@/base/texts/text';
import { useResumableUpload } from '@/features/documents/shared/useResumableUpload';
import type { PickedFiles } from '@/features/documents/shared/useUpload';
import { deviceEvents } from '@/platform/events';
import { deferredToast } from '@/server/network/toasts';

/** Uploads chosen files and leads on to their titles. Whoever has gone elsewhere meanwhile stays there, and is told. */
export function useFirstFiles(
  upload: (picked: PickedFiles) => Promise<DocumentReference[] | undefined>,
  openTitles: (documents: DocumentReference[]) => void,
) {
  const t = useText();
  const { isFocused } = useNavigation();
  return useResumableUpload(async picked => {
    const documents = await upload(picked);
    if (!documents?.length) return;
    if (isFocused()) return openTitles(documents);
    // The list of documents may be in front again, and has been read before these were there.
    deviceEvents.emit('OpenedAgain');
    deferredToast(t('DocumentUpload.unnamed'));
  });
}
