import { StyleSheet, Text, View } from 'react-native';
import { useCustomTheme } from '@/base/theme/orbisk';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { OverlayTitle } from '@/components/dialogs/Overlay';
import { BottomModal } from '@/components/sheets/BottomModal';
import { sheetContent } from '@/components/sheets/sheetContent';
import type { CartItem } from '../../data/pharmacyCart';
import { ItemLine } from './ItemLine';

interface Action {
  title: string;
  onPress: () => void;
}

interface Props {
  visible: boolean;
  title: string;
  text: string;
  items: readonly CartItem[];
  actions: readonly Action[];
  isBusy: boolean;
  onClose: () => void;
}

/** What in the cart can't be ordered as it is, and what one can do about it. */
export function OutOfStockSheet({ visible, title, text, items, actions, isBusy, onClose }: Props) {
  const theme = useCustomTheme();
  const styles = Styles(useTokenizedTheme());
  const { primary_L, secondary_L } = theme.submitButtonTypes(theme);
  return (
    <BottomModal theme={theme} visible={visible} onClose={onClose}>
      <View style={styles.content}>
        <OverlayTitle style={styles.title}>{title}</OverlayTitle>
        <Text style={styles.text}>{text}</Text>
        {items.map(item => (
          <ItemLine key={item.sku} item={item} />
        ))}
        {actions.map((action, index) => (
          <ThemedSubmitButton
            key={action.title}
            theme={theme}
            type={index ? secondary_L : primary_L}
            title={action.title}
            disabled={isBusy}
            onPress={action.onPress}
          />
        ))}
      </View>
    </BottomModal>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    content: sheetContent,
    title: { ...typography.title_bold, color: text.text_heading },
    text: { ...typography.content_regular, color: text.text_body },
  });
