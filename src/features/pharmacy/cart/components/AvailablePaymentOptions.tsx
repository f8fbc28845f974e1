/*
 * Draws a row of card logos from the app's configuration, each with a spoken name in the user's
 * language.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { fastly } from '@/base/helpers/imageAddress';
import { isRTL } from '@/base/texts/language';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { CartAutomationIds } from '@/components/automation/cartIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import { Graphic } from '@/components/images/Graphic';
import { availablePaymentOptionsSelector } from '@/server/configuration/appConfig';

/** The logos of the cards that the pharmacy accepts. */
export function AvailablePaymentOptions() {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const cards = useSelector(availablePaymentOptionsSelector);
  // Without configured cards the whole section disappears, so no title stands above an empty row.
  if (!cards.length) return null;
  // The size given to fastly is the same 50 by 29 as in the style of the logo, so change both
  // together. The index can be the key because the logos are only displayed and keep nothing of
  // their own that a new order could mix up.
  return (
    <View style={styles.section}>
      <Text style={styles.title}>{t('MyCart.AvailablePaymentOption')}</Text>
      <View style={styles.row}>
        {cards.map(({ illustration, value, valueAr }, index) => (
          <Graphic
            key={index}
            source={fastly(illustration, { width: 50, height: 29 })}
            style={styles.sign}
            accessibilityLabel={isRTL() ? valueAr : value}
            {...renderAutomationIDs(CartAutomationIds.CART.PAYMENT_OPTION)}
          />
        ))}
      </View>
    </View>
  );
}

/**
 * The row wraps, so logos that don't fit move to another line instead of being cut off.
 */
const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    section: { gap: 8 },
    title: { ...typography.content_semibold, color: text.text_body },
    row: { flexDirection: 'row', flexWrap: 'wrap', gap: 16 },
    sign: { width: 50, height: 29, borderWidth: 1, borderColor: border.border_default },
  });
