import type { ReactNode } from 'react';
import { useText } from '@/base/texts/text';
import { ReasonSheet } from '@/components/sheets/ReasonSheet';
import type { useCancelPackage } from '../logic/useCancelPackage';

interface Props {
  cancelling: ReturnType<typeof useCancelPackage>;
  /** What becomes of the money. */
  children?: ReactNode;
}

/** Asks why somebody cancels a package. */
export function CancelSheet({ cancelling, children }: Props) {
  const t = useText();
  return (
    <ReasonSheet
      {...cancelling.sheet}
      title={t('CancellationRequest.pickerTitle')}
      text={t('CancellationRequest.subText')}
      confirmLabel={t('MyPackage.cancel')}
    >
      {children}
    </ReasonSheet>
  );
}
