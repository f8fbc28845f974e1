/*
 * Lists services by name and asks whether to go on without them. Closing the sheet counts as
 * cancelling, so services are given up only through the explicit answer to continue.
 */
import { StyleSheet, Text } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { HomecareAutomationIds } from '@/components/automation/homecareIds';
import { NoticeSheet } from '@/components/sheets/NoticeSheet';

const { HC_CART } = HomecareAutomationIds;

interface Props {
  /**
   * Plain names are enough, as the sheet only prints them. Rows are keyed by position, so two
   * services with the same name don't clash, and since rows hold no state, a changed order does no
   * harm.
   */
  names: readonly string[];
  /** Takes them out of the cart. */
  onProceed: () => void;
  /** Goes back to the previous address. */
  onCancel: () => void;
}

/** What isn't offered at the address that somebody has just chosen. */
export function LostSheet({ names, onProceed, onCancel }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  return (
    <NoticeSheet
      title={t('HomecareCart.beforeChange')}
      text={t('HomecareCart.beforeChangeDesc')}
      automation={HC_CART.BOTTOM_SLOT_CHECKOUT_VIEW}
      answers={[
        {
          title: t('MultiDateCart.continue'),
          automation: HC_CART.PROCEED_NOT_AVAILABLE_ITEM,
          onPress: onProceed,
        },
        {
          title: t('CareCart.keepAddress'),
          automation: HC_CART.CANCEL_NOT_AVAILABLE_ITEM,
          onPress: onCancel,
        },
      ]}
      onClose={onCancel}
    >
      {names.map((name, index) => (
        <Text key={index} style={styles.name}>{`•  ${name}`}</Text>
      ))}
    </NoticeSheet>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({ name: { ...typography.subhead_medium, color: text.text_heading } });
