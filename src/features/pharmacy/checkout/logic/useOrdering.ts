import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { catchAndLog } from '@/base/analytics/guard';
import type { CountryCode } from '@/base/constants/app';
import { goBackOrHome } from '@/base/navigation/home';
import { useOnReturn } from '@/base/navigation/useOnReturn';
import { useRestorableState } from '@/base/navigation/useRestorableState';
import { UserManager } from '@/base/store/singletons/userManager';
import { currentMarket } from '@/base/store/market';
import { signedInAccount } from '@/base/store/patient';
import type { RootState } from '@/base/store/state';
import { getLocalizedText, useText } from '@/base/texts/text';
import { toMinorUnits } from '@/features/payment/shared/amounts';
import { BEING_PAID } from '@/features/payment/shared/purchaseAdapter';
import { usePurchase } from '@/features/payment/shared/usePurchase';
import { isTransientError, type ApiError } from '@/server/network/send';
import { errorToast, informationToast } from '@/server/network/toasts';
import { useMutation } from '@/server/network/useMutation';
import { inTurn } from '../../data/cartTurns';
import { cartItemsOf } from '../../data/pharmacyCart';
import { resolveDeliveryAddress } from '../../logic/resolveDeliveryAddress';
import { pageNow, updateCartErrorLogArray } from '../../logic/cartSteps';
import type { SavedAddress } from '@/features/places/data/addressDetails';
import { useDeliveryAddress } from '@/features/places/shared/useDeliveryAddress';
import { removeItemFromCartAPI, takeFromCart } from '../../shared/cart';
import { cartView } from '../../shared/cartView';
import { featureLogging } from './featureLogging';
import { cancelLeftOrders } from './leftOrders';
import type { CheckoutParams, ShopOrder } from './order';
import { instructions } from './instructions';
import { getCreateOrderParams } from './getCreateOrderParams';
import { reportOrder, reportPaymentBegun } from './orderReports';
import { isCash } from './paymentModes';
import { shopOrders } from './shopOrders';
import { standApart, takenFrom } from './takenAlong';
import { useLastLook } from './useLastLook';
import { useOrderCart } from './useOrderCart';
import { usePaymentChoice } from './usePaymentChoice';
import { useUnpaidNotice } from './useUnpaidNotice';
import { wayOf } from './wayOf';

type Obstacle = 'shortage' | 'address' | 'way to pay';

