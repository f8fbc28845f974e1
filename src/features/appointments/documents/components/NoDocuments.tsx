import { useText } from '@/base/texts/text';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { PlaceholderView } from '@/components/screen/PlaceholderView';
import { UploadDocumentsIcons } from '@/features/documents/shared/pictures';

/** Stands where the documents for the doctor will be. */
export function NoDocuments() {
  const t = useText();
  return (
    <PlaceholderView
      theme={useTokenizedTheme()}
      image={UploadDocumentsIcons.NO_DOCUMENTS}
      title={t('DocumentUpload.none')}
      description={t('DocumentUpload.whyAdd')}
    />
  );
}
