/*
 * Shows a fixed row of three promises, each an icon above a short text. Nothing depends on the
 * product: the component takes no props, and only the language and the theme change what it draws.
 * The icons, text keys and automation ids come from one table, whose order is the order of the
 * columns.
 */
import BadgeCheck from 'lucide-react-native/icons/badge-check';
import ShieldCheck from 'lucide-react-native/icons/shield-check';
import Truck from 'lucide-react-native/icons/truck';
import { StyleSheet, Text, View } from 'react-native';
import { lineIcon } from '@/base/pictures/picture';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { removeSpace, renderAutomationIDs } from '@/components/automation/ids';
import { ProductAutomationIds } from '@/components/automation/productIds';
import { Graphic } from '@/components/images/Graphic';
import { ProductPageSection } from './ProductPageSection';

const { DELIVERY, PAYMENT, BRANDS } = ProductAutomationIds.SHIPMENT;

/**
 * The icons are made once, when the module loads. `as const` keeps each entry a tuple of picture,
 * text key and automation id, so the destructuring below has exact types. The text key is also the
 * React key and has to stay unique.
 */
const assurances = [
  [lineIcon(Truck), 'ProductDetail.trusterShipping', DELIVERY],
  [lineIcon(ShieldCheck), 'ProductDetail.securePayment', PAYMENT],
  [lineIcon(BadgeCheck), 'ProductDetail.genuineBrands', BRANDS],
] as const;

/** The pharmacy's promises for all its products. */
export function ShipmentData() {
  // Each text is translated twice, once to show it and once for its automation id, which therefore
  // differs between languages.
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  return (
    <ProductPageSection frame="rows">
      <View style={styles.row}>
        {assurances.map(([picture, text, id]) => (
          <View key={text} style={styles.column}>
            <Graphic source={picture} style={styles.icon} {...renderAutomationIDs(id)} />
            <Text numberOfLines={2} style={styles.text} {...renderAutomationIDs(removeSpace(t(text)))}>
              {t(text)}
            </Text>
          </View>
        ))}
      </View>
    </ProductPageSection>
  );
}

/**
 * With `flex: 1` the columns share the width equally, whatever the length of their texts.
 */
const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    row: { flexDirection: 'row', justifyContent: 'space-around', gap: 8, paddingVertical: 16 },
    column: { flex: 1, alignItems: 'center', gap: 8 },
    icon: { width: 28, height: 28, tintColor: text.action },
    text: { ...typography.footer_medium, textAlign: 'center', color: text.text_body },
  });
