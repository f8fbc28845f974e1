import { CartButton } from '@/components/money/CartButton';
import type { CartQuantity } from '../logic/useCartQuantity';

interface Props extends CartQuantity {
  /** A press on the number opens the list of all. */
  hasPicker?: boolean;
}

/** More and less of what is in the cart. */
export function CartStepper({ name, quantity, most, isChanging, change, hasPicker }: Props) {
  // There may be fewer of it by now than somebody has taken.
  const counts = [
    ...Array.from({ length: most }, (_, index) => index + 1),
    ...(quantity > most ? [quantity] : []),
  ];
  return (
    <CartButton
      qauntityData={counts.map(value => ({ label: `${value}`, value }))}
      selectedQauntityIndex={counts.indexOf(quantity)}
      isMinusDiabled={isChanging}
      isPlusDisabled={isChanging || quantity >= most}
      onMinusPress={() => void change(Math.min(quantity - 1, most))}
      onPlusPress={() => void change(quantity + 1)}
      isQuantityPickerEnabled={hasPicker}
      onPickerValueChange={value => value !== quantity && void change(value, { isPicked: true })}
      containerStyle={{ alignSelf: 'stretch' }}
      name={name}
    />
  );
}
