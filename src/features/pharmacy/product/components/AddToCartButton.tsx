import ShoppingCart from 'lucide-react-native/icons/shopping-cart';
import { lineIcon } from '@/base/pictures/picture';
import { useText } from '@/base/texts/text';
import { ThemedSubmitButton } from '@/components/buttons/ThemedSubmitButton';
import { CartStepper } from '../../components/CartStepper';
import { BundleDealBottomSheet } from '../../components/BundleDealBottomSheet';
import { ProductAction } from '../../components/ProductAction';
import type { ProductDetails } from '../../data/types';
import { isInStock } from '../../logic/isInStock';
import type { AnalyticsContext } from '../../shared/analyticsContext';
import type { Buying } from '../logic/useAddingToCart';

const cart = lineIcon(ShoppingCart);

interface Props {
  product: ProductDetails;
  isOptical: boolean;
  buying: Buying;
  around: AnalyticsContext;
}

/** At the lower edge of a product's page: into the cart with it, more or less of it, or the word that it is back. */
export function AddToCartButton({ product, isOptical, buying, around }: Props) {
  const t = useText();
  if (!isInStock(product)) return <ProductAction product={product} around={around} isWide />;
  return (
    <>
      {/* Lenses always have the button to add, since each power is a product of its own. */}
      {buying.cart.quantity > 0 && !isOptical ? (
        <CartStepper {...buying.cart} hasPicker />
      ) : (
        <ThemedSubmitButton
          icon={cart}
          title={t('ProductPage.add')}
          isBusy={buying.isAdding}
          onPress={buying.add}
        />
      )}
      {buying.isChoosingPack && (
        <BundleDealBottomSheet
          product={product}
          packs={buying.packs}
          onClose={buying.closePacks}
          onChoose={buying.addPack}
        />
      )}
    </>
  );
}
