import { useNavigation } from '@react-navigation/native';
import { FlatList } from 'react-native';
import { analyticsProductClick } from '@/base/analytics/events/pharmacy';
import { FLAGSMITH_FLAGS, useFlag } from '@/base/helpers/flags';
import { overScrollMode } from '@/base/helpers/screenSize';
import { MicroProduct } from '../components/MicroProduct';
import { ProductCard } from '../components/ProductCard';
import type { Product } from '../data/types';
import type { Surroundings } from './surroundings';
import { useSavedProducts } from './useSavedProducts';

interface Props {
  products: readonly Product[];
  around: Surroundings;
  isSmall?: boolean;
  /** Little things beside a cart that is nearly full, as small as the shop wants them. */
  isBeside?: boolean;
  /** What a press on one does instead. */
  onOpen?: (product: Product) => void;
}

/** Products beside each other. A press on one opens its page. */
export function ProductRow({ products, around, isSmall, isBeside, onOpen }: Props) {
  const { push } = useNavigation<any>();
  const saved = useSavedProducts(around);
  const isMicro = useFlag(FLAGSMITH_FLAGS.MICRO_MINI_CAROUSEL) === 'micro' && isBeside;
  function open(item: Product) {
    const { page_type, screen_name, referrer_page, page_id } = around.page;
    const product = { ...item, position: products.indexOf(item) };
    analyticsProductClick(around.section, product, '', page_type, screen_name, referrer_page, page_id);
    push('ProductDetails', { item, referrer_page: screen_name });
  }
  return (
    <FlatList
      horizontal
      showsHorizontalScrollIndicator={false}
      {...overScrollMode}
      data={products}
      // More don't fit beside each other. The others follow.
      initialNumToRender={isMicro ? 4 : 3}
      keyExtractor={({ sku }) => sku}
      contentContainerStyle={{ gap: 8, paddingHorizontal: 16 }}
      renderItem={({ item }) =>
        isMicro ? (
          <MicroProduct product={item} around={around} onPress={() => (onOpen ?? open)(item)} />
        ) : (
          <ProductCard
            product={item}
            around={around}
            saved={saved}
            isSmall={isSmall || isBeside}
            onPress={() => (onOpen ?? open)(item)}
          />
        )
      }
    />
  );
}
