/*
 * Shows a picture, a title and a reason to add documents; the parent decides when the list counts
 * as empty.
 */
import { useText } from '@/base/texts/text';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { UploadDocumentsIcons } from '@/features/documents/shared/pictures';

/** The placeholder of an empty list of documents. */
export function NoDocuments() {
  const t = useText();
  return (
    <PlaceholderView
      image={UploadDocumentsIcons.NO_DOCUMENTS}
      title={t('DocumentUpload.none')}
      description={t('DocumentUpload.whyAdd')}
    />
  );
}
