import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { HeaderWithIcons } from '@/components/headers/HeaderWithIcons';
import { useDownload } from '@/features/documents/shared/useDownload';
import { downloadIcon } from './recordPictures';

interface Props {
  title: string;
  /** The document to download. */
  address?: string;
  onDownload?: () => void;
  onBack: () => void;
}

/** The bar above a report. */
export function ReportHeader({ title, address, onDownload, onBack }: Props) {
  const t = useText();
  const download = useDownload();
  return (
    <HeaderWithIcons
      headerTitle={title}
      leftImage={CommonImages.ARROW_LEFT}
      leftImageOnClick={onBack}
      rightImage2={address && downloadIcon}
      rightImage2Label={t('Lab.download')}
      rightImage2OnClick={() => {
        if (!address || download.isPending) return;
        onDownload?.();
        void download.mutate(address, `LabReport-${Math.floor(Date.now() / 1000)}`);
      }}
    />
  );
}
