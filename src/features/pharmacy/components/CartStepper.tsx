import { CartButton } from '@/components/money/CartButton';
import type { CartQuantity } from '../logic/useCartQuantity';

/** More and less of what is in the cart. */
export function CartStepper({ quantity, most, isChanging, change }: CartQuantity) {
  // One that was taken before there were fewer of it can still be taken back.
  const choices = Array.from({ length: Math.max(most, quantity) }, (_, index) => ({
    label: `${index + 1}`,
    value: index + 1,
  }));
  return (
    <CartButton
      qauntityData={choices}
      selectedQauntityIndex={quantity - 1}
      isFetching={isChanging}
      isPlusDisabled={quantity >= most}
      onMinusPress={() => void change(quantity - 1)}
      onPlusPress={() => void change(quantity + 1)}
      containerStyle={{ alignSelf: 'stretch' }}
    />
  );
}
