import Plus from 'lucide-react-native/icons/plus';
import { ScrollView, StyleSheet, useWindowDimensions, View, type ViewProps } from 'react-native';
import { getPriceWithCurrency } from '@/base/helpers/money';
import { overScrollMode } from '@/base/helpers/screenSize';
import { lineIcon } from '@/base/pictures/picture';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme } from '@/base/theme/tokenized';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { Graphic } from '@/components/images/Graphic';
import { InViewPort } from '@/components/visibility/InViewPort';
import type { AnalyticsContext } from '../../shared/analyticsContext';
import { useReportListView } from '../../shared/useReportListView';
import type { BoughtTogether } from '../logic/useBoughtTogether';
import type { OpenRelatedProduct } from '../logic/useOpenRelatedProduct';
import { FbtItem } from './FbtItem';
import { ProductPageSection } from './ProductPageSection';

const plusIcon = lineIcon(Plus);

/** The name of this section in reports. */
export const FBT_SECTION = 'pdp - fbt';

interface Props extends Pick<ViewProps, 'onLayout'> {
  boughtTogether: BoughtTogether;
  currency?: string;
  analyticsContext: AnalyticsContext;
  onOpen: OpenRelatedProduct;
  /** The name of the section in reports. */
  section?: string;
  /** The sku of the product that was just added to the cart. */
  addedSku?: string;
}

/** The products that are frequently bought together, with a button that adds all selected ones. */
export function FbtSection({
  boughtTogether,
  currency,
  analyticsContext,
  onOpen,
  section = FBT_SECTION,
  addedSku,
  onLayout,
}: Props) {
  const t = useText();
  const { text } = useTokenizedTheme();
  const { width, height } = useWindowDimensions();
  const { entries, count, total } = boughtTogether;
  const reportView = useReportListView(
    entries.map(({ product }) => product),
    { ...analyticsContext, section },
  );
  if (!entries.length) return null;

  return (
    <ProductPageSection isWide title={t('ProductDetail.FrequentlyBoughtTogether')} onLayout={onLayout}>
      {/* The bottom of the window is covered by the page's button or the sheet's footer. */}
      <InViewPort onChange={reportView} parentViewSize={{ width, height: height * 0.89 }}>
        <ScrollView
          horizontal
          showsHorizontalScrollIndicator={false}
          {...overScrollMode}
          contentContainerStyle={styles.row}
        >
          {entries.map((entry, index) => (
            <View key={entry.product.sku} style={styles.entry}>
              {index > 0 && (
                <Graphic source={plusIcon} style={[styles.plus, { tintColor: text.text_body }]} />
              )}
              <FbtItem
                entry={entry}
                isAdded={entry.product.sku === addedSku}
                onPress={() => onOpen(section, entry.product, index)}
                onToggle={() => boughtTogether.toggle(entry.product.sku, !entry.isSelected)}
              />
            </View>
          ))}
        </ScrollView>
      </InViewPort>
      <View style={styles.foot}>
        <ThemedSubmitButton
          type="secondary_L"
          title={
            count
              ? t('ProductPage.addTogether', { count, price: getPriceWithCurrency(total, currency) })
              : t('ProductPage.chooseTogether')
          }
          disabled={!count}
          isBusy={boughtTogether.isAdding}
          onPress={boughtTogether.addToCartFbt}
        />
      </View>
    </ProductPageSection>
  );
}

const styles = StyleSheet.create({
  row: { gap: 6, paddingHorizontal: 16 },
  entry: { flexDirection: 'row', gap: 6 },
  plus: { alignSelf: 'center', width: 13, height: 13 },
  foot: { paddingHorizontal: 16 },
});
