import { useNavigation } from '@react-navigation/native';
import { View } from 'react-native';
import { FLAG_KEYS, FLAGSMITH_FLAGS, useEndFlagObject } from '@/base/helpers/flags';
import type { StackNavigation } from '@/base/navigation/routes';
import { useText } from '@/base/texts/text';
import { HeaderView } from '@/components/headers/HeaderView';
import { MyShoppingListItem } from '../../components/MyShoppingListItem';
import { useShoppingList } from '../../logic/useShoppingList';
import type { AnalyticsContext } from '../../shared/analyticsContext';
import { ProductCarousels } from '../../shared/ProductCarousels';
import { useOpenProduct } from '../../shared/useOpenProduct';
import { edgeToEdge } from './edgeToEdge';

const MAX_PRODUCTS = 4;

/** The shop's settings for a row of saved products, if it wants one. */
interface SavedRow {
  title?: { en?: string; ar?: string };
  bgColor?: string;
  showViewAll?: boolean;
}
const savedRow = { flag: FLAGSMITH_FLAGS.AE_APP_COMMON, keys: [FLAG_KEYS.SHOPPING_LIST] };

/** The products that the user has saved, below the cart: the first ones as a list, or all of them in a row. */
export function LegendaryShoppingList({ page }: { page: AnalyticsContext['page'] }) {
  const t = useText();
  const { push } = useNavigation<StackNavigation>();
  const openProduct = useOpenProduct();
  const list = useShoppingList(page, 'cart');
  const row = useEndFlagObject<SavedRow | undefined>(savedRow);
  if (!list.items.length) return null;
  const openAll = () => push('MyShoppingList', { referrer_page: page.screen_name });
  if (row)
    return (
      <ProductCarousels
        record={{
          title: row.title ?? t('MyShoppingList.header'),
          secondaryTitle: `(${t('OrderTracking.items', { count: list.items.length })})`,
          bgColor: row.bgColor,
          data: list.items,
        }}
        page={page}
        isBesideCart
        onViewAll={row.showViewAll ? openAll : undefined}
        style={edgeToEdge}
      />
    );
  return (
    <View>
      <View style={edgeToEdge}>
        <HeaderView
          title={`${t('MyShoppingList.header')} (${list.items.length})`}
          viewAll={list.items.length > MAX_PRODUCTS}
          onPressViewAll={openAll}
        />
      </View>
      {list.items.slice(0, MAX_PRODUCTS).map(product => (
        <MyShoppingListItem
          key={product.sku}
          product={product}
          list={list}
          onPress={() => openProduct({ item: product, referrer_page: page.screen_name })}
        />
      ))}
    </View>
  );
}
