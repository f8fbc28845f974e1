import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import { PAYMENT_MODE } from '@/base/constants/payments';
import { guarded } from '@/base/analytics/guard';
import type { CountryCode } from '@/base/constants/app';
import { goBackOrHome } from '@/base/navigation/home';
import { navigationRef } from '@/base/navigation/ref';
import type { RootState } from '@/base/store/state';
import { getLocalizedText, useText } from '@/base/texts/text';
import { toMinorUnits } from '@/features/payment/shared/amounts';
import type { PaymentEnd } from '@/features/payment/shared/purchase';
import { useBuying } from '@/features/payment/shared/useBuying';
import { errorMessageToast, errorToast, informationToast } from '@/server/network/toasts';
import { useAct } from '@/server/network/useAct';
import { updateCartErrorLogArray } from '../../logic/cartSteps';
import { useDeliveryAddress } from '../../logic/useDeliveryAddress';
import { cartView } from '../../shared/cartView';
import { featureLogging } from './featureLogging';
import type { CheckoutParams } from './order';
import { instructions } from './instructions';
import { getCreateOrderParams } from './getCreateOrderParams';
import { isOrdered } from './orderEnds';
import { reportOrder, reportPayment } from './orderReports';
import { isCash } from './paymentModes';
import { shopOrders } from './shopOrders';
import { useOrderCart } from './useOrderCart';
import { usePaymentChoice } from './usePaymentChoice';
import { wayOf } from './wayOf';

/** From the cart as it stands to one order, paid at most once. */
export function useOrdering(params: CheckoutParams) {
  const t = useText();
  const [isMerged, setIsMerged] = useState(false);
  const [told, setTold] = useState<readonly string[]>([]);
  const [note, setNote] = useState('');
  const [notice, setNotice] = useState<'payment failed' | 'page broken'>();
  // Its server has refused the cart as it is shown. Another look at it comes first.
  const [isOutdated, setIsOutdated] = useState(false);
  const user = useSelector((state: RootState) => state.userReducer.loggedInUser);
  const country = useSelector((state: RootState) => state.userReducer.storedCountryCode) as CountryCode;
  const erxId = useSelector((state: RootState) => state.epharmacyReducer.cartReducer.pomErxId);
  const cart = useOrderCart(params, isMerged);
  const view = cart.data && cartView(cart.data);
  // What can't come together any more comes as it did before.
  if (isMerged && cart.data && !cart.data.merge_shipment_available) setIsMerged(false);
  const payment = usePaymentChoice(cart.data);
  const delivery = useDeliveryAddress();
  const buying = useBuying(shopOrders);

  // Its page says what is in the way, and helps out of it.
  const isClosed = !!cart.data?.total_quantity && cart.data.checkout_enabled === false;
  useEffect(() => {
    if (!isClosed || !buying.isInFront()) return;
    informationToast(getLocalizedText('Cart.closed'));
    goBackOrHome();
  }, [isClosed]);

  function lookAgain() {
    cart.readAgain();
    payment.balance.readAgain();
  }

  /** What one reads at the checkout itself. All other ends lead on. */
  function tell(end: PaymentEnd, wasCash: boolean) {
    switch (end.end) {
      case 'dearer':
        return informationToast(getLocalizedText('Checkout.priceChanged'));
      case 'left':
        return informationToast(getLocalizedText('MyCart.failedPayment'));
      case 'broken':
        if (payment.option?.paymentMode === PAYMENT_MODE.APPLE_PAY_V2)
          return errorMessageToast(getLocalizedText('MyCart.failedApplePay'));
        return setNotice('page broken');
      case 'lost':
        return informationToast(getLocalizedText('ShopCheckout.lost'));
      case 'failed':
        // The next best way is offered once.
        if (payment.cash && !wasCash && end.answer?.takesCash !== false) return setNotice('payment failed');
        return navigationRef.navigate('AEOrderFailed');
    }
  }

  const act = useAct(async (isInCash: boolean) => {
    const option = isInCash ? payment.cash : payment.option;
    const due = isInCash ? payment.dueInCash : payment.due;
    const { address } = delivery;
    if (!cart.data || !view || !option || !address) return;
    const shown = cart.data;
    const card = isInCash ? undefined : payment.card;
    setNotice(undefined);
    setIsOutdated(false);
    void guarded(() =>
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
        request: () =>
          getCreateOrderParams({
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
        shown: toMinorUnits(due.due),
        way: wayOf(option, card),
      });
      if (end?.end === 'failed' || (end && isOrdered(end.end)))
        void guarded(() => reportPayment(end.end !== 'failed', { option, due, page: params }));
      if (end) tell(end, isCash(option));
    } catch (error) {
      errorToast(error);
      featureLogging('CHECKOUT_PLACE_ORDER', error, shown.cart_id);
      setIsOutdated(true);
    }
    // The next press orders what is in the cart then: its server knows whether that is the same.
    buying.hold();
    lookAgain();
  });

  const isBlocked = !view || view.soldOut.length > 0 || !view.groups.length || !delivery.address;
  return {
    cart,
    view,
    lookAgain,
    payment,
    delivery,
    isMerged,
    merge(isWanted: boolean) {
      updateCartErrorLogArray(`merged shipments - ${isWanted}`);
      setIsMerged(isWanted);
    },
    told,
    tellDriver: (id: string) =>
      setTold(ids => (ids.includes(id) ? ids.filter(other => other !== id) : [...ids, id])),
    note,
    setNote,
    notice,
    closeNotice: () => setNotice(undefined),
    canOrder: !isBlocked && !!payment.option && !act.isActing && !(isOutdated && cart.isLoading),
    isWorking: buying.isWorking,
    order: () => void act.run(false),
    payInCash: () => void act.run(true),
  };
}
export type Ordering = ReturnType<typeof useOrdering>;
