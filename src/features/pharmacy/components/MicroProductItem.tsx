/*
 * Renders a small product tile with two press areas: the square with the picture, and the price
 * with an optional name below it. The cart hook supplies the quantity, its limit, the pending
 * state and the function that changes it, and the square reflects all four. Stock and the need to
 * choose options decide whether the square adds a unit or opens the product like the lower area
 * does. Feature flags control the name and the flash icon.
 */
import Plus from 'lucide-react-native/icons/plus';
import Truck from 'lucide-react-native/icons/truck';
import Zap from 'lucide-react-native/icons/zap';
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';
import { FLAGSMITH_FLAGS, useFlag } from '@/base/helpers/flags';
import { weakMemoize } from '@/base/helpers/weakMemoize';
import { lineIcon, mirroredInRTL } from '@/base/pictures/picture';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { renderAutomationIDs } from '@/components/automation/ids';
import { ZekoAutomationIds } from '@/components/automation/zekoIds';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import { Price } from '@/components/money/Price';
import type { PharmacyProduct } from '../data/types';
import { isInStock } from '../logic/isInStock';
import { priceNow } from '../logic/priceNow';
import { smallPicture } from '../logic/smallPicture';
import { useCartQuantity } from '../logic/useCartQuantity';
import type { AnalyticsContext } from '../shared/analyticsContext';
import { useFlashEnabled } from '../shared/switches';

/**
 * Created once for the module, so that `deliveryIcon === zap` can compare by identity when the
 * automation ID is chosen.
 */
const [plus, truck, zap] = [lineIcon(Plus), mirroredInRTL(lineIcon(Truck)), lineIcon(Zap)];

const ids = ZekoAutomationIds.ZEKO_HOME_AUTOMATION;
/**
 * Passed to `Price`, so that its amounts carry the automation IDs of this tile.
 */
const priceIds = { amount: ids.SPECIAL_PRICE, before: ids.ACTUAL_PRICE };

interface Props {
  product: PharmacyProduct;
  analyticsContext: AnalyticsContext;
  /**
   * Opens the product. The lower area calls it on each press, the square when the product can't be
   * added from here.
   */
  onPress: () => void;
}

/**
 * The smallest form of a product. A press on the picture adds one unit to the cart, a press on the price opens the
 * product.
 */
export function MicroProductItem({ product, analyticsContext, onPress }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const hasFlash = useFlashEnabled();
  // Compared with `true`, so a flag that is unset or holds another kind of value keeps the name
  // hidden.
  const isNameVisible = useFlag(FLAGSMITH_FLAGS.SHOW_CART_FILLER_ITEM_TITLE) === true;
  const { quantity, maxQuantity, isChanging, change } = useCartQuantity(product, analyticsContext);
  const { name, currency } = product;
  // A product whose details must be viewed first isn't added from the tile, even when it is in
  // stock. The square then opens it instead, and the plus disc isn't rendered.
  const canAdd = isInStock(product) && !product.showViewDetails;
  // Either field is enough to mark the product as express.
  const isExpress = product.express || product.express_bool;
  // Flash wins over express, so one icon at most is shown. With the switch off, a flash product
  // can still get the truck if it is express too. The result may be `false` or `undefined`, which
  // is why the rendering tests `!!deliveryIcon`.
  const deliveryIcon = hasFlash && product.isFlash ? zap : isExpress && truck;
  // `change` receives the new total, not a difference: with 2 units in the cart, a press passes 3.
  // The square is blocked during a change, so that a second press can't start from the same old
  // quantity, and also at the limit: with 3 of 3 units the disc is dimmed. Neither rule applies
  // when the square opens the product, so a sold-out item remains reachable.
  return (
    <View style={styles.tile}>
      <Press
        accessibilityLabel={canAdd ? t('ProductCard.addNamed', { name }) : name}
        disabled={!!canAdd && (isChanging || quantity >= maxQuantity)}
        onPress={() => (canAdd ? void change(quantity + 1) : onPress())}
        pressedOpacity={0.6}
        style={styles.square}
        {...renderAutomationIDs(canAdd ? ids.ADD_TO_CART : undefined)}
      >
        <Graphic
          source={smallPicture(product)}
          style={styles.picture}
          {...renderAutomationIDs(ids.SMALL_DEFAULT_LOGO)}
        />
        {!!deliveryIcon && (
          <Graphic
            source={deliveryIcon}
            style={styles.soon}
            {...renderAutomationIDs(deliveryIcon === zap ? ids.FLASH_ICON : ids.EXPRESS_ICON)}
          />
        )}
        {quantity > 0 && (
          <Text
            maxFontSizeMultiplier={1.2}
            style={styles.quantity}
            {...renderAutomationIDs(ids.CART_ITEM_QUANTITY)}
          >
            {quantity}
          </Text>
        )}
        {!!canAdd && (
          <View
            style={[styles.disc, quantity >= maxQuantity && styles.off]}
            {...renderAutomationIDs(ids.IS_ITEM_AVAILABLE_TO_ADD)}
          >
            {isChanging ? (
              <ActivityIndicator size="small" color={styles.plus.tintColor} />
            ) : (
              <Graphic source={plus} style={styles.plus} {...renderAutomationIDs(ids.ADD_TO_CART_IMAGE)} />
            )}
          </View>
        )}
      </Press>
      <Press accessibilityRole="link" accessibilityLabel={name} onPress={onPress} pressedOpacity={0.6}>
        {isNameVisible && (
          <Text numberOfLines={4} style={styles.name} {...renderAutomationIDs(ids.NAME)}>
            {preventLineBreaks(name)}
          </Text>
        )}
        <Price amount={priceNow(product)} currency={currency} size="small" ids={priceIds} />
      </Press>
    </View>
  );
}

/**
 * The sheet depends on the theme alone; what differs from tile to tile is picked in the component.
 * The overlays use `start` and `end`, so they change sides in right-to-left layouts: delivery icon
 * at the top start, quantity at the top end, plus disc at the bottom end. `plus.tintColor` also
 * colours the spinner that replaces the plus.
 */
const Styles = weakMemoize(({ border, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    tile: { width: 104, gap: 8 },
    square: {
      height: 104,
      alignItems: 'center',
      justifyContent: 'center',
      borderWidth: 1,
      borderRadius: 12,
      borderColor: border.border_default,
      backgroundColor: surface.surface_card,
    },
    picture: { width: 72, height: 72 },
    soon: { position: 'absolute', top: 6, start: 6, width: 16, height: 16, tintColor: text.text_body },
    quantity: {
      ...typography.footer_bold,
      position: 'absolute',
      top: 4,
      end: 4,
      minWidth: 20,
      paddingHorizontal: 4,
      borderRadius: 10,
      overflow: 'hidden',
      textAlign: 'center',
      color: text.button_action,
      backgroundColor: surface.surface_primary,
    },
    disc: {
      position: 'absolute',
      bottom: 4,
      end: 4,
      width: 28,
      height: 28,
      alignItems: 'center',
      justifyContent: 'center',
      borderWidth: 1,
      borderRadius: 14,
      borderColor: border.border_information,
      backgroundColor: surface.surface_card,
    },
    off: { opacity: 0.4 },
    plus: { width: 16, height: 16, tintColor: text.action },
    name: { ...typography.footer_medium, color: text.text_heading },
  }),
);
