/*
 * Shows a report's title with a back arrow and, if there is a document, an icon that downloads it.
 */
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { HeaderWithIcons } from '@/components/headers/HeaderWithIcons';
import { useDownload } from '@/features/documents/shared/useDownload';
import { downloadIcon } from './recordPictures';

interface Props {
  title: string;
  /** The URL of the document to download. */
  url?: string;
  /**
   * Called just before a download starts, so not for a press that is ignored.
   */
  onDownload?: () => void;
  onBack: () => void;
}

/** The header of a report. */
export function ReportHeader({ title, url, onDownload, onBack }: Props) {
  const t = useText();
  const download = useDownload();
  return (
    <HeaderWithIcons
      headerTitle={title}
      leftImage={CommonImages.ARROW_LEFT}
      leftImageOnClick={onBack}
      rightImage2={url && downloadIcon}
      rightImage2Label={t('Lab.download')}
      rightImage2OnClick={() => {
        // A press during a running download does nothing, which prevents a second copy. The file
        // name ends in whole seconds: 1700000000999 ms gives 1700000000.
        if (!url || download.isPending) return;
        onDownload?.();
        void download.mutateAsync(url, `LabReport-${Math.floor(Date.now() / 1000)}`);
      }}
    />
  );
}
