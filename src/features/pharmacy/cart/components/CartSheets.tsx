/*
 * Shows the dialog for whatever currently holds up the checkout. The checkout object carries one
 * obstacle at a time, and each sheet compares it with its own value; only the address sheet can
 * also be opened without an obstacle. The affected lines come from cartView, which combines the
 * cart with the prescribed packs in the store. The buttons hand these lines back to the actions of
 * checkout, and dismissing a sheet calls its close.
 */
import { shallowEqual, useSelector } from 'react-redux';
import { signedInAccount } from '@/base/store/patient';
import { useText } from '@/base/texts/text';
import { AddressListBottomSheet } from '@/features/places/shared/AddressListBottomSheet';
import { deviceEvents } from '@/platform/events';
import { hasPrescriptionPages } from '../../data/localCart';
import { isGift, type PharmacyCart } from '../../data/pharmacyCart';
import { prescribedPacks } from '../../logic/prescribedPacks';
import type { AnalyticsContext } from '../../shared/analyticsContext';
import { cartView } from '../../shared/cartView';
import type { useOpenCheckout } from '../logic/useOpenCheckout';
import type { useUpsellOffer } from '../logic/useUpsellOffer';
import { CartUpsellModal } from './CartUpsellModal';
import { OutOfStockSheet } from './OutOfStockSheet';

interface Props {
  cart: PharmacyCart;
  page: AnalyticsContext['page'];
  /**
   * Supplies the obstacle that selects the sheet, the actions behind the buttons, and isPending,
   * which the three line sheets receive as isBusy.
   */
  checkout: ReturnType<typeof useOpenCheckout>;
  offer: ReturnType<typeof useUpsellOffer>;
  /**
   * Lets the parent open the address sheet by itself, independently of the obstacle.
   */
  isChoosingAddress: boolean;
  onAddressChosen: () => void;
  /** Undefined while the cart is being read. */
  onRetry?: () => void;
}

/** The sheets that open between the cart and the checkout, one at a time. */
export function CartSheets({
  cart,
  page,
  checkout,
  offer,
  isChoosingAddress,
  onAddressChosen,
  onRetry,
}: Props) {
  const t = useText();
  // Saving for later needs a userId. Without one, the sold-out sheet offers only the remove
  // button.
  const { userId } = useSelector(signedInAccount);
  // Changes the prescription sheet in two places: its text, and whether reusing the same
  // prescription is offered.
  const hasPages = useSelector(hasPrescriptionPages);
  const { obstacle, close, isPending } = checkout;
  // The selector may build a new collection with the same entries. shallowEqual then keeps the old
  // one, where the default comparison by reference would cause another render.
  const { lines, soldOut, scarce, unprescribed } = cartView(cart, useSelector(prescribedPacks, shallowEqual));
  // Gifts don't count as products to go on with. With one sold-out product and one gift, lines has
  // 2 entries but bought has 1, so 1 < 1 is false and the button reads as a plain removal.
  const bought = lines.filter(line => !isGift(line));
  /** If these are the only products, the button removes them instead of continuing without them. */
  const removeButton = (items: typeof lines) => ({
    title: t(items.length < bought.length ? 'Cart.goOnWithout' : 'Quantity.remove'),
    // Both titles lead to this same action; only the wording depends on the count.
    onPress: () => checkout.removeAndContinue(items),
  });
  return (
    <>
      <OutOfStockSheet
        visible={obstacle === 'sold out'}
        title={t('Cart.soldOutTitle')}
        text={t('Cart.soldOutText')}
        items={soldOut}
        isBusy={isPending}
        actions={[
          ...(userId
            ? [{ title: t('MyCart.saveForLater'), onPress: () => checkout.saveForLaterAndContinue(soldOut) }]
            : []),
          removeButton(soldOut),
        ]}
        onClose={close}
      />
      <OutOfStockSheet
        visible={obstacle === 'too few'}
        title={t('Cart.fewerTitle')}
        text={t('Cart.fewerText')}
        items={scarce}
        isBusy={isPending}
        actions={[{ title: t('Cart.takeFewer'), onPress: () => checkout.reduceAndContinue(scarce) }]}
        onClose={close}
      />
      <OutOfStockSheet
        visible={obstacle === 'prescription'}
        title={t('Cart.prescriptionTitle', { count: unprescribed.length })}
        text={
          hasPages
            ? t('Cart.otherPrescription', { count: unprescribed.length })
            : t('Cart.prescriptionLacking')
        }
        items={unprescribed}
        isBusy={isPending}
        actions={[
          {
            title: t('Cart.toPrescription'),
            // The upload isn't started here, only requested through an event. close runs first, so
            // listeners are called after this sheet was told to go.
            onPress: () => {
              close();
              deviceEvents.emit('uploadPomRxPressed');
            },
          },
          ...(hasPages
            ? [{ title: t('Cart.samePrescription'), onPress: () => checkout.reusePrescription(unprescribed) }]
            : []),
          removeButton(unprescribed),
        ]}
        onClose={close}
      />
      <CartUpsellModal
        visible={obstacle === 'more products'}
        products={offer.products}
        title={offer.title}
        cart={cart}
        page={page}
        onRetry={onRetry}
        onClose={close}
        onContinue={() => {
          // The offer is marked only when the user goes on. Returning to the cart through onClose
          // leaves it unmarked.
          offer.markShown();
          checkout.skipOffer();
        }}
      />
      <AddressListBottomSheet
        visible={isChoosingAddress || obstacle === 'address'}
        onClose={() => {
          // Two conditions can keep this sheet visible, so closing has to answer both:
          // onAddressChosen for isChoosingAddress, which belongs to the parent, and close for the
          // obstacle.
          onAddressChosen();
          close();
        }}
        // An order needs a saved address.
        showDiffLocationButton={obstacle !== 'address'}
      />
    </>
  );
}
