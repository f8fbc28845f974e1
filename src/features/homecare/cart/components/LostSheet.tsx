import { StyleSheet, Text, View } from 'react-native';
import { useText } from '@/base/texts/text';
import { useCustomTheme } from '@/base/theme/orbisk';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { HomecareAutomationIds } from '@/components/automation/homecareIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { OverlayTitle } from '@/components/dialogs/Overlay';
import { BottomModal } from '@/components/sheets/BottomModal';
import { sheetContent } from '@/components/sheets/sheetContent';

const { HC_CART } = HomecareAutomationIds;

interface Props {
  names: readonly string[];
  /** Takes them out of the cart. */
  onProceed: () => void;
  /** To the address of before. */
  onCancel: () => void;
}

/** What isn't offered at the address that somebody has just chosen. */
export function LostSheet({ names, onProceed, onCancel }: Props) {
  const t = useText();
  const theme = useCustomTheme();
  const styles = Styles(useTokenizedTheme());
  return (
    <BottomModal theme={theme} visible onClose={onCancel}>
      <View style={styles.content} {...renderAutomationIDs(HC_CART.BOTTOM_SLOT_CHECKOUT_VIEW)}>
        <OverlayTitle style={styles.title}>{t('HomecareCart.beforeChange')}</OverlayTitle>
        <Text style={styles.text}>{t('HomecareCart.beforeChangeDesc')}</Text>
        {names.map((name, index) => (
          <Text key={index} style={styles.name}>{`•  ${name}`}</Text>
        ))}
        <ThemedSubmitButton
          theme={theme}
          title={t('MultiDateCart.continue')}
          onPress={onProceed}
          textAutomationID={renderAutomationIDs(HC_CART.PROCEED_NOT_AVAILABLE_ITEM)}
        />
        <ThemedSubmitButton
          theme={theme}
          type={theme.submitButtonTypes(theme).secondary_L}
          title={t('CareCart.keepAddress')}
          onPress={onCancel}
          textAutomationID={renderAutomationIDs(HC_CART.CANCEL_NOT_AVAILABLE_ITEM)}
        />
      </View>
    </BottomModal>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    content: sheetContent,
    title: { ...typography.title_bold, color: text.text_heading },
    text: { ...typography.subhead_regular, color: text.text_body },
    name: { ...typography.subhead_medium, color: text.text_heading },
  });
