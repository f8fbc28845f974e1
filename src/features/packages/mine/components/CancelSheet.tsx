import { useText } from '@/base/texts/text';
import { ReasonSheet } from '@/components/sheets/ReasonSheet';
import type { useCancelPackage } from '../logic/useCancelPackage';

interface Props {
  cancelling: ReturnType<typeof useCancelPackage>;
  /** What becomes of the money. */
  note?: string;
}

/** Asks why somebody cancels a package. */
export function CancelSheet({ cancelling, note }: Props) {
  const t = useText();
  return (
    <ReasonSheet
      {...cancelling.sheet}
      title={t('CancellationRequest.pickerTitle')}
      text={[note, t('CancellationRequest.subText')].filter(Boolean).join(' ')}
      action={t('MyPackage.cancel')}
    />
  );
}
