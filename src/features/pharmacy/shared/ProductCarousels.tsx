import { View, type StyleProp, type ViewStyle } from 'react-native';
import { forest } from '@/base/theme/colors';
import { HeaderView } from '@/components/headers/HeaderView';
import type { CarouselRecord } from '../logic/readCarousel';
import { useCanAddToCart } from '../logic/useCanAddToCart';
import type { AnalyticsContext } from './analyticsContext';
import { ProductRow } from './ProductRow';
import { useCarousel } from './useCarousel';
import { useOpenFullList } from './useOpenFullList';

interface Props {
  record: CarouselRecord;
  page: AnalyticsContext['page'];
  /** Hides recommended products that are in the cart or sold out. */
  isBesideCart?: boolean;
  /** Replaces the background colour that editors have chosen. */
  bgColor?: string;
  /** Opens all products if they aren't a list of the catalogue. */
  onViewAll?: () => void;
  style?: StyleProp<ViewStyle>;
}

/**
 * A row of recommended products with its title and a link to all of them. It reaches the edges of the screen. Renders
 * nothing without products.
 */
export function ProductCarousels({ record, page, isBesideCart, bgColor = record.bgColor, ...rest }: Props) {
  const row = useCarousel(record);
  const openAll = useOpenFullList(page, rest.onViewAll);
  const isNew = useCanAddToCart();
  // A row with its own products is a list of the user, which may contain sold-out products.
  const products = isBesideCart && !record.data ? row.products.filter(isNew) : row.products;
  if (!products.length && !row.isLoading) return null;
  return (
    <View style={[!!bgColor && { paddingBottom: 16, backgroundColor: bgColor }, rest.style]}>
      <HeaderView
        title={row.title}
        secondaryTitle={record.secondaryTitle}
        viewAllTextColor={bgColor && forest}
        viewAll={!!rest.onViewAll || (!!(row.listParams ?? record.linkMobileViewAll) && row.showViewAll)}
        onPressViewAll={() => openAll(row, record)}
      />
      <ProductRow
        products={row.isLoading ? undefined : products}
        analyticsContext={{ section: row.title, page }}
        isBesideCart={isBesideCart}
        isReported
      />
    </View>
  );
}
