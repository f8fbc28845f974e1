import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { parseJSON } from '@/base/helpers/json';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { cartInfoSelector } from '../../data/localCart';
import type { CarouselRecord } from '../../logic/readCarousel';
import { ProductRow } from '../../shared/ProductRow';
import type { Surroundings } from '../../shared/surroundings';
import { useCarousel } from '../../shared/useCarousel';

interface Props {
  /** The rows that the configuration wants here, as text. */
  rows: unknown;
  page: Surroundings['page'];
}

/** What goes well with what somebody buys. */
export function Recommended({ rows, page }: Props) {
  const records: unknown = parseJSON(rows);
  if (!Array.isArray(records)) return null;
  return records.map((record: CarouselRecord, index) => <Row key={index} record={record} page={page} />);
}

/** Without what is in the cart already, and what can't be had. */
function Row({ record, page }: { record: CarouselRecord; page: Surroundings['page'] }) {
  const styles = Styles(useTokenizedTheme());
  const { title, products } = useCarousel(record);
  const inCart = useSelector(cartInfoSelector);
  const others = products.filter(({ sku, inStock }) => inStock && !inCart.some(line => line.sku === sku));
  if (!others.length) return null;
  return (
    <View style={styles.section}>
      <Text accessibilityRole="header" style={styles.title}>
        {title}
      </Text>
      <View style={styles.wide}>
        <ProductRow products={others} around={{ page, section: title }} isBeside />
      </View>
    </View>
  );
}

const Styles = ({ text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    section: { gap: 12 },
    title: { ...typography.subhead_bold, color: text.text_heading },
    // The row begins and ends at the edges of the screen.
    wide: { marginHorizontal: -16 },
  });
