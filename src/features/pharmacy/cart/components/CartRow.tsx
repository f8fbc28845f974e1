/*
 * Renders a single cart line and lets the user open the product, remove it or change its quantity.
 * The item's fields are reshaped into the product description that useCartQuantity takes. The
 * object returned by that hook drives both the remove button and the stepper, so the two act on
 * the same quantity and share one busy state. A sold-out item keeps its link and its remove
 * button, but a text takes the place of the stepper.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, Text, View } from 'react-native';
import { keepTogether } from '@/base/texts/keepTogether';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import { Price } from '@/components/money/Price';
import { Tag } from '@/components/status/Tag';
import { CartStepper } from '../../components/CartStepper';
import type { CartItem } from '../../data/pharmacyCart';
import { useCartQuantity } from '../../logic/useCartQuantity';
import { MAX_QUANTITY_SELECTABLE } from '../../shared/cart';
import type { Surroundings } from '../../shared/surroundings';

interface Props {
  item: CartItem;
  currency: string;
  /**
   * Handed on to useCartQuantity. Its page.screen_name also goes along to the product page as
   * referrer_page.
   */
  around: Surroundings;
}

/** One product in the cart: what it costs, how many there are, and whether it is prescribed. */
export function CartRow({ item, currency, around }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { push } = useNavigation<any>();
  // These defaults replace undefined only, not null. An item without out_of_stock counts as
  // available.
  const { sku, name, image_url: picture = '', sale_price, base_price, out_of_stock: isGone = false } = item;
  // base_price goes in as the price and sale_price as the special price, the same pair that Price
  // shows below as before and amount. Without a stock figure the limit is MAX_QUANTITY_SELECTABLE,
  // but a stock of 0 stays 0, because ?? replaces only null and undefined.
  const cart = useCartQuantity(
    {
      sku,
      name,
      currency,
      price: base_price,
      specialPrice: sale_price,
      small_image: picture,
      availableStock: item.available_stock ?? MAX_QUANTITY_SELECTABLE,
      inStock: !isGone,
    },
    around,
  );
  // Compared strictly, so a missing or null status counts as not prescribed. It matters only for a
  // product_label that includes 'RX'; other products get no tag, whatever their status.
  const isPrescribed = item.consultation_status === true;
  return (
    <View style={styles.row}>
      <Press
        accessibilityRole="link"
        onPress={() => push('ProductDetails', { item: { sku }, referrer_page: around.page.screen_name })}
        heldOpacity={0.6}
        style={styles.product}
      >
        <Graphic source={picture} style={[styles.picture, isGone && styles.gone]} />
        <View style={styles.facts}>
          <Text style={styles.name}>{keepTogether(name)}</Text>
          {item.product_label?.includes('RX') && (
            <Tag
              text={t(isPrescribed ? 'Cart.prescribed' : 'rx.rxRequired')}
              style={isPrescribed ? styles.prescribed : styles.needed}
              textStyle={styles.tag}
            />
          )}
          <Price amount={sale_price} before={base_price} currency={currency} />
        </View>
      </Press>
      <View style={styles.actions}>
        <Press
          accessibilityLabel={t('Cart.removeNamed', { name })}
          disabled={cart.isChanging}
          onPress={() => void cart.change(0)}
          heldOpacity={0.6}
          style={styles.remove}
        >
          <Text style={styles.removeText}>{t('MyCart.Remove')}</Text>
        </Press>
        {isGone ? (
          <Text style={styles.goneText}>{t('MyCart.outOfStock')}</Text>
        ) : (
          <View style={styles.stepper}>
            <CartStepper {...cart} />
          </View>
        )}
      </View>
    </View>
  );
}

/**
 * Width of the picture plus the gap beside it. The picture is 88 - 16 = 72 wide and the gap in
 * product is 16, so the actions, indented by 88, start exactly below the texts. Change that gap
 * and the 16 in picture together, or the two columns drift apart.
 */
const INDENT = 88;

const Styles = ({ border, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    row: { gap: 4, paddingVertical: 16, borderBottomWidth: 1, borderBottomColor: border.border_default },
    product: { flexDirection: 'row', gap: 16 },
    picture: { width: INDENT - 16, height: INDENT - 16 },
    gone: { opacity: 0.4 },
    name: { ...typography.content_semibold, color: text.text_heading },
    facts: { flex: 1, alignItems: 'flex-start', gap: 6 },
    tag: { ...typography.footer_bold, color: text.text_heading },
    needed: { backgroundColor: surface.surface_Rx_required },
    prescribed: { backgroundColor: surface.surface_primary_light },
    actions: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      marginStart: INDENT,
    },
    remove: { minHeight: 44, justifyContent: 'center' },
    removeText: { ...typography.content_bold, color: text.action },
    goneText: { ...typography.content_semibold, color: text.caution_action },
    stepper: { width: 140 },
  });
