import { View, type StyleProp, type ViewStyle } from 'react-native';
import { forest } from '@/base/theme/ramps';
import { HeaderView } from '@/components/headers/HeaderView';
import type { CarouselRecord } from '../logic/readCarousel';
import { useIsNew } from '../logic/useIsNew';
import { ProductRow } from './ProductRow';
import type { AnalyticsContext } from './surroundings';
import { useCarousel } from './useCarousel';
import { useOpenWhole } from './useOpenWhole';

interface Props {
  record: CarouselRecord;
  page: AnalyticsContext['page'];
  /** Hides products that are in the cart or sold out. */
  isBesideCart?: boolean;
  /** In place of the colour that editors have chosen for the ground, if any. */
  bgColor?: string;
  /** Opens all products where they are no list of the catalogue. */
  onViewAll?: () => void;
  style?: StyleProp<ViewStyle>;
}

/**
 * A row of recommended products with its title and a link to all. It reaches the edges of the screen. Draws nothing
 * without products.
 */
export function ProductCarousels({ record, page, isBesideCart, bgColor = record.bgColor, ...given }: Props) {
  const row = useCarousel(record);
  const openWhole = useOpenWhole(page, given.onViewAll);
  const isNew = useIsNew();
  const products = isBesideCart ? row.products.filter(isNew) : row.products;
  if (!products.length && !row.isLoading) return null;
  return (
    <View style={[!!bgColor && { paddingBottom: 16, backgroundColor: bgColor }, given.style]}>
      <HeaderView
        title={row.title}
        secondaryTitle={record.secondaryTitle}
        viewAllTextColor={bgColor && forest}
        viewAll={!!given.onViewAll || (!!(row.whole ?? record.linkMobileViewAll) && row.showViewAll)}
        onPressViewAll={() => openWhole(row, record)}
      />
      <ProductRow
        products={row.isLoading ? undefined : products}
        around={{ section: row.title, page }}
        isBesideCart={isBesideCart}
        isReported
      />
    </View>
  );
}
