import { useNavigation } from '@react-navigation/native';
import type { StackNavigation } from '@/base/navigation/routes';
import { StyleSheet, View } from 'react-native';
import { tellSearch } from '../data/searchClicks';
import type { Product } from '../data/types';
import type { Surroundings } from '../shared/surroundings';
import type { SavedProducts } from '../shared/useSavedProducts';
import { ProductCard } from './ProductCard';

interface Props {
  /** Two, or the last one alone. */
  products: readonly Product[];
  around: Surroundings;
  saved: SavedProducts;
}

/** A row of a list with two products beside each other. A press on one opens its page. */
export function ProductPair({ products, around, saved }: Props) {
  const { push } = useNavigation<StackNavigation>();
  return (
    <View style={styles.row}>
      {products.map(product => (
        <ProductCard
          key={product.sku}
          product={product}
          around={around}
          saved={saved}
          isWide
          onPress={() => {
            tellSearch('PRODUCT', product.sku);
            push('ProductDetails', { item: product, referrer_page: around.page.screen_name });
          }}
        />
      ))}
      {products.length === 1 && <View style={styles.gap} />}
    </View>
  );
}

/** Products as rows of two, each known by its first one. */
export const inPairs = <Kind extends Product>(products: readonly Kind[]) =>
  Array.from({ length: Math.ceil(products.length / 2) }, (_, row) => ({
    id: products[row * 2]!.sku,
    products: products.slice(row * 2, row * 2 + 2),
  }));

const styles = StyleSheet.create({ row: { flexDirection: 'row', gap: 12 }, gap: { flex: 1 } });
