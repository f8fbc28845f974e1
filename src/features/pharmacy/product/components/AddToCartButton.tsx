import ShoppingCart from 'lucide-react-native/icons/shopping-cart';
import { lineIcon } from '@/base/pictures/picture';
import { useText } from '@/base/texts/text';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { BundleDealBottomSheet } from '../../components/BundleDealBottomSheet';
import { CartStepper } from '../../components/CartStepper';
import { ProductAction } from '../../components/ProductAction';
import type { ProductDetails } from '../../data/types';
import { isInStock } from '../../logic/isInStock';
import type { AnalyticsContext } from '../../shared/analyticsContext';
import type { AddToCartState } from '../logic/useAddToCart';

const cartIcon = lineIcon(ShoppingCart);

interface Props {
  product: ProductDetails;
  isOptical: boolean;
  addToCartState: AddToCartState;
  analyticsContext: AnalyticsContext;
}

/**
 * The button at the bottom of a product's page: add to the cart, change the quantity, or ask for a stock notification.
 */
export function AddToCartButton({ product, isOptical, addToCartState, analyticsContext }: Props) {
  const t = useText();
  if (!isInStock(product))
    return <ProductAction product={product} analyticsContext={analyticsContext} isWide />;
  return (
    <>
      {/* Lenses always have the button to add them, since each power is a separate product. */}
      {addToCartState.cart.quantity > 0 && !isOptical ? (
        <CartStepper {...addToCartState.cart} hasPicker />
      ) : (
        <ThemedSubmitButton
          icon={cartIcon}
          title={t('ProductPage.add')}
          isBusy={addToCartState.isAdding}
          onPress={addToCartState.add}
        />
      )}
      {addToCartState.isPackSheetOpen && (
        <BundleDealBottomSheet
          product={product}
          packs={addToCartState.packs}
          onClose={addToCartState.closePackSheet}
          onChoose={addToCartState.addPack}
        />
      )}
    </>
  );
}