/** The checkout: turns the cart into one order, which is paid at most once. */
export function useOrdering(params: CheckoutParams) {
  const t = useText();
  const [isMerged, setIsMerged] = useRestorableState('together', false);
  const [told, setTold] = useRestorableState<readonly string[]>('told', []);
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
  // If the deliveries can no longer be joined, they are separate again.
  if (isMerged && cart.data && !cart.data.merge_shipment_available) setIsMerged(false);
  const payment = usePaymentChoice(cart.data);
  const delivery = useDeliveryAddress({ by: 'pharmacy' });
  useEffect(() => {
    if (delivery.error) featureLogging('CHECKOUT_ADDRESS', delivery.error);
  }, [delivery.error]);
  const buying = usePurchase(shopOrders);
  const notice = useUnpaidNotice();
  // The next press repeats an order whose answer was lost, and which can have gone through: then this cart is the next one.
  const [isRepeating, setIsRepeating] = useState(false);
  const { isAsSeen, isLooking } = useLastLook(cart);
  const settling = useMutation(() => resolveDeliveryAddress(delivery));

  // The next checkout of a prescription gets another cart, so an unpaid order of this one is cancelled.
  useEffect(() => () => void (params.cartId && inTurn(() => cancelLeftOrders())), []);

  // This cart can't be ordered. The cart's own page says why, and what to do.
  const isClosed = !!cart.data?.total_quantity && cart.data.checkout_enabled === false;
  useEffect(() => {
    if (!isClosed || !buying.isScreenFocused()) return;
    informationToast(getLocalizedText('Cart.closed'));
    goBackOrHome();
  }, [isClosed]);

  function lookAgain() {
    cart.refetch();
    payment.balance.refetch();
  }
  function readPrice() {
    setIsOutdated(true);
    lookAgain();
  }

  /** Gives 'address' if the order can't go anywhere yet. */
  const act = useMutation(async (isInCash: boolean): Promise<'address' | void> => {
    const option = isInCash ? payment.cash : payment.option;
    const due = isInCash ? payment.dueInCash : payment.due;
    if (!cart.data || !view || !option || !due) return;
    const shown = cart.data;
    notice.close();
    let address: SavedAddress | undefined;
    try {
      address = await settling.mutate();
    } catch (error) {
      return errorToast(error);
    }
    if (!address) return 'address';
    if (!isRepeating && !(await isAsSeen(shown, option))) return;
    const card = isInCash ? undefined : payment.card;
    const attempt = { option, due, canPayInCash: !!payment.cash && !isCash(option) };
    setIsOutdated(false);
    setIsRepeating(false);
    void catchAndLog(() =>
      reportOrder({
        cart: shown,
        view,
        address,
        option,
        due,
        isMerged,
        balance: payment.balance.amount,
        page: params,
      }),
    );
    try {
      const end = await buying.buy({
        request: () => ({
          skus: cartItemsOf(shown).map(({ sku }) => sku),
          taken: takenFrom(shown),
          cartType: params.cartType,
          ...getCreateOrderParams({
            cart: shown,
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
            instructions: instructions
              .filter(({ id }) => told.includes(id))
              .map(({ id, title }) => ({ id, name: t(title) })),
            note,
            isConverted: isInCash,
          }),
        }),
        shownAmount: toMinorUnits(due.due),
        choice: wayOf(option, card),
        onPlaced: () => reportPaymentBegun({ cart: shown, option, due, page: params }),
        onPaying({ cartId, payment: isOnline, taken }) {
          // The first try has arrived after all, and its buyer has filled another cart with the same.
          if (taken && !isOnline && cartId !== shown.cart_id) void takeFromCart(taken.lines).catch(() => {});
        },
      });
      // Whoever has gone elsewhere meanwhile isn't called back for that.
      if (end && buying.isScreenFocused()) notice.tell(end, attempt);
    } catch (error) {
      const { errorCode, thing } = error as ApiError & { thing?: ShopOrder };
      if (errorCode === BEING_PAID) {
        // So many are in the earlier order. The price of the rest is shown before it is ordered.
        informationToast(getLocalizedText('ShopCheckout.beingPaid'));
        const held = thing!.taken?.lines;
        await (held ? takeFromCart(held) : removeItemFromCartAPI(thing!.skus!)).then(
          () => standApart(thing!),
          errorToast,
        );
        // The cart of a prescription can't be changed: the next one is without them.
        return params.cartId ? goBackOrHome() : readPrice();
      }
      notice.tellFault(error, attempt);
      featureLogging('CHECKOUT_PLACE_ORDER', error, shown.cart_id);
      // The order may be placed though its answer was lost. The next press sends the same order again, which finds it.
      if (isTransientError(error as ApiError)) {
        payment.choose(option);
        setIsRepeating(true);
        return buying.setOrderedThing();
      }
      setIsOutdated(true);
    }
    // The next press places a new order from the latest cart.
    buying.setOrderedThing();
    setUsesLatest(true);
    lookAgain();
  });

  // When something comes can have changed meanwhile.
  useOnReturn(() => {
    if (!act.isPending && !isRepeating) cart.refetch();
  });

  const isAddressKnown = delivery.isKnown || !!delivery.error;
  const isShort = !!view && view.soldOut.length + view.scarce.length > 0;
  const isPlaced = !!delivery.address && !delivery.isOutside;
  const obstacle: Obstacle | undefined = isShort
    ? 'shortage'
    : delivery.isKnown && !isPlaced
      ? 'address'
      : payment.isLacking
        ? 'way to pay'
        : undefined;
  return {
    /** What has to be settled first. The button leads there. */
    obstacle,
    cart,
    view,
    /** Call it after a change of the cart. */
    readPrice,
    payment,
    delivery,
    isMerged,
    merge(isWanted: boolean) {
      updateCartErrorLogArray(pageNow(), `merged shipments - ${isWanted}`);
      UserManager.getInstance().setMergeShipmentOpted(isWanted);
      setIsMerged(isWanted);
    },
    told,
    tellDriver: (id: string) =>
      setTold(ids => (ids.includes(id) ? ids.filter(other => other !== id) : [...ids, id])),
    note,
    setNote,
    notice,
    canOrder:
      !!view?.groups.length &&
      isAddressKnown &&
      (!!payment.option || payment.isLacking) &&
      !!payment.due &&
      !act.isPending &&
      !(isOutdated && cart.isLoading),
    isWorking: buying.isWorking || isLooking || settling.isPending,
    order: () => act.mutate(false),
    payInCash: () => act.mutate(true),
  };
}
export type Ordering = ReturnType<typeof useOrdering>;
