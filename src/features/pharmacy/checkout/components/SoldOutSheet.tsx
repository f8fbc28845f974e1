import { useState } from 'react';
import { goBackOrHome } from '@/base/navigation/home';
import { useText } from '@/base/texts/text';
import { errorToast } from '@/server/network/toasts';
import { useAct } from '@/server/network/useAct';
import { OutOfStockSheet } from '../../cart/components/OutOfStockSheet';
import type { PharmacyCart } from '../../data/pharmacyCart';
import { removeItemFromCartAPI } from '../../shared/cart';
import { cartView } from '../../shared/cartView';

interface Props {
  cart: PharmacyCart;
  /** The order is for the everyday cart. The separate cart of a prescription can't be changed. */
  isOwnCart: boolean;
  onChange: () => void;
}

/** What has sold out since somebody left the cart, once. */
export function SoldOutSheet({ cart, isOwnCart, onChange }: Props) {
  const t = useText();
  const { soldOut } = cartView(cart);
  const skus = soldOut.map(({ sku }) => sku);
  const [seen, setSeen] = useState('');
  const close = () => setSeen(skus.join());
  const without = useAct(async () => {
    try {
      await removeItemFromCartAPI(skus);
      close();
      onChange();
    } catch (error) {
      errorToast(error);
    }
  });
  return (
    <OutOfStockSheet
      // Where nothing is left, the checkout closes by itself.
      visible={cart.checkout_enabled !== false && skus.length > 0 && seen !== skus.join()}
      title={t('Cart.soldOutTitle')}
      text={t(isOwnCart ? 'ShopCheckout.soldOutText' : 'Cart.closed')}
      items={soldOut}
      isBusy={without.isActing}
      answers={[
        isOwnCart
          ? { title: t('Cart.goOnWithout'), onPress: () => void without.run() }
          : { title: t('OrderPlaced.toCart'), onPress: goBackOrHome },
      ]}
      onClose={close}
    />
  );
}
