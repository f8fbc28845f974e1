import { useNavigation } from '@react-navigation/native';
import type { StackNavigation } from '@/base/navigation/routes';
import { View } from 'react-native';
import { useText } from '@/base/texts/text';
import { HeaderView } from '@/components/headers/HeaderView';
import { MyShoppingListItem } from '../../components/MyShoppingListItem';
import { useShoppingList } from '../../logic/useShoppingList';
import type { Surroundings } from '../../shared/surroundings';
import { useOpenProduct } from '../../shared/useOpenProduct';
import { edgeToEdge } from './edgeToEdge';

const MOST = 4;

/** The first things that somebody has saved, to take them along now. */
export function LegendaryShoppingList({ page }: { page: Surroundings['page'] }) {
  const t = useText();
  const { push } = useNavigation<StackNavigation>();
  const openProduct = useOpenProduct();
  const list = useShoppingList(page);
  if (!list.items.length) return null;
  return (
    <View>
      <View style={edgeToEdge}>
        <HeaderView
          title={`${t('MyShoppingList.header')} (${list.items.length})`}
          viewAll={list.items.length > MOST}
          onPressViewAll={() => push('MyShoppingList', { referrer_page: page.screen_name })}
        />
      </View>
      {list.items.slice(0, MOST).map(product => (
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
