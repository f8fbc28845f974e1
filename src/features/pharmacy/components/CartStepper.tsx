import { CartButton } from '@/components/money/CartButton';
import type { CartQuantity } from '../logic/useCartQuantity';

interface Props extends CartQuantity {
  /** A press on the number opens the list of all. */
  hasPicker?: boolean;
}

/** More and less of what is in the cart. */
export function CartStepper({ name, quantity, most, isChanging, change, hasPicker }: Props) {
  // One that was taken before there were fewer of it can still be taken back.
  const choices = Array.from({ length: Math.max(most, quantity) }, (_, index) => ({
    label: `${index + 1}`,
    value: index + 1,
  }));
  return (
    <CartButton
      qauntityData={choices}
      selectedQauntityIndex={quantity - 1}
      isMinusDiabled={isChanging}
      isPlusDisabled={isChanging || quantity >= most}
      onMinusPress={() => void change(quantity - 1)}
      onPlusPress={() => void change(quantity + 1)}
      isQuantityPickerEnabled={hasPicker}
      onPickerValueChange={value => value !== quantity && void change(value, { isPicked: true })}
      containerStyle={{ alignSelf: 'stretch' }}
      name={name}
    />
  );
}
