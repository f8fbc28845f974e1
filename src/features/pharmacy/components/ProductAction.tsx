/*
 * Chooses the control that fits a product's state. A sold-out product goes to `SoldOut`, one with
 * options gets a button that opens its page, and the rest go to `AddToCart`, which shows a button
 * or, once units are in the cart, a stepper. Products with packs first open a sheet to choose one.
 * The sheet's module is imported here as a type only and loaded on demand, so it adds nothing to
 * the initial load.
 */
import Plus from 'lucide-react-native/icons/plus';
import { useState, type ComponentProps } from 'react';
import { StyleSheet, Text } from 'react-native';
import { weakMemoize } from '@/base/helpers/weakMemoize';
import { hiddenWhileLoading, lazyComponent } from '@/base/navigation/lazyComponent';
import { lineIcon, type Picture } from '@/base/pictures/picture';
import { useText } from '@/base/texts/text';
import { useTokenizedTheme, type TokenizedTheme } from '@/base/theme/tokenized';
import { Press } from '@/components/buttons/Press';
import { Graphic } from '@/components/images/Graphic';
import type { PharmacyProduct } from '../data/types';
import { isInStock } from '../logic/isInStock';
import { packsOf } from '../logic/packs';
import { useCartQuantity } from '../logic/useCartQuantity';
import { useStockNotice } from '../logic/useStockNotice';
import type { AnalyticsContext } from '../shared/analyticsContext';
import type { BundleDealBottomSheet as Sheet } from './BundleDealBottomSheet';
import { CartStepper } from './CartStepper';

const plus = lineIcon(Plus);

/** Loaded when the user opens it for the first time. */
const BundleDealBottomSheet = lazyComponent<ComponentProps<typeof Sheet>>(
  async () => (await import('./BundleDealBottomSheet')).BundleDealBottomSheet,
  hiddenWhileLoading,
);

interface Props {
  product: PharmacyProduct;
  analyticsContext: AnalyticsContext;
  /** Opens the product's page, where the user chooses its options. */
  onOpen?: () => void;
  /** Whether to use the longer text of the button. */
  isWide?: boolean;
}

/**
 * The button of a product: add it to the cart, change its quantity, or ask for a notification when it is back in stock.
 */
export function ProductAction({ product, analyticsContext, onOpen, isWide }: Props) {
  const t = useText();
  // Stock is checked first, so a sold-out product with options doesn't offer them. The key makes
  // React mount a new `SoldOut` when a list reuses this place for another sku, so local state of
  // the previous product isn't carried over.
  if (!isInStock(product))
    return (
      <SoldOut key={product.sku} product={product} analyticsContext={analyticsContext} isWide={isWide} />
    );
  // Options need a page to choose them on. Without `onOpen`, as well as without options, the
  // product gets the normal cart control.
  if (!product.showViewDetails || !onOpen)
    return <AddToCart product={product} analyticsContext={analyticsContext} />;
  return (
    <ActionButton
      title={t('ProductCard.choose')}
      label={t('ProductCard.chooseNamed', { name: product.name })}
      onPress={onOpen}
    />
  );
}

/**
 * Adds the first unit or pack, then leaves further changes to the stepper. The hooks come before
 * the early return, since React needs the same hooks in each render.
 */
function AddToCart({ product, analyticsContext }: Props) {
  const t = useText();
  // The state contains the sku, since lists reuse this component for other products.
  const [skuOfOpenSheet, setSkuOfOpenSheet] = useState('');
  // The whole result is spread into `CartStepper`, so the fields of this hook must match the props
  // of the stepper.
  const cart = useCartQuantity(product, analyticsContext);
  // Any quantity other than zero replaces the button, and with it the sheet.
  if (cart.quantity) return <CartStepper {...cart} />;
  const packs = packsOf(product);
  // Without packs, a press sets the quantity to 1 at once. With packs, it stores the sku, and the
  // chosen pack supplies the quantity. If the sheet was opened for sku A and a list then reuses
  // the component for B, the comparison fails and the sheet isn't shown for the wrong product.
  return (
    <>
      <ActionButton
        picture={plus}
        title={t('EpharmacyHome.addToCart')}
        label={t('ProductCard.addNamed', { name: product.name })}
        disabled={cart.isChanging}
        onPress={() => (packs.length ? setSkuOfOpenSheet(product.sku) : void cart.change(1))}
      />
      {skuOfOpenSheet === product.sku && (
        <BundleDealBottomSheet
          product={product}
          packs={packs}
          onClose={() => setSkuOfOpenSheet('')}
          onChoose={pack => void cart.change(pack.quantity, { pack })}
        />
      )}
    </>
  );
}

/**
 * Has three outcomes: a confirmation once a notice is requested, plain text if the product doesn't
 * offer notices, or a button to request one.
 */
function SoldOut({ product, analyticsContext, isWide }: Props) {
  const t = useText();
  const styles = Styles(useTokenizedTheme());
  const { isRequested, isPending, requestNotice } = useStockNotice(product, analyticsContext);
  // Comes before the check of `notifyMe`, so a requested notice stays confirmed whatever that
  // field says.
  if (isRequested)
    return (
      <Text style={[styles.soldOut, isWide && styles.promise]}>{t('ProductDetail.notedNotification')}</Text>
    );
  if (!product.notifyMe) return <Text style={styles.soldOut}>{t('ProductCard.soldOut')}</Text>;
  return (
    <ActionButton
      title={t(isWide ? 'ProductCard.tellMeBack' : 'ProductCard.tellMe')}
      label={t('ProductCard.tellMeNamed', { name: product.name })}
      disabled={isPending}
      onPress={requestNotice}
    />
  );
}

/**
 * The look is fixed; callers supply the texts, the action and perhaps an icon.
 */
interface ActionProps {
  picture?: Picture;
  title: string;
  /** Includes the name of the product, to tell the cards apart in a screen reader. */
  label: string;
  /**
   * Set while a cart change or a notice request is running, so that a second press doesn't repeat
   * it.
   */
  disabled?: boolean;
  onPress: () => void;
}

function ActionButton({ picture, title, label, disabled, onPress }: ActionProps) {
  const styles = Styles(useTokenizedTheme());
  return (
    <Press
      accessibilityLabel={label}
      disabled={disabled}
      onPress={onPress}
      pressedOpacity={0.6}
      isLarge
      style={styles.button}
    >
      {picture && <Graphic source={picture} style={styles.icon} />}
      <Text style={styles.label}>{title}</Text>
    </Press>
  );
}

/**
 * `button` and `soldOut` share a minimum height of 46, so cards side by side keep their controls
 * level when one is sold out. The radius of 24 exceeds half of 46, which rounds the ends of a
 * one-line button fully. `promise` is laid over `soldOut` for the wide confirmation and replaces
 * its text colour.
 */
const Styles = weakMemoize(({ border, surface, text, typography }: TokenizedTheme) =>
  StyleSheet.create({
    button: {
      minHeight: 46,
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      gap: 6,
      paddingHorizontal: 12,
      borderWidth: 1,
      borderRadius: 24,
      borderColor: border.border_information,
      backgroundColor: surface.surface_card,
    },
    icon: { width: 18, height: 18, tintColor: text.action },
    label: { ...typography.content_bold, flexShrink: 1, color: text.action },
    soldOut: {
      ...typography.content_semibold,
      minHeight: 46,
      textAlign: 'center',
      textAlignVertical: 'center',
      paddingVertical: 12,
      color: text.text_body,
    },
    promise: {
      borderRadius: 8,
      overflow: 'hidden',
      color: text.text_heading,
      backgroundColor: surface.surface_primary_light,
    },
  }),
);
