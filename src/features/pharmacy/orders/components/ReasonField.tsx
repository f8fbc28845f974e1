import { useState } from 'react';
import { useText } from '@/base/texts/text';
import { useCustomTheme } from '@/base/theme/orbisk';
import { FloatingDropdown } from '@/components/fields/FloatingDropdown';
import type { Reason } from '../logic/reasons';
import { OrderReasons } from './OrderReasons';

interface Props {
  kind: 'cancel' | 'return';
  reasons: readonly Reason[];
  chosen?: Reason;
  onSelect: (reason: Reason) => void;
  /** Somebody wanted to go on without one. */
  isMissing: boolean;
}

/** The reason for something, and the sheet in which it is chosen. */
export function ReasonField({ isMissing, ...given }: Props) {
  const t = useText();
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <FloatingDropdown
        theme={useCustomTheme()}
        placeholder={t('ReturnOrder.selectReason')}
        value={given.chosen?.text}
        errorMessage={isMissing && !given.chosen ? t('OrderReason.missing') : null}
        onClickDropdownField={() => setIsOpen(true)}
        parentStyle={{ marginTop: 0 }}
      />
      <OrderReasons {...given} visible={isOpen} onClose={() => setIsOpen(false)} />
    </>
  );
}
