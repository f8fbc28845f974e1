import { FlatList } from 'react-native';
import { analyticsProductClick } from '@/base/analytics/events/pharmacy';
import { FLAGSMITH_FLAGS, useFlag } from '@/base/helpers/flags';
import { overScrollMode } from '@/base/helpers/screenSize';
import { localEventEmitter } from '@/base/store/singletons/localEventEmitter';
import { Skeleton } from '@/components/loaders/Skeleton';
import { InViewPort } from '@/components/visibility/InViewPort';
import { MicroProductItem } from '../components/MicroProductItem';
import { ProductCard } from '../components/ProductCard';
import { reportSearchClick } from '../data/searchClicks';
import type { PharmacyProduct } from '../data/types';
import type { AnalyticsContext } from './analyticsContext';
import { productSkeletons } from './productSkeletons';
import { useOpenProduct } from './useOpenProduct';
import { useReportListView } from './useReportListView';
import { useSavedProducts } from './useSavedProducts';

const EDGE = 16;

interface Props {
  /** Undefined while the products are being read. Then placeholders are shown. */
  products?: readonly PharmacyProduct[];
  analyticsContext: AnalyticsContext;
  isSmall?: boolean;
  /** For rows in the cart: draws small cards, or the smallest if the shop's flag says so. */
  isBesideCart?: boolean;
  /** Reports when the row has been seen. */
  isReported?: boolean;
  /** Replaces the opening of the product's page. */
  onOpen?: (product: PharmacyProduct) => void;
}

/** A row of products. A press on a product opens its page. */
export function ProductRow({ products, analyticsContext, isSmall, isBesideCart, isReported, onOpen }: Props) {
  const openProduct = useOpenProduct();
  const saved = useSavedProducts(analyticsContext);
  const isMicro = useFlag(FLAGSMITH_FLAGS.MICRO_MINI_CAROUSEL) === 'micro' && isBesideCart;
  const reportView = useReportListView(products, analyticsContext);
  const looksSmall = isSmall || isBesideCart;
  if (!products) {
    const cardShapes = productSkeletons[isMicro ? 'micro' : looksSmall ? 'small' : 'large'];
    return <Skeleton shapes={[[cardShapes, cardShapes, cardShapes]]} style={{ paddingHorizontal: EDGE }} />;
  }

  const positionedProducts = products.map((product, position) => ({ ...product, position }));
  const open = (product: PharmacyProduct) => {
    const { page_type, screen_name, referrer_page, page_id } = analyticsContext.page;
    openProduct({ item: product, referrer_page: screen_name }, () => {
      localEventEmitter.emit('onMoveToPDP', false);
      const { section, visit } = analyticsContext;
      analyticsProductClick({
        section,
        product,
        pageType: page_type,
        screenName: screen_name,
        referrer: referrer_page,
        pageId: page_id,
        ...visit,
      });
      reportSearchClick('PRODUCT', product.sku);
    });
  };
  const row = (
    <FlatList
      horizontal
      showsHorizontalScrollIndicator={false}
      // Otherwise the first press below a search would only close the keyboard.
      keyboardShouldPersistTaps="handled"
      {...overScrollMode}
      data={positionedProducts}
      // More products don't fit on the screen. The others follow.
      initialNumToRender={isMicro ? 4 : 3}
      keyExtractor={({ sku }) => sku}
      contentContainerStyle={{ gap: 8, paddingHorizontal: EDGE }}
      renderItem={({ item }) =>
        isMicro ? (
          <MicroProductItem
            product={item}
            analyticsContext={analyticsContext}
            onPress={() => (onOpen ?? open)(item)}
          />
        ) : (
          <ProductCard
            product={item}
            analyticsContext={analyticsContext}
            savedProducts={saved}
            isSmall={looksSmall}
            onPress={() => (onOpen ?? open)(item)}
          />
        )
      }
    />
  );
  return isReported ? <InViewPort onChange={reportView}>{row}</InViewPort> : row;
}
