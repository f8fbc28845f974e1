import Boxes from 'lucide-react-native/icons/boxes';
import { StyleSheet, Text, View } from 'react-native';
import { line } from '@/base/pictures/picture';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import { Price } from '@/components/money/Price';
import type { Product } from '../../data/types';
import { priceNow } from '../../logic/priceNow';
import { Section } from './Section';

const boxes = line(Boxes);

interface Props {
  product: Product;
  onPress: () => void;
}

/** What several of a product cost together. */
export function BundleDealCard({ product, onPress }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { tierPrices = [], currency } = product;
  if (!tierPrices.length || product.isRxRequired || !product.inStock) return null;
  return (
    <Section title={t('ProductPage.packs')} isFramed>
      <Press onPress={onPress} heldOpacity={0.6} style={styles.rows}>
        {tierPrices.map(pack => (
          <View key={pack.quantity} style={styles.row}>
            <Graphic source={boxes} style={styles.icon} />
            <Text style={styles.text}>{t('BundleDeal.packItemsOFF', { ...pack })}</Text>
            <Price
              amount={pack.price}
              before={priceNow(product) * pack.quantity}
              currency={currency}
              size="small"
            />
          </View>
        ))}
      </Press>
    </Section>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    rows: { gap: 12, paddingVertical: 16 },
    row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
    icon: { width: 18, height: 18, tintColor: text.action },
    text: { ...typography.content_semibold, flex: 1, color: text.text_heading },
  });
