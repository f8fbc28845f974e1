import { useState } from 'react';
import { useText } from '@/base/texts/text';
import { ReasonSheet, type Reason } from '@/components/sheets/ReasonSheet';

interface Props {
  /** Whether products are cancelled or returned. */
  kind: 'cancel' | 'return';
  visible: boolean;
  onClose: () => void;
  reasons: readonly Reason[];
  chosen?: Reason;
  onSelect: (reason: Reason) => void;
}

const words = {
  cancel: ['CancelOrder.reasonForCancellation', 'CancelOrder.descriptionForCancellation'],
  return: ['ReturnOrder.reasonForCancellation', 'ReturnOrder.descriptionForCancellation'],
} as const;

/** Why somebody calls something off or sends it back. Another product wants another `key`. */
export function OrderReasons({ kind, visible, onClose, reasons, chosen, onSelect }: Props) {
  const t = useText();
  const [value, setValue] = useState(chosen?.value);
  const [title, description] = words[kind];
  return (
    <ReasonSheet
      visible={visible}
      onClose={onClose}
      title={t(title)}
      text={t(description)}
      reasons={reasons}
      selectedValue={value}
      onChoose={setValue}
      confirmLabel={t('CancelOrder.done')}
      onConfirm={() => {
        onSelect(reasons.find(reason => reason.value === value)!);
        onClose();
      }}
    />
  );
}
