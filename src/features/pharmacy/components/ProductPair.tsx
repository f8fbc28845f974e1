import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { tellSearch } from '../data/searchClicks';
import type { PharmacyProduct } from '../data/types';
import type { Surroundings } from '../shared/surroundings';
import { useOpenProduct } from '../shared/useOpenProduct';
import type { SavedProducts } from '../shared/useSavedProducts';
import { ProductCard } from './ProductCard';

interface Props {
  /** Two, or the last one alone. */
  products: readonly PharmacyProduct[];
  around: Surroundings;
  saved: SavedProducts;
}

/** Where letters are large, a card needs the whole width for its words. */
const NARROW = 300;

/** A row of a list with two products beside each other. A press on one opens its page. */
export function ProductPair({ products, around, saved }: Props) {
  const openProduct = useOpenProduct();
  const { width, fontScale } = useWindowDimensions();
  const cards = products.map((product, place) => (
    // On a phone a row that has left the window shows other products: what is drawn stays, and changes its words.
    <ProductCard
      key={place}
      product={product}
      around={around}
      saved={saved}
      isWide
      onPress={() =>
        openProduct({ item: product, referrer_page: around.page.screen_name }, () =>
          tellSearch('PRODUCT', product.sku),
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
  return (
    <View style={styles.row}>
      {cards}
      {products.length === 1 && <View style={styles.gap} />}
    </View>
  );
}

interface Row {
  id: string;
  products: readonly PharmacyProduct[];
}
const rows = new WeakMap<PharmacyProduct, Row>();

/** Products as rows of two, each known by its first one. The same two are the same row, which isn't drawn anew. */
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
  gap: { flex: 1 },
  stack: { gap: 12 },
});
