import { useState } from 'react';
import { useText } from '@/base/texts/text';
import { FloatingDropdown } from '@/components/fields/FloatingDropdown';
import type { Reason } from '@/components/sheets/ReasonSheet';
import type { Reasons } from '../logic/reasons';
import { OrderReasons } from './OrderReasons';

interface Props extends Reasons {
  kind: 'cancel' | 'return';
  chosen?: Reason;
  onSelect: (reason: Reason) => void;
  /** Marks the missing reason, after somebody has tried to go on. */
  isMissing: boolean;
}

/** The reason for something, and the sheet in which it is chosen. */
export function ReasonField({ isMissing, refetch, ...given }: Props) {
  const t = useText();
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <FloatingDropdown
        placeholder={t('ReturnOrder.selectReason')}
        value={given.chosen?.text}
        errorMessage={isMissing && !given.chosen ? t('CancellationRequest.errorMessage') : null}
        onClickDropdownField={() => {
          if (!given.reasons.length) refetch();
          setIsOpen(true);
        }}
        parentStyle={{ marginTop: 0 }}
      />
      <OrderReasons {...given} visible={isOpen} onClose={() => setIsOpen(false)} />
    </>
  );
}
