import { goBackOrHome } from '@/base/navigation/home';
import { useText } from '@/base/texts/text';
import { errorToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { OutOfStockSheet } from '../../cart/components/OutOfStockSheet';
import type { PharmacyCart } from '../../data/pharmacyCart';
import { takeRows, takeThese } from '../../shared/cart';
import { cartView } from '../../shared/cartView';

const words = {
  soldOut: { title: 'Cart.soldOutTitle', text: 'ShopCheckout.soldOutText', goOn: 'Cart.goOnWithout' },
  scarce: { title: 'Cart.fewerTitle', text: 'Cart.fewerText', goOn: 'Cart.takeFewer' },
} as const;

interface Props {
  cart: PharmacyCart;
  /** The shortage that somebody has closed the sheet about. It opens by itself for any other. */
  seen: string;
  onSeen: (shortage: string) => void;
  /** The order is for the everyday cart. The separate cart of a prescription can't be changed. */
  isOwnCart: boolean;
  onChange: () => void;
}

/** What has sold out since somebody left the cart, or of what there is less than they want. */
export function ShortageSheet({ cart, seen, onSeen, isOwnCart, onChange }: Props) {
  const t = useText();
  const view = cartView(cart);
  const kind = view.soldOut.length ? 'soldOut' : 'scarce';
  const items = view[kind];
  const { title, text, goOn } = words[kind];
  const shortage = items.map(({ sku, qty }) => `${qty} ${sku}`).join();
  const mend = useMutation(async () => {
    try {
      await (kind === 'soldOut' ? takeRows(items, cart) : takeThese(items));
      onSeen(shortage);
      onChange();
    } catch (error) {
      errorToast(error);
    }
  });
  return (
    <OutOfStockSheet
      // Where nothing is left, the checkout closes by itself.
      visible={cart.checkout_enabled !== false && items.length > 0 && seen !== shortage}
      title={t(title)}
      text={t(isOwnCart ? text : 'Cart.closed')}
      items={items}
      isBusy={mend.isPending}
      answers={[
        isOwnCart
          ? { title: t(goOn), onPress: () => void mend.mutate() }
          : { title: t('OrderPlaced.toCart'), onPress: goBackOrHome },
      ]}
      onClose={() => onSeen(shortage)}
    />
  );
}
