/*
 * Shows a bottom sheet with a translated heading and one paragraph. It keeps no state of its own:
 * the caller holds `visible` and gets `onClose` from the modal.
 */
import { StyleSheet, Text } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { removeSpace, renderAutomationIDs } from '@/components/automation/ids';
import { OverlayTitle } from '@/components/dialogs/Overlay';
import { BottomModal } from '@/components/sheets/BottomModal';
import { sheetContent } from '@/components/sheets/sheetContent';

interface Props {
  visible: boolean;
  onClose: () => void;
}

/** Explains that the address of an order can't be changed. Pages outside this repository open this sheet. */
export function CantChangeAddress({ visible, onClose }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  // Each string is used twice, as shown text and, through removeSpace, as the source of its
  // automation IDs. A new wording or language therefore changes those IDs too.
  const [title, text] = [t('Prescription_eRx.changeAddress'), t('Prescription_eRx.changeAddressTxt')];
  return (
    <BottomModal visible={visible} onClose={onClose} customPadding={styles.sheet}>
      <OverlayTitle style={styles.title} {...renderAutomationIDs(removeSpace(title))}>
        {title}
      </OverlayTitle>
      <Text style={styles.text} {...renderAutomationIDs(removeSpace(text))}>
        {text}
      </Text>
    </BottomModal>
  );
}

/**
 * Called with the current theme on each render, so colours and fonts follow a theme change.
 */
const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    sheet: sheetContent,
    title: { ...typography.title_bold, color: text.text_heading },
    text: { ...typography.subhead_medium, color: text.text_body },
  });
