import { FlatList } from 'react-native';
import { analyticsProductClick } from '@/base/analytics/events/pharmacy';
import { localEventEmitter } from '@/base/store/singletons/localEventEmitter';
import { FLAGSMITH_FLAGS, useFlag } from '@/base/helpers/flags';
import { overScrollMode } from '@/base/helpers/screenSize';
import { Skeleton } from '@/components/loaders/Skeleton';
import { InViewPort } from '@/components/visibility/InViewPort';
import { MicroProductItem } from '../components/MicroProductItem';
import { ProductCard } from '../components/ProductCard';
import { tellSearch } from '../data/searchClicks';
import type { PharmacyProduct } from '../data/types';
import type { AnalyticsContext } from './surroundings';
import { productOutlines } from './productOutlines';
import { useListSeen } from './useListSeen';
import { useOpenProduct } from './useOpenProduct';
import { useSavedProducts } from './useSavedProducts';

const EDGE = 16;

interface Props {
  /** Undefined while they are being read: then outlines are shown. */
  products?: readonly PharmacyProduct[];
  around: AnalyticsContext;
  isSmall?: boolean;
  /** For rows in the cart: draws small cards, or the smallest if the shop's flag says so. */
  isBesideCart?: boolean;
  /** Reports when the row has been seen. */
  isReported?: boolean;
  /** What a press on one does instead. */
  onOpen?: (product: PharmacyProduct) => void;
}

/** Products beside each other. A press on one opens its page. */
export function ProductRow({ products, around, isSmall, isBesideCart, isReported, onOpen }: Props) {
  const openProduct = useOpenProduct();
  const saved = useSavedProducts(around);
  const isMicro = useFlag(FLAGSMITH_FLAGS.MICRO_MINI_CAROUSEL) === 'micro' && isBesideCart;
  const see = useListSeen(products, around);
  const looksSmall = isSmall || isBesideCart;
  if (!products) {
    const outline = productOutlines[isMicro ? 'micro' : looksSmall ? 'small' : 'large'];
    return <Skeleton shapes={[[outline, outline, outline]]} style={{ paddingHorizontal: EDGE }} />;
  }

  const placed = products.map((product, position) => ({ ...product, position }));
  const open = (product: PharmacyProduct) => {
    const { page_type, screen_name, referrer_page, page_id } = around.page;
    openProduct({ item: product, referrer_page: screen_name }, () => {
      localEventEmitter.emit('onMoveToPDP', false);
      const { section, visit } = around;
      analyticsProductClick({
        section,
        product,
        pageType: page_type,
        screenName: screen_name,
        referrer: referrer_page,
        pageId: page_id,
        ...visit,
      });
      tellSearch('PRODUCT', product.sku);
    });
  };
  const row = (
    <FlatList
      horizontal
      showsHorizontalScrollIndicator={false}
      // Otherwise the first press below a search would only close the keyboard.
      keyboardShouldPersistTaps="handled"
      {...overScrollMode}
      data={placed}
      // More don't fit beside each other. The others follow.
      initialNumToRender={isMicro ? 4 : 3}
      keyExtractor={({ sku }) => sku}
      contentContainerStyle={{ gap: 8, paddingHorizontal: EDGE }}
      renderItem={({ item }) =>
        isMicro ? (
          <MicroProductItem product={item} around={around} onPress={() => (onOpen ?? open)(item)} />
        ) : (
          <ProductCard
            product={item}
            around={around}
            saved={saved}
            isSmall={looksSmall}
            onPress={() => (onOpen ?? open)(item)}
          />
        )
      }
    />
  );
  return isReported ? <InViewPort onChange={see}>{row}</InViewPort> : row;
}
