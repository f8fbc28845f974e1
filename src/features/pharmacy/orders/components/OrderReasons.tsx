import { useState } from 'react';
import { useText } from '@/base/texts/text';
import { QueryBody } from '@/components/screen/QueryBody';
import { ReasonSheet, type Reason } from '@/components/sheets/ReasonSheet';
import type { Reasons } from '../logic/reasons';

interface Props extends Reasons {
  /** Whether products are cancelled or returned. */
  kind: 'cancel' | 'return';
  visible: boolean;
  onClose: () => void;
  selectedReason?: Reason;
  onSelect: (reason: Reason) => void;
}

const texts = {
  cancel: ['CancelOrder.reasonForCancellation', 'CancelOrder.descriptionForCancellation'],
  return: ['ReturnOrder.reasonForCancellation', 'ReturnOrder.descriptionForCancellation'],
} as const;

/** The sheet to select the reason for a cancellation or a return. Use another `key` for another product. */
export function OrderReasons({ kind, visible, onClose, reasons, query, selectedReason, onSelect }: Props) {
  const t = useText();
  const [value, setValue] = useState(selectedReason?.value);
  const [title, description] = texts[kind];
  return (
    <ReasonSheet
      visible={visible}
      onClose={onClose}
      title={t(title)}
      text={t(description)}
      reasons={reasons}
      selectedValue={value}
      onSelect={setValue}
      confirmLabel={t('CancelOrder.done')}
      onConfirm={() => {
        onSelect(reasons.find(reason => reason.value === value)!);
        onClose();
      }}
    >
      {!reasons.length && (
        <QueryBody query={query} isEmpty={() => true}>
          {() => null}
        </QueryBody>
      )}
    </ReasonSheet>
  );
}
