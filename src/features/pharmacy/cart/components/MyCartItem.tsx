import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { CommonImages } from '@/base/pictures/commonImages';
import { PharmacyImages } from '@/base/pictures/pharmacyImages';
import type { RootState } from '@/base/store/state';
import { keepLeftToRight } from '@/base/texts/keepLeftToRight';
import { preventLineBreaks } from '@/base/texts/preventLineBreaks';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { CartAutomationIds } from '@/components/automation/cartIds';
import { renderAutomationIDs } from '@/components/automation/ids';
import { PharmacyAutomationIds } from '@/components/automation/pharmacyIds';
import { DIMMED_OPACITY, Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import { Price } from '@/components/money/Price';
import { Tag } from '@/components/status/Tag';
import { BundleBadge } from '../../components/BundleBadge';
import { CartStepper } from '../../components/CartStepper';
import { RxRequiredBadge } from '../../components/RxRequiredBadge';
import { lastKnownCart } from '../../data/cart';
import { cartItemsOf, isGift, keyOf, quantitiesIn, type CartItem } from '../../data/pharmacyCart';
import { useCartQuantity } from '../../logic/useCartQuantity';
import type { AnalyticsContext } from '../../shared/analyticsContext';
import { MAX_QUANTITY_SELECTABLE } from '../../shared/cart';
import { useOpenProduct } from '../../shared/useOpenProduct';
import { useSaveForLater } from '../logic/useSaveForLater';
import type { Selection } from '../logic/useSelection';

const ids = PharmacyAutomationIds.CART_ITEM;

/** The quantity of the same product in other rows of the cart. */
const quantityInOtherRows =
  ({ sku, qty = 0 }: CartItem) =>
  (state: RootState) => {
    const all = quantitiesIn(cartItemsOf(lastKnownCart(state) ?? {}));
    return (all.find(line => line.sku === sku)?.quantity ?? qty) - qty;
  };

interface Props {
  item: CartItem;
  /** The delivery time. */
  deliverBy?: string;
  currency: string;
  analyticsContext: AnalyticsContext;
  selection: Selection;
  /** The product is in the group of those that need a prescription. */
  isOnPrescription?: boolean;
}

/** A product in the cart, with its price, quantity and prescription. */
export function MyCartItem({
  item,
  deliverBy,
  currency,
  analyticsContext,
  selection,
  isOnPrescription,
}: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const openProduct = useOpenProduct();
  const { sku, parent_sku, name, image_url: picture = '', sale_price, base_price } = item;
  const isSoldOut = !!item.out_of_stock;
  const cart = useCartQuantity(
    {
      // The catalogue's fields, for reports, without its `quantity`, which isn't the quantity in the cart.
      ...item.product,
      brandDetails: item.brand_details,
      quantity: undefined,
      deliverByV2: deliverBy,
      sku,
      name,
      currency,
      price: base_price,
      specialPrice: sale_price,
      small_image: picture,
      availableStock: item.available_stock ?? MAX_QUANTITY_SELECTABLE,
      inStock: !isSoldOut,
    },
    analyticsContext,
    useSelector(quantityInOtherRows(item)),
  );
  const saving = useSaveForLater({ ...item, currency, deliverBy });
  const isBusy = cart.isChanging || saving.isSaving || selection.isRemoving;
  const power = item.display_attributes?.find(({ attributeCode }) => attributeCode === 'power')?.label;
  const action = (title: string, label: string, onPress: () => void, id?: string) => (
    <Press
      {...renderAutomationIDs(id)}
      accessibilityLabel={label}
      disabled={isBusy}
      onPress={onPress}
      pressedOpacity={0.6}
      style={[styles.action, isBusy && styles.dimmed]}
    >
      <Text style={styles.actionText}>{title}</Text>
    </Press>
  );
  return (
    <View style={styles.row}>
      <Press
        {...(selection.isActive
          ? {
              accessibilityRole: 'checkbox',
              accessibilityLabel: t('Cart.selectNamed', { name }),
              'aria-checked': selection.isSelected(keyOf(item)),
              disabled: isGift(item),
            }
          : { accessibilityRole: 'link' })}
        onPress={() =>
          selection.isActive
            ? selection.toggle(keyOf(item))
            : openProduct({ item: { sku, parent_sku }, referrer_page: analyticsContext.page.screen_name })
        }
        pressedOpacity={0.6}
        style={styles.product}
      >
        {selection.isActive && !isGift(item) && (
          <Graphic
            source={
              selection.isSelected(keyOf(item)) ? CommonImages.CHECKBOX_BLUE : PharmacyImages.UNCHECK_CHECKBOX
            }
            style={styles.box}
          />
        )}
        <Graphic source={picture} style={[styles.picture, isSoldOut && styles.gone]} />
        <View style={styles.facts}>
          <Text style={styles.name} {...renderAutomationIDs(ids.ITEM_NAME)}>
            {preventLineBreaks(name)}
          </Text>
          {!!power && <Text style={styles.detail}>{`${t('MyCart.sph')} ${keepLeftToRight(power)}`}</Text>}
          <Facts item={item} isOnPrescription={isOnPrescription} />
          <Price amount={sale_price ?? base_price} previousAmount={base_price} currency={currency} isExact />
        </View>
      </Press>
      {isGift(item) ? (
        !!item.qty && <Text style={styles.detail}>{`${t('MyOrderDetails.quantity')} ${item.qty}`}</Text>
      ) : (
        <View style={styles.actions}>
          {!selection.isActive && (
            <>
              {action(
                t('MyCart.Remove'),
                t('Cart.removeNamed', { name }),
                () => void cart.change(0),
                CartAutomationIds.CART.REMOVE,
              )}
              {action(t('MyCart.saveForLater'), t('ProductCard.save', { name }), saving.saveForLater)}
            </>
          )}
          <View style={styles.end}>
            {isSoldOut ? (
              <Text style={styles.goneText}>{t('MyCart.outOfStock')}</Text>
            ) : (
              <CartStepper {...cart} isChanging={isBusy} />
            )}
          </View>
        </View>
      )}
    </View>
  );
}

/** Notes on the product, such as its prescription and a low stock. */
function Facts({ item, isOnPrescription }: Pick<Props, 'item' | 'isOnPrescription'>) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  // Rows that are sold out, and gifts, show no stock, since nothing more can be bought there.
  const stock = item.out_of_stock || isGift(item) ? 0 : (item.available_stock ?? 0);
  return (
    <>
      {(isOnPrescription || item.product_label?.includes('RX')) && (
        <RxRequiredBadge isPrescribed={item.consultation_status} />
      )}
      {!!item.offer_badge && item.sale_price !== item.base_price && (
        <Tag
          text={t('ProductDetail.off', { percent: item.offer_badge })}
          {...renderAutomationIDs(ids.OFFER_IMAGE)}
          style={styles.offer}
          textStyle={styles.onColour}
        />
      )}
      {!!item.is_bundled && <BundleBadge />}
      {(item.low_stock || stock < (item.qty ?? 0)) && stock > 0 && (
        <Text style={styles.last}>{t('ProductDetail.stockLeft', { count: stock })}</Text>
      )}
    </>
  );
}

const Styles = ({ border, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    row: { gap: 8, paddingVertical: 12, borderTopWidth: 1, borderTopColor: border.border_default },
    product: { flexDirection: 'row', gap: 16 },
    box: { width: 24, height: 24, alignSelf: 'center' },
    picture: { width: 72, height: 72 },
    gone: { opacity: 0.4 },
    dimmed: { opacity: DIMMED_OPACITY },
    name: { ...typography.content_semibold, color: text.text_heading },
    detail: { ...typography.footer_medium, color: text.text_body },
    facts: { flex: 1, alignItems: 'flex-start', gap: 6 },
    offer: { backgroundColor: surface.surface_discount },
    onColour: { ...typography.footer_bold, color: text.button_action },
    last: { ...typography.footer_bold, color: text.caution_action },
    actions: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 20 },
    action: { minHeight: 44, justifyContent: 'center' },
    actionText: { ...typography.content_bold, color: text.action },
    end: { minWidth: 128, marginStart: 'auto', alignItems: 'flex-end' },
    goneText: { ...typography.content_semibold, color: text.caution_action },
  });
