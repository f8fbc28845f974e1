import { StyleSheet, Text, View } from 'react-native';
import { FLAGSMITH_FLAGS, useFlagEnabled } from '@/base/helpers/flags';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { removeSpace, renderAutomationIDs } from '@/components/automation/ids';
import { ProductAutomationIds } from '@/components/automation/productIds';
import { RenderHTML } from '@/components/html/RenderHTML';
import { Price } from '@/components/money/Price';
import type { PharmacyProduct } from '../../data/types';
import { isInStock } from '../../logic/isInStock';
import { priceNow } from '../../logic/priceNow';

interface Props {
  product: PharmacyProduct & { lowestPriceLabel?: string };
}

/** The current price of a product, its loyalty points and its stock. */
export function PriceAndStock({ product }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const hasPoints = useFlagEnabled(FLAGSMITH_FLAGS.SECURE_CONFIG);
  const { price, currency, loyaltyPoints = 0, lowStock, availableStock, lowestPriceLabel } = product;
  const soldOutText = t('ProductDetail.outOfStock');
  return (
    <View style={styles.container}>
      <View style={styles.row}>
        <Price amount={priceNow(product)} previousAmount={price} currency={currency} size="large" />
        {hasPoints && loyaltyPoints > 0 && (
          <View accessible style={styles.points}>
            <Text style={styles.pointsText}>{t('ProductPage.points', { count: loyaltyPoints })}</Text>
          </View>
        )}
      </View>
      <View style={styles.row}>
        {!!lowestPriceLabel && <RenderHTML text={lowestPriceLabel} textStyle={styles.lowest} />}
        {!!lowStock && !!availableStock && (
          <Text style={styles.stock} {...renderAutomationIDs(ProductAutomationIds.BADGES.STOCK)}>
            {t('ProductDetail.stockLeft', { count: availableStock })}
          </Text>
        )}
        {!isInStock(product) && (
          <Text style={styles.stock} {...renderAutomationIDs(removeSpace(soldOutText))}>
            {soldOutText}
          </Text>
        )}
      </View>
    </View>
  );
}

const Styles = ({ border, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    container: { gap: 4 },
    row: {
      flexDirection: 'row',
      flexWrap: 'wrap',
      alignItems: 'center',
      justifyContent: 'space-between',
      columnGap: 12,
    },
    points: {
      paddingHorizontal: 12,
      paddingVertical: 6,
      borderWidth: 1,
      borderRadius: 8,
      borderColor: border.border_default,
    },
    pointsText: { ...typography.footer_bold, color: text.text_heading },
    lowest: { ...typography.footer_bold, color: text.action },
    stock: { ...typography.footer_bold, color: text.caution_action },
  });
