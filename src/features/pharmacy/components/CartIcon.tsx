/*
 * Draws a cart button whose badge follows the quantity in the Redux store. A press goes to the
 * Cart tab, with pop set so that an existing TabBar screen is returned to instead of a second one
 * being stacked on top.
 */
import { useNavigation } from '@react-navigation/native';
import ShoppingCart from 'lucide-react-native/icons/shopping-cart';
import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { lineIcon, mirroredInRTL } from '@/base/pictures/picture';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import { cartQuantitySelector } from '../data/localCart';

const cartIcon = mirroredInRTL(lineIcon(ShoppingCart));

/** A button that opens the cart, with the number of products in the cart. */
export function CartIcon() {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { navigate } = useNavigation();
  const count = useSelector(cartQuantitySelector);
  // At zero, count || '' leaves only the name of the cart after trimming, and the badge is hidden.
  // At 3, the label is the name followed by "3", so screen readers get the number too.
  return (
    <Press
      accessibilityLabel={[t('MyCart.MyCartHeader'), count || ''].join(' ').trim()}
      onPress={() => navigate('TabBar', { screen: 'Cart' }, { pop: true })}
      pressedOpacity={0.6}
      style={styles.button}
    >
      <Graphic source={cartIcon} style={styles.icon} />
      {count > 0 && (
        <View style={styles.badge}>
          <Text maxFontSizeMultiplier={1.2} style={styles.count}>
            {count}
          </Text>
        </View>
      )}
    </Press>
  );
}

/**
 * The badge sits at end rather than right, so it changes sides in right-to-left layouts. It grows
 * beyond 20 for longer numbers.
 */
const Styles = ({ surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
    icon: { width: 24, height: 24, tintColor: text.text_heading },
    badge: {
      position: 'absolute',
      top: 0,
      end: 0,
      minWidth: 20,
      paddingHorizontal: 4,
      borderRadius: 10,
      backgroundColor: surface.surface_primary,
    },
    count: { ...typography.footer_bold, textAlign: 'center', color: text.button_action },
  });
