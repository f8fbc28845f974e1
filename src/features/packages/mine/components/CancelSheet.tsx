/*
 * Passes the `sheet` part of useCancelPackage on to ReasonSheet, so that the open state, the
 * reasons and the choice stay in the hook, and adds only the texts and an optional note.
 */
import type { ReactNode } from 'react';
import { useText } from '@/base/texts/text';
import { ReasonSheet } from '@/components/sheets/ReasonSheet';
import type { useCancelPackage } from '../logic/useCancelPackage';

interface Props {
  cancellation: ReturnType<typeof useCancelPackage>;
  /** A note about the refund. */
  children?: ReactNode;
}

/** Asks the user why they cancel a package. */
export function CancelSheet({ cancellation, children }: Props) {
  const t = useText();
  return (
    <ReasonSheet
      {...cancellation.sheet}
      title={t('CancellationRequest.pickerTitle')}
      text={t('CancellationRequest.subText')}
      confirmLabel={t('MyPackage.cancel')}
    >
      {children}
    </ReasonSheet>
  );
}
