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
import type { Together } from '../logic/useTogether';
import type { OpenAnother } from '../logic/useOpenAnother';
import { FbtItem } from './FbtItem';
import { ProductPart } from './ProductPart';

const plus = lineIcon(Plus);

/** The name of this section in reports. */
export const TOGETHER = 'pdp - fbt';

interface Props extends Pick<ViewProps, 'onLayout'> {
  together: Together;
  currency?: string;
  around: AnalyticsContext;
  onOpen: OpenAnother;
  /** The name of the section in reports. */
  section?: string;
  /** The product that was just added to the cart. */
  bought?: string;
}

/** What is often bought together, to take all of it along with one press. */
export function FbtSection({
  together,
  currency,
  around,
  onOpen,
  section = TOGETHER,
  bought,
  onLayout,
}: Props) {
  const t = useText();
  const { text } = useTokenizedTheme();
  const { width, height } = useWindowDimensions();
  const { entries, count, sum } = together;
  const see = useReportListView(
    entries.map(({ product }) => product),
    { ...around, section },
  );
  if (!entries.length) return null;

  return (
    <ProductPart isWide title={t('ProductDetail.FrequentlyBoughtTogether')} onLayout={onLayout}>
      {/* The lowest part of the window is covered by the page's button or the foot of the sheet. */}
      <InViewPort onChange={see} parentViewSize={{ width, height: height * 0.89 }}>
        <ScrollView
          horizontal
          showsHorizontalScrollIndicator={false}
          {...overScrollMode}
          contentContainerStyle={styles.row}
        >
          {entries.map((entry, index) => (
            <View key={entry.product.sku} style={styles.entry}>
              {index > 0 && <Graphic source={plus} style={[styles.plus, { tintColor: text.text_body }]} />}
              <FbtItem
                entry={entry}
                isBought={entry.product.sku === bought}
                onPress={() => onOpen(section, entry.product, index)}
                onChoose={() => together.toggle(entry.product.sku, !entry.isChosen)}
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
              ? t('ProductPage.addTogether', { count, price: getPriceWithCurrency(sum, currency) })
              : t('ProductPage.chooseTogether')
          }
          disabled={!count}
          isBusy={together.isAdding}
          onPress={together.addToCartFbt}
        />
      </View>
    </ProductPart>
  );
}

const styles = StyleSheet.create({
  row: { gap: 6, paddingHorizontal: 16 },
  entry: { flexDirection: 'row', gap: 6 },
  plus: { alignSelf: 'center', width: 13, height: 13 },
  foot: { paddingHorizontal: 16 },
});
