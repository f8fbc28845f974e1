import { goBackOrHome } from '@/base/navigation/home';
import { useText } from '@/base/texts/text';
import { errorToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { OutOfStockSheet } from '../../cart/components/OutOfStockSheet';
import type { PharmacyCart } from '../../data/pharmacyCart';
import { removeCartRows, setCartQuantities } from '../../shared/cart';
import { cartView } from '../../shared/cartView';

const textKeys = {
  soldOut: { title: 'Cart.soldOutTitle', text: 'ShopCheckout.soldOutText', buttonText: 'Cart.goOnWithout' },
  scarce: { title: 'Cart.fewerTitle', text: 'Cart.fewerText', buttonText: 'Cart.takeFewer' },
} as const;

interface Props {
  cart: PharmacyCart;
  /** The shortage about which the buyer has closed the sheet. The sheet opens for any other shortage. */
  closedShortage: string;
  onCloseShortage: (shortage: string) => void;
  /** The order is for the everyday cart. The separate cart of a prescription can't be changed. */
  isEverydayCart: boolean;
  onChange: () => void;
}

/** Lists products that have sold out since the buyer left the cart, or whose stock is lower than their quantity. */
export function ShortageSheet({ cart, closedShortage, onCloseShortage, isEverydayCart, onChange }: Props) {
  const t = useText();
  const view = cartView(cart);
  const kind = view.soldOut.length ? 'soldOut' : 'scarce';
  const items = view[kind];
  const { title, text, buttonText } = textKeys[kind];
  const shortage = items.map(({ sku, qty }) => `${qty} ${sku}`).join();
  const adjustCart = useMutation(async () => {
    try {
      await (kind === 'soldOut' ? removeCartRows(items, cart) : setCartQuantities(items));
      onCloseShortage(shortage);
      onChange();
    } catch (error) {
      errorToast(error);
    }
  });
  return (
    <OutOfStockSheet
      // If no products are left, the checkout closes by itself.
      visible={cart.checkout_enabled !== false && items.length > 0 && closedShortage !== shortage}
      title={t(title)}
      text={t(isEverydayCart ? text : 'Cart.closed')}
      items={items}
      isBusy={adjustCart.isPending}
      actions={[
        isEverydayCart
          ? { title: t(buttonText), onPress: () => void adjustCart.mutateAsync() }
          : { title: t('OrderPlaced.toCart'), onPress: goBackOrHome },
      ]}
      onClose={() => onCloseShortage(shortage)}
    />
  );
}
