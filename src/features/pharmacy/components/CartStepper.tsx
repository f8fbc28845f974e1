import { CartButton } from '@/components/money/CartButton';
import type { CartQuantity } from '../logic/useCartQuantity';

interface Props extends CartQuantity {
  /** A press on the quantity opens a list of all possible quantities. */
  hasPicker?: boolean;
}

/** Buttons to change the quantity of a product in the cart. */
export function CartStepper({ name, quantity, maxQuantity, isChanging, change, hasPicker }: Props) {
  // The cart may contain more units than are still available.
  const counts = [
    ...Array.from({ length: maxQuantity }, (_, index) => index + 1),
    ...(quantity > maxQuantity ? [quantity] : []),
  ];
  return (
    <CartButton
      qauntityData={counts.map(value => ({ label: `${value}`, value }))}
      selectedQauntityIndex={counts.indexOf(quantity)}
      isMinusDiabled={isChanging}
      isPlusDisabled={isChanging || quantity >= maxQuantity}
      onMinusPress={() => void change(Math.min(quantity - 1, maxQuantity))}
      onPlusPress={() => void change(quantity + 1)}
      isQuantityPickerEnabled={hasPicker}
      onPickerValueChange={value => value !== quantity && void change(value, { isFromPicker: true })}
      containerStyle={{ alignSelf: 'stretch' }}
      name={name}
    />
  );
}
