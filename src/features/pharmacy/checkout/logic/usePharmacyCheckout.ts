import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { catchAndLog } from '@/base/analytics/guard';
import type { CountryCode } from '@/base/constants/app';
import { goBackOrHome } from '@/base/navigation/home';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { currentMarket } from '@/base/store/market';
import { signedInAccount } from '@/base/store/patient';
import { UserManager } from '@/base/store/singletons/userManager';
import type { RootState } from '@/base/store/state';
import { getLocalizedText, useText } from '@/base/texts/text';
import { toMinorUnits } from '@/features/payment/shared/amounts';
import { BEING_PAID } from '@/features/payment/shared/purchaseAdapter';
import { usePurchase } from '@/features/payment/shared/usePurchase';
import type { SavedAddress } from '@/features/places/data/addressDetails';
import { useDeliveryAddress } from '@/features/places/shared/useDeliveryAddress';
import { isTransientError, type ApiError } from '@/server/network/send';
import { errorToast, informationToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { runInCartQueue } from '../../data/cartQueue';
import { cartItemsOf } from '../../data/pharmacyCart';
import { getCurrentRouteName, updateCartErrorLogArray } from '../../logic/cartLog';
import { resolveDeliveryAddress } from '../../logic/resolveDeliveryAddress';
import { removeQuantities } from '../../shared/cart';
import { cartView } from '../../shared/cartView';
import { cancelAbandonedOrders } from './abandonedOrders';
import { deliveryInstructions } from './deliveryInstructions';
import { featureLogging } from './featureLogging';
import { getCreateOrderParams } from './getCreateOrderParams';
import type { CheckoutParams, ShopOrder } from './order';
import { separateOrderFromCart, getOrderedCart } from './orderedCart';
import { reportOrder, reportPaymentBegun } from './orderReports';
import { isCash } from './paymentModes';
import { shopOrders } from './shopOrders';
import { toPaymentChoice } from './toPaymentChoice';
import { useOrderCart } from './useOrderCart';
import { usePaymentChoice } from './usePaymentChoice';
import { useRecheckCart } from './useRecheckCart';
import { useUnpaidNotice } from './useUnpaidNotice';

type Obstacle = 'shortage' | 'address' | 'way to pay';

/** The state and the actions of the checkout. It turns the cart into one order, which is paid at most once. */
export function usePharmacyCheckout(params: CheckoutParams) {
  const t = useText();
  // The choice is kept while the buyer looks at the cart. The cart of a prescription is a separate order.
  const [isMerged, setIsMerged] = useRestorableState(
    'together',
    () => !params.cartId && UserManager.getInstance().getIsMergeShipmentOpted(),
  );
  const [instructionIds, setInstructionIds] = useRestorableState<readonly string[]>('told', []);
  const [note, setNote] = useRestorableState('note', '');
  // The price may have changed, or the server has refused the cart. Nothing can be ordered until the cart is read
  // again.
  const [isOutdated, setIsOutdated] = useState(false);
  const user = useSelector(signedInAccount);
  const country = useSelector(currentMarket) as CountryCode;
  const erxId = useSelector((state: RootState) => state.epharmacyReducer.cartReducer.pomErxId);
  // After a cancelled payment the cart may have another id, so the latest one is read.
  const [usesLatest, setUsesLatest] = useState(false);
  const cart = useOrderCart(params, { isMerged, usesLatest });
  const view = cart.data && cartView(cart.data);
  // If the deliveries can no longer be merged, they are separate again.
  if (isMerged && cart.data && !cart.data.merge_shipment_available) setIsMerged(false);
  useEffect(() => UserManager.getInstance().setMergeShipmentOpted(isMerged), [isMerged]);
  const payment = usePaymentChoice(cart.data);
  const delivery = useDeliveryAddress({ service: 'pharmacy' });
  useEffect(() => {
    if (delivery.error) featureLogging('CHECKOUT_ADDRESS', delivery.error);
  }, [delivery.error]);
  const purchase = usePurchase(shopOrders);
  const notice = useUnpaidNotice();
  // The answer to the last order was lost, so the next press repeats the order. If it was placed, this cart is the next
  // one.
  const [isRepeating, setIsRepeating] = useState(false);
  const { isUnchanged, isChecking } = useRecheckCart(cart);
  const resolveAddress = useMutation(() => resolveDeliveryAddress(delivery));

  // The next checkout of a prescription gets another cart, so an unpaid order of this one is cancelled.
  useEffect(() => () => void (params.cartId && runInCartQueue(() => cancelAbandonedOrders())), []);

  // This cart can't be ordered. The cart screen explains why, and what to do.
  const isClosed = !!cart.data?.total_quantity && cart.data.checkout_enabled === false;
  useEffect(() => {
    if (!isClosed || !purchase.isScreenFocused()) return;
    informationToast(getLocalizedText('Cart.closed'));
    goBackOrHome();
  }, [isClosed]);

  function refetch() {
    cart.refetch();
    payment.balance.refetch();
  }
  function refetchPrice() {
    setIsOutdated(true);
    refetch();
  }

  /** Returns 'address' if the order has no delivery address yet. */
  const placeOrder = useMutation(async ({ isInCash }: { isInCash: boolean }): Promise<'address' | void> => {
    const option = isInCash ? payment.cash : payment.option;
    const due = isInCash ? payment.dueInCash : payment.due;
    if (!cart.data || !view || !option || !due) return;
    const shownCart = cart.data;
    notice.close();
    let address: SavedAddress | undefined;
    try {
      address = await resolveAddress.mutateAsync();
    } catch (error) {
      return errorToast(error);
    }
    if (!address) return 'address';
    if (!isRepeating && !(await isUnchanged(shownCart, option))) return;
    const card = isInCash ? undefined : payment.card;
    const attempt = { option, due, canPayInCash: !!payment.cash && !isCash(option) };
    setIsOutdated(false);
    setIsRepeating(false);
    void catchAndLog(() =>
      reportOrder({
        cart: shownCart,
        view,
        address,
        option,
        due,
        isMerged,
        pointsBalance: payment.balance.amount,
        page: params,
      }),
    );
    try {
      const result = await purchase.buy({
        request: () => ({
          skus: cartItemsOf(shownCart).map(({ sku }) => sku),
          taken: getOrderedCart(shownCart),
          cartType: params.cartType,
          ...getCreateOrderParams({
            cart: shownCart,
            country,
            user,
            address,
            option,
            due,
            cardId: card?.cardId,
            pointsOption: payment.pointsOption,
            loyalty: payment.balance.details,
            isMerged,
            erxId: view.onPrescription.length ? erxId : undefined,
            instructions: deliveryInstructions
              .filter(({ id }) => instructionIds.includes(id))
              .map(({ id, title }) => ({ id, name: t(title) })),
            note,
            isConverted: isInCash,
          }),
        }),
        shownAmount: toMinorUnits(due.due),
        choice: toPaymentChoice(option, card),
        onPlaced: () => reportPaymentBegun({ cart: shownCart, option, due, page: params }),
        onPaying({ cartId, payment: isOnline, taken }) {
          // The first try was successful after all, and the buyer has filled another cart with the same products.
          if (!isOnline && cartId !== shownCart.cart_id) void removeQuantities(taken.lines).catch(() => {});
        },
      });
      // If the user has left the screen meanwhile, the notice isn't shown.
      if (result && purchase.isScreenFocused()) notice.showResult(result, attempt);
    } catch (error) {
      const { errorCode, order } = error as ApiError & { order?: ShopOrder };
      if (errorCode === BEING_PAID) {
        // These quantities are in an earlier order. The price of the rest is shown before the buyer orders it.
        informationToast(getLocalizedText('ShopCheckout.beingPaid'));
        await removeQuantities(order!.taken.lines).then(() => separateOrderFromCart(order!), errorToast);
        // The cart of a prescription can't be changed. The next one will be without these products.
        return params.cartId ? goBackOrHome() : refetchPrice();
      }
      notice.showError(error, attempt);
      featureLogging('CHECKOUT_PLACE_ORDER', error, shownCart.cart_id);
      // The order may be placed although its answer was lost. The next press sends the same order again, and finds it.
      if (isTransientError(error as ApiError)) {
        payment.choose(option);
        setIsRepeating(true);
        return purchase.setPlacedOrder();
      }
      setIsOutdated(true);
    }
    // The next press places a new order from the latest cart.
    purchase.setPlacedOrder();
    setUsesLatest(true);
    refetch();
  });

  // The delivery times may have changed meanwhile.
  useOnReturn(() => {
    if (!placeOrder.isPending && !isRepeating) cart.refetch();
  });

  const isAddressKnown = delivery.isLoaded || !!delivery.error;
  const hasShortage = !!view && view.soldOut.length + view.scarce.length > 0;
  const canDeliver = !!delivery.address && !delivery.isOutside;
  const obstacle: Obstacle | undefined = hasShortage
    ? 'shortage'
    : delivery.isLoaded && !canDeliver
      ? 'address'
      : payment.isSelectionMissing
        ? 'way to pay'
        : undefined;
  return {
    /** The first obstacle to the order. The button leads there. */
    obstacle,
    cart,
    view,
    /** Call this after a change of the cart. */
    refetchPrice,
    payment,
    delivery,
    isMerged,
    setMerged(isOn: boolean) {
      updateCartErrorLogArray(getCurrentRouteName(), `merged shipments - ${isOn}`);
      setIsMerged(isOn);
    },
    instructionIds,
    toggleInstruction: (id: string) =>
      setInstructionIds(ids => (ids.includes(id) ? ids.filter(other => other !== id) : [...ids, id])),
    note,
    setNote,
    notice,
    canOrder:
      !!view?.groups.length &&
      isAddressKnown &&
      (!!payment.option || payment.isSelectionMissing) &&
      !!payment.due &&
      !placeOrder.isPending &&
      !(isOutdated && cart.isFetching),
    isWorking: purchase.isWorking || isChecking || resolveAddress.isPending,
    order: () => placeOrder.mutateAsync({ isInCash: false }),
    payInCash: () => placeOrder.mutateAsync({ isInCash: true }),
  };
}
export type PharmacyCheckout = ReturnType<typeof usePharmacyCheckout>;
