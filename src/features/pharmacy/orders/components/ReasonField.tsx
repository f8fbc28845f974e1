import { useState } from 'react';
import { useText } from '@/base/texts/text';
import { FloatingDropdown } from '@/components/fields/FloatingDropdown';
import type { Reason } from '@/components/sheets/ReasonSheet';
import type { Reasons } from '../logic/reasons';
import { OrderReasons } from './OrderReasons';

interface Props extends Reasons {
  kind: 'cancel' | 'return';
  selectedReason?: Reason;
  onSelect: (reason: Reason) => void;
  /** Shows that the reason is missing, after the buyer has tried to continue. */
  isReasonMissing: boolean;
}

/** A field for the reason, which opens a sheet with all reasons. */
export function ReasonField({ isReasonMissing, ...rest }: Props) {
  const t = useText();
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <FloatingDropdown
        placeholder={t('ReturnOrder.selectReason')}
        value={rest.selectedReason?.text}
        errorMessage={isReasonMissing && !rest.selectedReason ? t('CancellationRequest.errorMessage') : null}
        onClickDropdownField={() => {
          if (!rest.reasons.length && !rest.query.isFetching) rest.query.refetch();
          setIsOpen(true);
        }}
        parentStyle={{ marginTop: 0 }}
      />
      <OrderReasons {...rest} visible={isOpen} onClose={() => setIsOpen(false)} />
    </>
  );
}
