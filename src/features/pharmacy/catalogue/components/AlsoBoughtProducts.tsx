/*
 * Offers alternatives in up to two parts: a titled row of products that the caller supplies, and
 * below it the recommended rows, which are rendered in either case. Both get their analytics page
 * from the same context.
 */
import { StyleSheet, Text, View } from 'react-native';
import { PAGE_KEYS } from '@/base/helpers/flags';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import type { ProductCarousel } from '../../data/types';
import type { AnalyticsContext } from '../../shared/analyticsContext';
import { ProductRow } from '../../shared/ProductRow';
import { RecommendedRows } from './RecommendedRows';

/** Other products for users who haven't found an available one: those that others also buy, and recommendations. */
export function AlsoBoughtProducts({
  row,
  analyticsContext,
}: {
  /**
   * Without a row, or with one that has no products, the title is left out too, so no heading
   * stands above an empty space.
   */
  row?: ProductCarousel;
  analyticsContext: AnalyticsContext;
}) {
  const styles = Styles(useTokenizedTheme());
  return (
    <View style={styles.others}>
      {!!row?.data?.length && (
        <>
          <Text accessibilityRole="header" style={styles.title}>
            {preventLineBreaks(row.title)}
          </Text>
          <ProductRow
            products={row.data}
            analyticsContext={{ ...analyticsContext, section: row.title }}
            isReported
          />
        </>
      )}
      <RecommendedRows pageKey={PAGE_KEYS.AE_SEARCH_RESULT} page={analyticsContext.page} />
    </View>
  );
}

/**
 * The margin of -16 cancels a parent's padding of 16, and the title adds 16 again to stay in line
 * with the rest.
 */
const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    // The row scrolls to the edges of the window.
    others: { gap: 12, marginHorizontal: -16 },
    title: { ...typography.subhead_bold, paddingHorizontal: 16, color: text.text_heading },
  });
