import { View, type StyleProp, type ViewStyle } from 'react-native';
import { HeaderView } from '@/components/headers/HeaderView';
import type { Product } from '../data/types';
import { ProductRow } from './ProductRow';
import type { Surroundings } from './surroundings';

interface Props {
  title?: string;
  products: readonly Product[];
  page: Surroundings['page'];
  isSmall?: boolean;
  isBesideCart?: boolean;
  style?: StyleProp<ViewStyle>;
  /** Leads to all of which these are the first. */
  onOpenWhole?: () => void;
}

/** Products beside each other under their title, from one edge of the screen to the other. Without any it takes no room. */
export function Rail({ title, products, page, isSmall, isBesideCart, style, onOpenWhole }: Props) {
  if (!products.length) return null;
  return (
    <View style={style}>
      <HeaderView title={title} viewAll={!!onOpenWhole} onPressViewAll={onOpenWhole} />
      <ProductRow
        products={products}
        around={{ section: title, page }}
        isSmall={isSmall}
        isBesideCart={isBesideCart}
        isReported
      />
    </View>
  );
}
