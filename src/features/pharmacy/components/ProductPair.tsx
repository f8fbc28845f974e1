import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { reportSearchClick } from '../data/searchClicks';
import type { PharmacyProduct } from '../data/types';
import type { AnalyticsContext } from '../shared/analyticsContext';
import { useOpenProduct } from '../shared/useOpenProduct';
import type { SavedProducts } from '../shared/useSavedProducts';
import { ProductCard } from './ProductCard';

interface Props {
  /** Two, or the last one alone. */
  products: readonly PharmacyProduct[];
  around: AnalyticsContext;
  saved: SavedProducts;
}

/** Below this width, divided by the size of the letters, each card gets the whole row. */
const NARROW = 300;

/** A row of a list with two products beside each other. A press on one opens its page. */
export function ProductPair({ products, around, saved }: Props) {
  const openProduct = useOpenProduct();
  const { width, fontScale } = useWindowDimensions();
  const cards = products.map((product, place) => (
    // Keyed by its place: a phone reuses rows that have scrolled away, and then only the content changes.
    <ProductCard
      key={place}
      product={product}
      around={around}
      saved={saved}
      isWide
      onPress={() =>
        openProduct({ item: product, referrer_page: around.page.screen_name }, () =>
          reportSearchClick('PRODUCT', product.sku),
        )
      }
    />
  ));
  if (width / fontScale < NARROW)
    return (
      <View style={styles.stack}>
        {cards.map(card => (
          <View key={card.key} style={styles.row}>
            {card}
          </View>
        ))}
      </View>
    );
  if (products.length > 1) return <View style={styles.row}>{cards}</View>;
  return (
    <View style={styles.row}>
      {/* Beside nothing a card would be wider by its own edges. */}
      <View style={styles.half}>{cards}</View>
      <View style={styles.half} />
    </View>
  );
}

interface Row {
  id: string;
  products: readonly PharmacyProduct[];
}
const rows = new WeakMap<PharmacyProduct, Row>();

/** Divides products into rows of two. An unchanged row stays the same record, so it isn't drawn again. */
export const inPairs = (products: readonly PharmacyProduct[]): Row[] =>
  Array.from({ length: Math.ceil(products.length / 2) }, (_, place) => {
    const pair = products.slice(place * 2, place * 2 + 2);
    const [first] = pair as [PharmacyProduct];
    const known = rows.get(first);
    if (known?.products.length === pair.length && known.products[1] === pair[1]) return known;
    const row = { id: first.sku, products: pair };
    rows.set(first, row);
    return row;
  });

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 12 },
  half: { flex: 1, flexDirection: 'row' },
  stack: { gap: 12 },
});
