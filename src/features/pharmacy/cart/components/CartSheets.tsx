import { shallowEqual, useSelector } from 'react-redux';
import { signedInAccount } from '@/base/store/patient';
import { useText } from '@/base/texts/text';
import { AddressListBottomSheet } from '@/features/places/shared/AddressListBottomSheet';
import { deviceEvents } from '@/platform/events';
import { hasPrescriptionPages } from '../../data/localCart';
import { isGift, type PharmacyCart } from '../../data/pharmacyCart';
import { prescribedPacks } from '../../logic/prescribedPacks';
import { cartView } from '../../shared/cartView';
import type { AnalyticsContext } from '../../shared/surroundings';
import type { useOffer } from '../logic/useOffer';
import type { useWayToCheckout } from '../logic/useWayToCheckout';
import { OutOfStockSheet } from './OutOfStockSheet';
import { CartUpsellModal } from './CartUpsellModal';

interface Props {
  cart: PharmacyCart;
  page: AnalyticsContext['page'];
  way: ReturnType<typeof useWayToCheckout>;
  offer: ReturnType<typeof useOffer>;
  isChoosingAddress: boolean;
  onAddressChosen: () => void;
  /** Undefined while the cart is being read. */
  onReadAgain?: () => void;
}

/** The sheets that open between the cart and the checkout, one at a time. */
export function CartSheets({
  cart,
  page,
  way,
  offer,
  isChoosingAddress,
  onAddressChosen,
  onReadAgain,
}: Props) {
  const t = useText();
  const { userId } = useSelector(signedInAccount);
  const hasPages = useSelector(hasPrescriptionPages);
  const { obstacle, close, isPending } = way;
  const { lines, soldOut, scarce, unprescribed } = cartView(cart, useSelector(prescribedPacks, shallowEqual));
  const bought = lines.filter(line => !isGift(line));
  /** If these are the only products, the button removes them instead of going on without them. */
  const without = (items: typeof lines) => ({
    title: t(items.length < bought.length ? 'Cart.goOnWithout' : 'Quantity.remove'),
    onPress: () => way.without(items),
  });
  return (
    <>
      <OutOfStockSheet
        visible={obstacle === 'sold out'}
        title={t('Cart.soldOutTitle')}
        text={t('Cart.soldOutText')}
        items={soldOut}
        isBusy={isPending}
        answers={[
          ...(userId ? [{ title: t('MyCart.saveForLater'), onPress: () => way.later(soldOut) }] : []),
          without(soldOut),
        ]}
        onClose={close}
      />
      <OutOfStockSheet
        visible={obstacle === 'too few'}
        title={t('Cart.fewerTitle')}
        text={t('Cart.fewerText')}
        items={scarce}
        isBusy={isPending}
        answers={[{ title: t('Cart.takeFewer'), onPress: () => way.take(scarce) }]}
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
        answers={[
          {
            title: t('Cart.toPrescription'),
            onPress: () => {
              close();
              deviceEvents.emit('uploadPomRxPressed');
            },
          },
          ...(hasPages
            ? [{ title: t('Cart.samePrescription'), onPress: () => way.onSamePages(unprescribed) }]
            : []),
          without(unprescribed),
        ]}
        onClose={close}
      />
      <CartUpsellModal
        visible={obstacle === 'more products'}
        products={offer.products}
        title={offer.title}
        cart={cart}
        page={page}
        onReadAgain={onReadAgain}
        onClose={close}
        onGoOn={() => {
          offer.markShown();
          way.skipOffer();
        }}
      />
      <AddressListBottomSheet
        visible={isChoosingAddress || obstacle === 'address'}
        onClose={() => {
          onAddressChosen();
          close();
        }}
        // An order goes to a saved address.
        showDiffLocationButton={obstacle !== 'address'}
      />
    </>
  );
}
