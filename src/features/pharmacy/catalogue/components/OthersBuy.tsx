import { StyleSheet, Text, View } from 'react-native';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import type { ProductCarousel } from '../../data/types';
import { ProductRow } from '../../shared/ProductRow';
import type { Surroundings } from '../../shared/surroundings';

/** What others buy, for whoever can't have what they were looking for. */
export function OthersBuy({ row, around }: { row?: ProductCarousel; around: Surroundings }) {
  const styles = Styles(useTokenizedTheme());
  if (!row?.data?.length) return null;
  return (
    <View style={styles.others}>
      <Text accessibilityRole="header" style={styles.title}>
        {row.title}
      </Text>
      <ProductRow products={row.data} around={{ ...around, section: row.title }} isReported />
    </View>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    // It scrolls to the edges of the window.
    others: { gap: 12, marginHorizontal: -16 },
    title: { ...typography.subhead_bold, paddingHorizontal: 16, color: text.text_heading },
  });
