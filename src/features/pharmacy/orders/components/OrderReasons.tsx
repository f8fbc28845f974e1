import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { RadioGroup } from '@/components/choices/RadioGroup';
import { RadioRow } from '@/components/choices/RadioRow';
import { OverlayScroll, OverlayTitle } from '@/components/dialogs/Overlay';
import { BottomModal } from '@/components/sheets/BottomModal';
import { sheetContent } from '@/components/sheets/sheetContent';
import type { Reason } from '../logic/reasons';

interface Props {
  /** What it is a reason for. */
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
  const styles = Styles(useTokenizedTheme());
  const [value, setValue] = useState(chosen?.value);
  const marked = reasons.find(reason => reason.value === value);
  const [title, description] = words[kind];
  return (
    <BottomModal isDimmed="softly" visible={visible} onClose={onClose} scrolls={false}>
      <View style={styles.sheet}>
        <OverlayTitle style={styles.title}>{t(title)}</OverlayTitle>
        <Text style={styles.text}>{t(description)}</Text>
        <OverlayScroll>
          <RadioGroup accessibilityLabel={t(title)}>
            {reasons.map(reason => (
              <RadioRow
                key={reason.value}
                label={reason.text}
                isOn={reason === marked}
                onChange={() => setValue(reason.value)}
              />
            ))}
          </RadioGroup>
        </OverlayScroll>
        <ThemedSubmitButton
          title={t('CancelOrder.done')}
          disabled={!marked}
          onPress={() => {
            onSelect(marked!);
            onClose();
          }}
        />
      </View>
    </BottomModal>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    sheet: { ...sheetContent, flexShrink: 1 },
    title: { ...typography.title_bold, color: text.text_heading },
    text: { ...typography.content_regular, color: text.text_body },
  });
