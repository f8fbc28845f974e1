import { StyleSheet, Text } from 'react-native';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import type { HomecareItem } from '../data/services';
import type { CareAnalyticsContext } from '../logic/useCareCart';
import { useCartButton } from './useCartButton';

interface Props {
  item: HomecareItem;
  analyticsContext: CareAnalyticsContext;
}

/** The button on the card of a service that adds it to the cart, or removes it. */
export function CartButton({ item, analyticsContext }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const cart = useCartButton(item, analyticsContext, t('ServiceAndPackage.ProductListingPage'));
  const { price, nextavailableslot, name = item.title } = item;
  const isAvailable = !!nextavailableslot && !!(price?.salesPrice || price?.originalPrice);
  const isDisabled = !isAvailable && !cart.isInCart;
  if (!cart.canBeBooked) return null;
  return (
    <>
      <Press
        onPress={cart.press}
        disabled={isDisabled || cart.isChanging}
        aria-busy={cart.isChanging}
        accessibilityLabel={t(cart.isInCart ? 'CareCart.remove' : 'CareCart.add', { name })}
        pressedOpacity={0.6}
        style={[styles.button, cart.isInCart && styles.inCart, isDisabled && styles.off]}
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
