import { StyleSheet, Text, View } from 'react-native';
import { PAGE_KEYS } from '@/base/helpers/flags';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import type { ProductCarousel } from '../../data/types';
import { ProductRow } from '../../shared/ProductRow';
import type { AnalyticsContext } from '../../shared/analyticsContext';
import { RecommendedRows } from './RecommendedRows';

/** What others buy, for whoever can't have what they were looking for, and what the shop recommends them. */
export function OthersBuy({ row, around }: { row?: ProductCarousel; around: AnalyticsContext }) {
  const styles = Styles(useTokenizedTheme());
  return (
    <View style={styles.others}>
      {!!row?.data?.length && (
        <>
          <Text accessibilityRole="header" style={styles.title}>
            {row.title}
          </Text>
          <ProductRow products={row.data} analyticsContext={{ ...around, section: row.title }} isReported />
        </>
      )}
      <RecommendedRows pageKey={PAGE_KEYS.AE_SEARCH_RESULT} page={around.page} />
    </View>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    // It scrolls to the edges of the window.
    others: { gap: 12, marginHorizontal: -16 },
    title: { ...typography.subhead_bold, paddingHorizontal: 16, color: text.text_heading },
  });
