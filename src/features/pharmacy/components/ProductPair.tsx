import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { reportSearchClick } from '../data/searchClicks';
import type { PharmacyProduct } from '../data/types';
import type { AnalyticsContext } from '../shared/analyticsContext';
import { useOpenProduct } from '../shared/useOpenProduct';
import type { SavedProducts } from '../shared/useSavedProducts';
import { ProductCard } from './ProductCard';

interface Props {
  /** Two products, or the last one alone. */
  products: readonly PharmacyProduct[];
  analyticsContext: AnalyticsContext;
  savedProducts: SavedProducts;
}

/** On a narrower screen, each card fills the whole row. Larger text makes the screen count as narrower. */
const MIN_WIDTH_FOR_PAIRS = 300;

/** A row of a list with two products. A press on a product opens its page. */
export function ProductPair({ products, analyticsContext, savedProducts }: Props) {
  const openProduct = useOpenProduct();
  const { width, fontScale } = useWindowDimensions();
  const cards = products.map((product, index) => (
    // The key is the index, because native lists reuse rows that were scrolled away: then only their content changes.
    <ProductCard
      key={index}
      product={product}
      analyticsContext={analyticsContext}
      savedProducts={savedProducts}
      isWide
      onPress={() =>
        openProduct({ item: product, referrer_page: analyticsContext.page.screen_name }, () =>
          reportSearchClick('PRODUCT', product.sku),
        )
      }
    />
  ));
  if (width / fontScale < MIN_WIDTH_FOR_PAIRS)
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
      {/* Without this view, the card would be wider than half the row, by its own padding. */}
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

/** Divides products into rows of two. An unchanged row stays the same object, so that it isn't rendered again. */
export const toPairs = (products: readonly PharmacyProduct[]): Row[] =>
  Array.from({ length: Math.ceil(products.length / 2) }, (_, index) => {
    const pair = products.slice(index * 2, index * 2 + 2);
    const [first] = pair as [PharmacyProduct];
    const previousRow = rows.get(first);
    if (previousRow?.products.length === pair.length && previousRow.products[1] === pair[1])
      return previousRow;
    const row = { id: first.sku, products: pair };
    rows.set(first, row);
    return row;
  });

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 12 },
  half: { flex: 1, flexDirection: 'row' },
  stack: { gap: 12 },
});
