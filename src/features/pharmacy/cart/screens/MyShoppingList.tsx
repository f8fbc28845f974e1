/*
 * Lays out the page of saved products: a header with an arrow back and the cart's icon, above the
 * list. It holds no products itself and passes on just the analytics page, taken from the route's
 * parameters.
 */
import { goBackOrHome } from '@/base/navigation/home';
import type { ScreenProps } from '@/base/navigation/routes';
import { CommonImages } from '@/base/pictures/commonImages';
import { useText } from '@/base/texts/text';
import { HeaderWithIcons } from '@/components/headers/HeaderWithIcons';
import { Screen } from '@/components/screen/Screen';
import { CartIcon } from '../../components/CartIcon';
import { getAnalyticsPage } from '../../shared/analyticsContext';
import { ShoppingList } from '../../shared/ShoppingList';

/** All products that the user has saved in the pharmacy, with a button to the cart. */
export function MyShoppingList({ route: { params } }: ScreenProps<'MyShoppingList'>) {
  const t = useText();
  // The Screen doesn't scroll here, so scrolling a long list is up to ShoppingList.
  return (
    <Screen
      scrolls={false}
      header={
        <HeaderWithIcons
          headerTitle={t('MyShoppingList.header')}
          leftImage={CommonImages.ARROW_LEFT}
          leftImageOnClick={goBackOrHome}
          imageWithCount={<CartIcon />}
        />
      }
    >
      <ShoppingList page={getAnalyticsPage(params)} />
    </Screen>
  );
}
