import { useNavigation } from '@react-navigation/native';
import { useSelector } from 'react-redux';
import { useOnVisible } from '@/base/navigation/useOnVisible';
import { useText } from '@/base/texts/text';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { careCartItems } from '../data/cartRecord';
import { readCareCart } from './careCart';

/** The bar at the bottom of a screen that opens the cart; undefined while the cart is empty. */
export function useCartBar() {
  const t = useText();
  const { navigate } = useNavigation();
  const { length: count } = useSelector(careCartItems);
  // Another phone may have changed the cart.
  useOnVisible(() => void readCareCart().catch(() => {}));
  if (!count) return undefined;
  return (
    <ThemedSubmitButton
      title={t('CareCart.open', { count })}
      onPress={() => navigate('HCCart', undefined, { pop: true })}
    />
  );
}
