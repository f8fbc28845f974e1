import { StyleSheet, Text } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import type { HomecareItem } from '../data/services';
import type { Around } from '../logic/useCareCart';
import { useCartPress } from './useCartPress';

interface Props {
  item: HomecareItem;
  around: Around;
}

/** Puts a service into the cart from its card, or takes it out again. */
export function CartButton({ item, around }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const cart = useCartPress(item, around, t('ServiceAndPackage.ProductListingPage'));
  const { price, nextavailableslot, name = item.title } = item;
  const canBeHad = !!nextavailableslot && !!(price?.salesPrice || price?.originalPrice);
  const isOff = !canBeHad && !cart.isInCart;
  if (!cart.canBeBooked) return null;
  return (
    <>
      <Press
        onPress={cart.press}
        disabled={isOff || cart.isChanging}
        aria-busy={cart.isChanging}
        accessibilityLabel={t(cart.isInCart ? 'CareCart.remove' : 'CareCart.add', { name })}
        heldOpacity={0.6}
        style={[styles.button, cart.isInCart && styles.inCart, isOff && styles.off]}
      >
        <Text style={styles.text}>
          {t(cart.isInCart ? 'ServicePage.remove' : 'ServiceAndPackage.addToCart')}
        </Text>
      </Press>
      {cart.sheet}
    </>
  );
}

const Styles = ({ surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    button: {
      alignItems: 'center',
      justifyContent: 'center',
      minHeight: 44,
      marginTop: 'auto',
      marginHorizontal: 12,
      marginBottom: 12,
      borderWidth: 1,
      borderRadius: 8,
      borderColor: text.action,
    },
    inCart: { backgroundColor: surface.surface_primary_lighter },
    off: { opacity: 0.4 },
    text: { ...typography.content_bold, color: text.action },
  });
